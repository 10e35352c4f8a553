import type { EnteredTerms } from '@/components/business/paymentTerms';
import type { ManagerSale, PricedProduct, SaleCheck, SaleEntry, SalePayInfo, SoldProduct } from '@/api/records/group/managerSales';
import type { MemberCompany } from '@/api/records/group/distributions';
import type { Instalment } from '@/api/records/ordering/orders';
import type { ProductLine } from '@/components/card/KtProductItem';
import { knownName, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { getUnitName } from '@/core/productTexts';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { toPayTerm } from '@/vocabulary/orders';
import type { Product } from '@/orders/entry/orderSide';
import { formatItem } from '@/orders/goods/orderLines';
import type { Partner } from '@/orders/goods/orderRecords';
import { termsBody } from '@/orders/terms/paymentTerms';
import { isNumber, shownQuantity } from '@/vocabulary/quantities';
import { checkLine, checkQuantity, unitTypeOf } from '../kit/enteredLines';

/** The values of the form. */
export interface EnteredSale {
  childrenCompanyName?: Chosen<MemberCompany>;
  customer?: Partner & Choice;
  /** The number of the payment term. */
  payTerm?: Choice;
  maxPayDayAfterReceipt?: Choice;
  product?: Chosen<Product>;
  price?: Choice;
  orderNum?: Choice;
}

/** The number of the payment term for goods that are paid some days after their delivery. */
export const paidLater = '2';

export function checkDays({ payTerm, maxPayDayAfterReceipt }: EnteredSale): void {
  if (payTerm?.value !== paidLater) return;
  const days = textOf(maxPayDayAfterReceipt);
  if (!days) throw '货到付款时间不能为空';
  if (!isNumber(days, { decimals: 0 })) throw '货到付款时间格式不正确';
  if (Number(days) > 365) throw '货到付款时间为大于0的正整数且不能大于365天';
}

/** The lines with the entered goods. The same product stays in one line, which gets the new price. */
export function addProduct(lines: PricedProduct[], entered: EnteredSale): PricedProduct[] {
  const { product = {}, price, orderNum } = entered;
  const [unitPrice, quantity] = [textOf(price), textOf(orderNum)];
  checkLine({ price: unitPrice, quantity, unitType: product.unitType });
  const orderQuantity = Number(quantity);
  const same = lines.find(({ materialId }) => isSame(materialId, product.productId));
  if (!same) return [...lines, { materialId: product.productId, materialCode: product.productCode, orderQuantity, unitPrice }];
  const grown = { ...same, unitPrice, orderQuantity: unit.math.add(same.orderQuantity, orderQuantity) };
  return lines.map((line) => (line === same ? grown : line));
}

export function changeQuantity(line: PricedProduct, quantity: string): PricedProduct {
  checkQuantity(quantity, unitTypeOf(line));
  return { ...line, orderQuantity: Number(quantity) };
}

const unpaid = {
  maxPayDayAfterReceipt: '',
  firstPayTime: '',
  secondPayTime: '',
  thirdPayTime: '',
  firstPayMoney: 0,
  secondPayMoney: 0,
  thirdPayMoney: 0,
};

/** The lines in the form in which the server checks and prices them. */
export const checkOf = (lines: PricedProduct[], { childrenCompanyName, customer, payTerm }: EnteredSale): SaleCheck => ({
  customerId: customer?.relationId,
  connectionFlag: customer?.connectionFlag,
  zezevaFlag: customer?.zezevaFlag,
  supplierEnterpriseId: childrenCompanyName?.value,
  paymentTerms: { payTerm: payTerm?.value, ...unpaid },
  orderMerchandiseDTO: lines.map(({ materialId, materialCode, orderQuantity, unitPrice }) => ({
    materialId,
    materialCode,
    orderQuantity,
    unitPrice,
    warehouseId: '',
    warehouseName: '本仓',
    warehouseType: 'LOCAL_WAREHOUSE',
  })),
});

const soldOf = (line: PricedProduct): SoldProduct => ({
  productId: line.materialId,
  productCode: line.materialCode,
  productName: line.productName,
  productImg: line.picturePath,
  purchaseQuantity: line.orderQuantity,
  unitPrice: line.unitPrice,
  productTax: line.taxRate,
  totalTax: line.totalTax,
  goodsName: line.className,
  brandName: line.brandName,
  specificationName: line.stardName,
  gradeName: line.gradeName,
  modelName: line.modelName,
  colorName: line.colorName,
  unitName: getUnitName(line),
});

/** The lines of a saved sale, in the form in which the server prices them. */
export const linesOf = ({ productEntities }: ManagerSale): PricedProduct[] =>
  (productEntities ?? []).map((line) => ({
    materialId: line.productId,
    materialCode: line.productCode,
    productName: line.productName,
    picturePath: line.productImg,
    orderQuantity: line.purchaseQuantity,
    unitPrice: line.unitPrice,
    taxRate: line.productTax,
    totalTax: line.totalTax,
    className: line.goodsName,
    brandName: line.brandName,
    stardName: line.specificationName,
    gradeName: line.gradeName,
    modelName: line.modelName,
    colorName: line.colorName,
    unitName: line.unitName,
  }));

/** The total price. Each line is rounded to whole cents, as on the server. */
export function totalOf({ productEntities }: ManagerSale): number {
  const amounts = (productEntities ?? []).map(({ unitPrice, purchaseQuantity }) => unit.math.multiply(unitPrice, purchaseQuantity));
  return unit.math.add(0, ...amounts.map((amount) => unit.currency(amount, { prefix: '', fixed: 2 })));
}

/** The sale as it is sent. Throws what is wrong with its lines. */
export function entryOf(lines: PricedProduct[], entered: EnteredSale): SaleEntry {
  for (const line of lines) checkLine({ price: line.unitPrice, quantity: line.orderQuantity, unitType: unitTypeOf(line) });
  const { childrenCompanyName, customer, payTerm, maxPayDayAfterReceipt } = entered;
  return {
    customerId: customer?.value,
    customerName: knownName(customer),
    relationId: customer?.relationId,
    childrenCompanyId: childrenCompanyName?.value,
    childrenCompanyName: knownName(childrenCompanyName),
    payCategory: toPayTerm(payTerm?.value),
    maxPayDayAfterReceipt: payTerm?.value === paidLater ? textOf(maxPayDayAfterReceipt) : '',
    productEntities: lines.map(soldOf),
  };
}

export function productLine(line: PricedProduct): ProductLine {
  const { unitPrice, orderQuantity } = line;
  const item = formatItem({ picturePath: line.picturePath ?? '', ...line } as Parameters<typeof formatItem>[0]);
  return {
    ...item,
    className: line.productName || line.className,
    price: unitPrice ?? '-',
    disPrice: undefined,
    inputCount: orderQuantity ?? '',
    smallUnitName: getUnitName(line),
    quantity: shownQuantity(orderQuantity, getUnitName(line)),
  };
}

const ordinals = ['first', 'second', 'third'] as const;

const paymentsOf = (instalments: Instalment[]) =>
  Object.fromEntries(
    instalments.flatMap(({ payTime, payMoney }, index) => [
      [`${ordinals[index]}PayTime`, payTime ? `${unit.formatDate(payTime)} 00:00:00` : ''],
      [`${ordinals[index]}PayMoney`, payMoney],
    ]),
  );

/** The payment terms as they are sent. Throws what is wrong: the instalments must add up to the total price. */
export const payInfoOf = (sale: ManagerSale, terms: EnteredTerms): SalePayInfo => ({
  id: sale.id,
  // If only two instalments are entered, a stored third one is removed.
  ...(sale.thirdPayTime && { thirdPayTime: '', thirdPayMoney: '' }),
  ...(termsBody({ orderDealTotalPrice: totalOf(sale) }, terms, paymentsOf).paymentTerms as Omit<SalePayInfo, 'id'>),
});
