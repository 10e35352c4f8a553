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
  /** Who knows it of an accepted order. */
  accepted: typeof vodidiOrder.queryDeliveryTimeOfOrder;
}

/** Asks when the goods of an order will be there, as long as they are not. Whoever has to make them knows it. */
export async function deliveryDates(order: Order, state: string, page: Page, { orderType, accepted }: Dating): Promise<DatedOrder[]> {
  // Either side has a name of its own for the number.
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

/** The order with what was answered of its lines. The others stay as they are. */
export function withDates<Doc extends Order | Consignment>(order: Doc, dates: DatedOrder[]): Doc {
  const items = dates.find(({ purchaseNo, sourceFromSn }) => (purchaseNo ?? sourceFromSn) === order.orderNo)?.items;
  if (!items) return order;
  const date = (line: OrderLine): OrderLine => ({ ...line, ...items.find(({ itemId }) => isSame(itemId, line.itemId)) });
  const lines = linesOf(order).map((line) => ({ ...date(line), orderMerchandiseDTOList: line.orderMerchandiseDTOList?.map(date) }));
  return { ...order, orderMerchandiseDTO: lines };
}
