import type {
  AssetOrder,
  AssetOrderCategory,
  AssetOrderEntry,
  AssetOrderLine,
  AssetOrderSubmission,
  AssetProduct,
  AssetSupplier,
} from '@/api/records/issuing/assetOrders';
import type { Change, Endpoint } from '@/api/endpoint';
import type { PaymentTerms } from '@/api/records/ordering/orders';
import type { OrderApproval } from '@/api/records/ordering/shipping';
import type { ProductLine } from '@/components/card/KtProductItem';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { answersTo } from '@/orders/entry/answersTo';
import { paymentKindOf } from '@/orders/entry/paymentPlan';
import { orderQuantityFault } from '@/orders/goods/quantityChecks';
import { numberOf } from '@/vocabulary/quantities';
import { isByInstalments, taxRateText } from '@/vocabulary/orders';

/** The settings in which the purchases of each kind of fixed assets differ. */
export interface AssetPurchase {
  category: AssetOrderCategory;
  /** The type under which the order's approval is found. */
  approvalType: string;
  /** The name of the products in the entry form. */
  name: string;
  /** The server's numbers of the page on which the assets are bought, and of the one on which suppliers sell them. */
  purchasePageId: number;
  salePageId?: number;
  /** The supplier's products. Undefined if an asset category has to be chosen first. */
  products?: (supplier: EnteredAsset['supplier']) => ChoiceLoader;
  /** The faults for wrong quantities and prices, if they aren't the usual ones. */
  faults?: EntryFaults;
  /** False if a change is never settled with the supplier's debts. */
  settlesDebts?: boolean;
  price: Endpoint<AssetOrderEntry, Pick<AssetOrder, 'orderMerchandiseDTO'> | undefined>;
  create: Change<AssetOrderSubmission>;
  update: Change<AssetOrderSubmission>;
  approve: Change<OrderApproval>;
}

interface EntryFaults {
  quantity: string;
  price: string;
}

/** The values of the entry form. */
export interface EnteredAsset {
  supplier?: Chosen<AssetSupplier>;
  /** The asset category, from the widest to the narrowest. */
  category?: { label?: string; value?: Choice[] };
  product?: Chosen<AssetProduct>;
  number?: Choice;
  money?: Choice;
}

const isSame = (line: AssetOrderLine, productId: unknown, price: string): boolean =>
  String(line.productId ?? line.materialId) === String(productId) && Number(line.unitPrice) === Number(price);

/** The lines with the entered asset. The same asset at the same price stands in one line. Throws what is wrong. */
export function addAsset(lines: AssetOrderLine[], { product = {}, number, money }: EnteredAsset, faults?: EntryFaults): AssetOrderLine[] {
  // 012 counts as 12.
  const quantity = String(numberOf(textOf(number), {}));
  const fault = orderQuantityFault(quantity, product.unitType, '数量');
  if (fault) throw faults?.quantity ?? fault;
  const unitPrice = String(numberOf(textOf(money), { decimals: 4 }) ?? '');
  if (!unitPrice) throw faults?.price ?? '单价请输入1-11位的数字(四位小数)';
  const same = lines.find((line) => isSame(line, product.productId, unitPrice));
  if (!same) return [...lines, { ...product, unitPrice, orderQuantity: quantity }];
  return lines.map((line) => (line === same ? { ...line, orderQuantity: unit.math.add(line.orderQuantity, quantity) } : line));
}

export function changeAssetQuantity(line: AssetOrderLine, text: string, faults?: EntryFaults): AssetOrderLine {
  const orderQuantity = String(numberOf(text.trim(), {}));
  const fault = orderQuantityFault(orderQuantity, line.unitType, '数量');
  if (fault) throw faults?.quantity ?? fault;
  return { ...line, orderQuantity };
}

/** The lines of an order that is changed. */
export const linesToChange = ({ orderMerchandiseDTO }: AssetOrder): AssetOrderLine[] =>
  (orderMerchandiseDTO ?? []).map((line) => ({
    ...line,
    unitPrice: line.unitPrice ?? line.businessDealPrice,
    orderQuantity: line.orderQuantity ?? line.businessQuantity,
  }));

/** The terms are agreed on later, on the order's details. */
const openTerms: PaymentTerms = {
  maxPayDayAfterReceipt: '',
  firstPayTime: '',
  firstPayMoney: 0,
  secondPayTime: '',
  secondPayMoney: 0,
  thirdPayTime: '',
  thirdPayMoney: 0,
  payTerm: '5',
};

