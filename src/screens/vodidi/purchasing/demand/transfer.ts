import type { DemandedProduct, DemandTransfer, PurchaseDemand, PurchaseTerms } from '@/api/records/purchasing/demands';
import type { OrNull } from '@/api/endpoint';
import type { ProductSupplier, TradedProduct, TradePartner } from '@/api/records/ordering/trade';
import { payConditions, type PayType } from '@/components/business/paymentTerms';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { toPayTerm } from '@/vocabulary/orders';
import { isCounted, isNumber, isQuantity, numberOf, quantityRule } from '@/vocabulary/quantities';
import { termsFor } from '../../saleProjects/kit/agreedTerms';
import { conditionOf, daysOf, type SupplierAgreement } from '../kit/SupplierTerms';

// Demands for a class of goods: one line

export interface ClassTransferForm {
  supplierName?: Chosen<TradePartner>;
  productName?: Chosen<TradedProduct>;
  price?: Choice;
  number?: Choice;
  date?: Choice;
  /** The supplier's usual terms of payment. They have no row of their own. */
  usual?: PayType;
}

export interface ClassTransfer {
  values: ClassTransferForm;
  agreed?: SupplierAgreement;
  /** Prices are only compared. Quantity and terms are decided later. */
  isComparison?: boolean;
}

/** Price times quantity; 0 while either is missing. */
export const amountOf = ({ price, number }: ClassTransferForm): number => unit.math.multiply(textOf(price), textOf(number));

function classFault({ values, agreed, isComparison }: ClassTransfer, decimals: number): string | undefined {
  const { supplierName, productName, price, number, date } = values;
  if (!textOf(price)) return '单价不能为空';
  if (numberOf(textOf(price), { decimals }) === undefined) return `单价请输入最多保留${decimals}位小数`;
  if (!supplierName?.value) return '供应商名称不能为空';
  if (!productName?.value) return '商品信息不能为空';
  if (!isComparison) {
    if (!textOf(number)) return '数量不能为空';
    const { unitType } = productName;
    if (numberOf(textOf(number), quantityRule(unitType)) === undefined)
      return isCounted(unitType) ? '数量请输入正整数' : '数量请输入最多保留四位小数';
  }
  if (textOf(date) && numberOf(textOf(date), { decimals: 0 }) === undefined) return '供货周期请输入正整数';
  if (!isComparison && !termsFor(agreed, amountOf(values))) return '付款条件不能为空';
  return undefined;
}

/** The purchase for a class of goods, as the server takes it. Throws what is wrong. */
export function classTransferBody(demand: PurchaseDemand, transfer: ClassTransfer, decimals: number): DemandTransfer {
  const fault = classFault(transfer, decimals);
  if (fault) throw fault;
  const { values, agreed, isComparison } = transfer;
  const { supplierName, productName, price, number, date } = values;
  const { label: _label, value: _value, ...product } = productName ?? {};
  const { approveNo, orderDemandId, performanceDesc, priceDesc } = demand;
  return {
    orderType: 'Purchase',
    resourceType: 'COMMON',
    connectionFlag: 'no_connect',
    approveNo,
    orderDemandId,
    performanceDesc,
    priceDesc,
    relationId: supplierName?.relationId,
    zezevaFlag: supplierName?.zezevaFlag,
    orderDemandMerchandiseDTO: {
      ...product,
      unitName: product.baseUnitName,
      materialId: product.productId,
      materialCode: product.productCode,
      deliveryDate: textOf(date) ? Number(textOf(date)) : '',
      orderQuantity: isComparison ? undefined : Number(textOf(number)),
      unitPrice: Number(textOf(price)),
    },
    ...(isComparison ? { workflowFlag: 'TRANSFER_PRICE' } : { paymentTerms: agreed!.terms }),
  };
}

// Demands for products: a line for each

export interface LineForm {
  productName?: Choice;
  supplierName?: Chosen<ProductSupplier>;
  price?: Choice;
  number?: Choice;
  date?: Choice;
  /** The supplier's usual terms of payment, and those that were agreed on. They have no rows of their own. */
  usual?: PayType;
  agreed?: SupplierAgreement;
}

