import { call } from '@/api/endpoint';
import type { Consignment, Order, OrderLine, OrderType } from '@/api/records/ordering/orders';
import type { DatedOrder } from '@/api/records/ordering/shipping';
import { vodidiMrp } from '@/api/vodidiMrp';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiProduction } from '@/api/vodidiProduction';
import { isSame } from '@/core/trees';
import type { Page } from '@/documents/operation';
import { goodsOf, linesOf } from '../orderGoods';

export interface Dating {
  orderType: OrderType;
  /** The method that knows when the goods of an accepted order will be there. */
  accepted: typeof vodidiOrder.queryDeliveryTimeOfOrder;
}

/** Asks when the goods of an order will be there, until they are made. Who knows that depends on how far the order is. */
export async function deliveryDates(order: Order, state: string, page: Page, { orderType, accepted }: Dating): Promise<DatedOrder[]> {
  // Buyers and sellers send the order's number under different names.
  const asked = [
    { [orderType === 'Sale' ? 'sourceFromSn' : 'purchaseNo']: order.orderNo, items: goodsOf(order).map(({ itemId }) => ({ itemId })) },
  ];
  switch (state) {
    case 'ACCEPT_ORDER_STATUS':
      return (await page.read(call(accepted, { orderDTO: asked }))) ?? [];
    case 'PENDING_ORDER_STATUS':
      return (await page.read(call(vodidiMrp.searchPlanDate, { orderDTO: asked }))) ?? [];
    case 'MAKING_ORDER_STATUS':
      return (await page.read(call(vodidiProduction.getDeliveryPeriod, { itemList: asked })))?.itemList ?? [];
    default:
      return [];
  }
}

/** The order with the dates of its lines. Lines without an answer stay as they are. */
export function withDates<Doc extends Order | Consignment>(order: Doc, dates: DatedOrder[]): Doc {
  const items = dates.find(({ purchaseNo, sourceFromSn }) => (purchaseNo ?? sourceFromSn) === order.orderNo)?.items;
  if (!items) return order;
  const date = (line: OrderLine): OrderLine => ({ ...line, ...items.find(({ itemId }) => isSame(itemId, line.itemId)) });
  const lines = linesOf(order).map((line) => ({ ...date(line), orderMerchandiseDTOList: line.orderMerchandiseDTOList?.map(date) }));
  return { ...order, orderMerchandiseDTO: lines };
}
