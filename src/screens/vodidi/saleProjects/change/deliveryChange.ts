import type { ChangeableLine, DeliveryChange, OrderChange, OrderChangeEntry } from '@/api/records/saleProjects/orderChanges';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { namedOrder, type OrderValues } from './changedOrder';

/** The rows for one line. */
export interface DateValues {
  productInfo?: Chosen<ChangeableLine>;
  orderDate?: Choice;
}

export interface EnteredDates {
  order: OrderValues;
  lines: DeliveryChange[];
}

/** The lines with the entered one. Throws what is wrong with it. */
export function addDate(lines: DeliveryChange[], { customerName, orderNo }: OrderValues, { productInfo, orderDate }: DateValues) {
  if (!customerName?.value) throw '请选择客户名称';
  if (!orderNo?.value) throw '请选择订单号';
  if (!productInfo?.value) throw '请选择商品信息';
  if (!orderDate?.value) throw '请选择订单交期';
  const { itemId, productId, productName, diameterRangeStr, lengthRangeStr, planDate } = productInfo;
  if (lines.some((line) => isSame(line.productId, productId))) throw '商品信息已添加';
  const sufDeliveryDate = unit.formatDate(orderDate.value);
  if (planDate && unit.formatDate(planDate) === sufDeliveryDate) throw '订单交期选择有误';
  const goods = { itemId, productId, productName, diameterRangeStr, lengthRangeStr };
  return [...lines, { ...goods, preDeliveryDate: planDate, sufDeliveryDate }];
}

/** The request with the entered lines. Throws what is missing. */
export function deliveryBody({ order: { customerName, orderNo }, lines }: EnteredDates): OrderChangeEntry {
  if (!lines.length) throw '请添加商品信息、订单交期';
  return {
    changeType: 'Delivery_Change',
    customerId: customerName?.value,
    customerName: customerName?.label,
    orderNo: orderNo?.value,
    orderChangeDeliveryList: lines,
  };
}

export const givenDates = (change: OrderChange): EnteredDates => ({
  order: namedOrder(change),
  lines: change.orderChangeDeliveryList ?? [],
});