export interface TransferLine {
  product: DemandedProduct;
  isChosen: boolean;
  values: LineForm;
  usual?: PayType;
  agreed?: SupplierAgreement;
}

export const toLines = ({ orderDemandItemDTOS }: PurchaseDemand): TransferLine[] =>
  (orderDemandItemDTOS ?? []).map((product) => {
    const quantity = String(product.orderQuantity ?? '');
    return {
      product,
      isChosen: true,
      values: {
        productName: { label: product.productName ?? '', value: product.productName },
        number: { label: quantity, value: quantity },
      },
    };
  });

/** Chooses a line, or leaves it out of the purchase. Then it forgets its supplier. */
export const toggled = ({ isChosen, product, values: { productName, number, ...values } }: TransferLine): TransferLine => ({
  product,
  isChosen: !isChosen,
  values: isChosen ? { productName, number } : { productName, number, ...values },
});

const isPaidLater = (line: TransferLine): boolean => conditionOf(line) === 'GOODSPAYMONEY';

/** If a supplier is paid some days after delivery, the days that were agreed for one line hold for all of its lines. */
export function withSharedDays(lines: TransferLine[], settled: TransferLine | undefined): TransferLine[] {
  if (!settled?.agreed || !isPaidLater(settled)) return lines;
  const supplier = settled.values.supplierName?.value;
  const waits = (line: TransferLine): boolean => line.values.supplierName?.value === supplier && isPaidLater(line);
  return lines.map((line) => (waits(line) ? { ...line, agreed: settled.agreed } : line));
}

export const lineAmount = ({ values }: TransferLine): number => amountOf(values as ClassTransferForm);

function lineFault(line: TransferLine): string | undefined {
  const { unitType, orderQuantity } = line.product;
  if (!line.values.supplierName?.value) return '请选择供应商名称';
  if (!isNumber(textOf(line.values.price), { decimals: 4 })) return '单价请输入最多保留四位小数';
  if (!isQuantity(textOf(line.values.number), unitType, { wholes: [orderQuantity] }))
    return isCounted(unitType) ? '数量请输入正整数' : '数量请输入最多保留四位小数';
  const condition = conditionOf(line);
  if (!condition) return '请选择付款条件';
  const isSettled = condition !== 'PERIODPAYMONEY' || termsFor(line.agreed, lineAmount(line))?.instalments.length;
  return isSettled ? undefined : '请补充分期付款';
}

function termsOf(line: TransferLine): OrNull<PurchaseTerms> {
  const { agreed } = line;
  const condition = conditionOf(line);
  const payTerm = toPayTerm(condition) ?? null;
  return {
    payTerm,
    payTermStr: payConditions.find(({ value }) => value === condition)?.label,
    createOderTime: agreed?.terms.createOderTime ?? unit.formatDate(new Date(), 'YYYY-MM-DD'),
    maxPayDayAfterReceipt: payTerm === 'CashOnDelivery' ? daysOf(agreed) : null,
    ...(payTerm === 'Installment' && { payDetailList: agreed?.instalments }),
  };
}

/** The purchase of demanded products, as the server takes it. Throws what is wrong. */
export function productTransferBody({ orderDemandId }: PurchaseDemand, lines: TransferLine[]): DemandTransfer {
  const chosen = lines.filter(({ isChosen }) => isChosen);
  if (!chosen.length) throw '请填写商品信息';
  for (const line of chosen) {
    const fault = lineFault(line);
    if (fault) throw `${line.product.productName || '商品'}：${fault}`;
  }
  return {
    orderType: 'Purchase',
    orderDemandId,
    orderDemandMerchandiseDTOS: chosen.map((line) => {
      const { materialId, productName, unitId, unitName } = line.product;
      const { supplierName, price, number, date } = line.values;
      return {
        materialId,
        productName,
        unitId,
        unitName,
        orderQuantity: textOf(number),
        unitPrice: textOf(price),
        supplierEnterpriseId: supplierName?.value,
        supplierEnterpriseName: supplierName?.label,
        zezevaFlag: supplierName?.isZezeva,
        relationId: supplierName?.relationId,
        demandDeliveryTime: date?.value ? `${unit.formatDate(date.value, 'YYYY-MM-DD')} 00:00:00` : '',
        paymentTerms: termsOf(line),
      };
    }),
  };
}
