import type { ChangeableLine, ChangeableQuantity, OrderChange, OrderChangeEntry } from '@/api/records/saleProjects/orderChanges';
import { vodidiOrder } from '@/api/vodidiOrder';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { termsByName } from '@/vocabulary/orders';
import { orderQuantityFault } from '@/orders/goods/quantityChecks';
import { isNumber } from '@/vocabulary/quantities';
import { changeTypes } from './changeVocabulary';
import { lineValue, namedOrder, type OrderValues } from './changedOrder';

/** The rows in which a term of an order is changed. */
export interface TermValues extends OrderValues {
  productName?: Chosen<ChangeableLine>;
  changeType?: Choice;
  /** The present quantity. */
  number?: Choice;
  /** The new quantity or price. */
  sufChange?: Choice;
  preChangePayment?: Choice;
  sufChangePayment?: Choice;
  maxPayDayAfterReceipt?: Choice;
  /** How much of the line can be changed. This has no row of its own. */
  quantity?: ChangeableQuantity;
}

export function typedPriceFault(price: string): string | undefined {
  if (!price) return '单价不能为空';
  return isNumber(price, { decimals: 4, from0: true, length: 11 }) ? undefined : '单价格式不正确';
}

function refuse(fault?: string): void {
  if (fault) throw fault;
}

/** The request with the entered values. Throws what is wrong with them. */
export function termBody(values: TermValues): OrderChangeEntry {
  const { orderNo, productName: line = {}, changeType, sufChange, preChangePayment, sufChangePayment } = values;
  const body: OrderChangeEntry = { orderNo: orderNo?.value, itemId: line.itemId ?? '', changeType: changeType?.value };
  const ofProduct = { ...body, productId: line.productId };
  const preChangeQuantity = values.number?.value;
  switch (body.changeType) {
    case 'Quantity_Change': {
      const sufChangeQuantity = textOf(sufChange);
      // The unit of an older request's goods may be unknown.
      refuse(orderQuantityFault(sufChangeQuantity, line.unitType ?? '', '数量'));
      return { ...ofProduct, preChangeQuantity, sufChangeQuantity };
    }
    case 'Price_Change': {
      const sufChangePrice = textOf(sufChange);
      refuse(typedPriceFault(sufChangePrice));
      return { ...ofProduct, preChangeQuantity, sufChangePrice };
    }
    case 'Payment_Change': {
      const terms = { preChangePayment: preChangePayment?.value, sufChangePayment: sufChangePayment?.value };
      if (terms.preChangePayment === terms.sufChangePayment) throw '当前付款条件与变更结果不能相同';
      if (terms.sufChangePayment !== 'CashOnDelivery') return { ...body, ...terms };
      const maxPayDayAfterReceipt = textOf(values.maxPayDayAfterReceipt);
      if (!isNumber(maxPayDayAfterReceipt, { decimals: 0, from0: true })) throw '货到付款时间为0和大于0的正整数';
      return { ...body, ...terms, maxPayDayAfterReceipt };
    }
    default:
      return ofProduct;
  }
}

const optionOf = (options: readonly Choice[], code: unknown): Choice | undefined => options.find(({ value }) => value === code);

/** A request as the rows hold it. */
function termValues(change: OrderChange): TermValues {
  const { productName, changeType, preChangeQuantity, sufChangeQuantity, sufChangePrice, maxPayDayAfterReceipt } = change;
  const { itemId, productId, orderQuantity, smallestUnitName, unitType } = change;
  const line = { itemId, productId, orderQuantity, smallestUnitName, unitType };
  // A new design has no value, even if its request names a price.
  const changed: Record<string, unknown> = { Quantity_Change: sufChangeQuantity, Price_Change: sufChangePrice };
  return {
    ...namedOrder(change),
    productName: { ...line, label: productName ?? '', value: lineValue(line) },
    changeType: optionOf(changeTypes, changeType),
    number: { value: preChangeQuantity },
    sufChange: { value: changed[changeType ?? ''] },
    preChangePayment: optionOf(termsByName, change.preChangePayment),
    sufChangePayment: optionOf(termsByName, change.sufChangePayment),
    maxPayDayAfterReceipt: { value: maxPayDayAfterReceipt ?? '0' },
  };
}

export async function givenTerms(change: OrderChange, rel: PermissionRecord): Promise<TermValues> {
  const { orderNo, itemId, changeType } = change;
  const asked = { orderNo, itemId, changeTypeEnum: changeType };
  const quantity = changeType === 'Payment_Change' ? undefined : await vodidiOrder.getOrderProductQuantity(withRel(asked, rel));
  return { ...termValues(change), quantity };
}