/** The terms of payment after a change. Agreed ones stay, but for instalments of another total. */
export function termsAfter(order: AssetOrder, lines: AssetOrderLine[]): PaymentTerms {
  const { codeListId: payTerm } = paymentKindOf({ payTerm: order.payTerm });
  const total = unit.math.add(...lines.map(({ dealTotalPrice }) => dealTotalPrice));
  const isOutdated = isByInstalments(order.payTerm) && total !== Number(order.orderDealTotalPrice);
  if (!payTerm || isOutdated) return openTerms;
  const { maxPayDayAfterReceipt, firstPayTime, firstPayMoney, secondPayTime, secondPayMoney, thirdPayTime, thirdPayMoney } = order;
  const agreed = { maxPayDayAfterReceipt, firstPayTime, firstPayMoney, secondPayTime, secondPayMoney, thirdPayTime, thirdPayMoney };
  const known = Object.fromEntries(Object.entries(agreed).filter(([, fact]) => fact !== undefined));
  return { ...openTerms, ...known, payTerm };
}

const noPacking = { packageValueList: '', packingUnitDTOList: [] } as const;

/** The lines that the server is to price. */
export const toPricing = (lines: AssetOrderLine[], customerId: AssetOrderEntry['customerId']): AssetOrderEntry => ({
  customerId,
  paymentTerms: openTerms,
  orderMerchandiseDTO: lines.map(({ productId, materialId, productName, productCode, materialCode, unitPrice, orderQuantity }) => ({
    materialId: productId ?? materialId,
    productName,
    materialCode: productCode ?? materialCode,
    unitPrice,
    orderQuantity,
    ...noPacking,
    packingUnitDTOList: [],
  })),
});

/** The lines with the prices that the server has answered with. */
export function withPrices(lines: AssetOrderLine[], { orderMerchandiseDTO = [] }: Pick<AssetOrder, 'orderMerchandiseDTO'> = {}) {
  const answers = answersTo(toPricing(lines, undefined).orderMerchandiseDTO, orderMerchandiseDTO);
  return lines.map((line, index): AssetOrderLine => {
    const { taxRate, totalTax, dealTotalPrice, dealPrice } = answers[index]!;
    return { ...line, taxRate, totalTax, dealTotalPrice, dealPrice };
  });
}

/** The priced order as it is submitted. Only whole pieces can be bought. Throws what is wrong. */
export function toSubmission(
  lines: AssetOrderLine[],
  customerId: AssetOrderEntry['customerId'],
  purchasePageId: number,
): AssetOrderSubmission {
  const fault = lines.map(({ orderQuantity }) => orderQuantityFault(orderQuantity, undefined, '数量')).find(Boolean);
  if (fault) throw fault;
  const { orderMerchandiseDTO, ...order } = toPricing(lines, customerId);
  return {
    ...order,
    orderType: 'Purchase',
    purchasePageId,
    orderMerchandiseDTO: orderMerchandiseDTO.map((entry, index) => {
      const { totalTax, dealTotalPrice, dealPrice } = lines[index]!;
      return { ...entry, unitPrice: dealPrice ?? entry.unitPrice, finalTotalTax: totalTax, finalDealTotalPrice: dealTotalPrice };
    }),
  };
}

/** A line as the entry form shows it. */
export function enteredLine(line: AssetOrderLine): ProductLine {
  const { productName, specificationName, stardName, pic1, picturePath, orderQuantity, taxRate } = line;
  return {
    className: productName ?? '',
    stardName: specificationName ?? stardName ?? '',
    smallUnitName: getUnitName(line),
    picture: unit.getUploadUrl(pic1 ?? picturePath),
    price: Number(line.unitPrice) || (line.businessDealPrice ?? 0),
    inputCount: String(orderQuantity ?? ''),
    taxRate: taxRateText(taxRate),
  };
}

/** A line of an order as lists and details show it. */
export function orderedLine(line: AssetOrderLine): ProductLine {
  const { productName, packageName, specificationName, stardName, picturePath, pic } = line;
  const { diameterRangeStr, lengthRangeStr, businessQuantity, businessDealPrice } = line;
  return {
    productName,
    packageValue: packageName ?? '',
    stardName: specificationName || stardName,
    smallUnitName: getUnitName(line),
    picture: unit.getUploadUrl(picturePath || pic),
    quantity: businessQuantity ? `${businessQuantity}${getUnitName(line)}` : undefined,
    price: businessDealPrice,
    productExtendList: [diameterRangeStr ?? '', lengthRangeStr ?? ''],
  };
}
