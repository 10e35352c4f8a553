import type { OrderState } from '@/vocabulary/orders';
import { setState, type StoredOrder } from '../ordering/orders';

/** How goods are made for their customer. */

export const customCategory = 'CUSTOM_SALE_MADE_ORDER';
/** What lists call purchases of such goods for a sales order. */
export const boughtForSale = 2;

/** So long does each step take. */
const step = 8_000;

const next: Partial<Record<StoredOrder['orderStatus'], OrderState>> = {
  ACCEPT_ORDER_STATUS: 'PENDING_ORDER_STATUS',
  PENDING_ORDER_STATUS: 'MAKING_ORDER_STATUS',
  MAKING_ORDER_STATUS: 'IN_THE_WAREHOUSE_ORDER_STATUS',
};

/** Orders on whose goods somebody works, by the time at which they are a step further. */
const inWork = new Map<StoredOrder, number>();

export function make(order: StoredOrder, state: 'ACCEPT_ORDER_STATUS' | 'PENDING_ORDER_STATUS' = 'ACCEPT_ORDER_STATUS'): void {
  setState(order, state);
  inWork.set(order, Date.now() + step);
}

/** Technology settles how they are made, then they are. Goods to measure wait for a buyer, who finds their maker. */
function proceed(order: StoredOrder): void {
  const state = next[order.orderStatus];
  const isUnsettled = order.orderStatus === 'ACCEPT_ORDER_STATUS' && order['businessStatus'] === 'Wait_Submit';
  if (isUnsettled) order['businessStatus'] = 'Submit_Complete';
  else if (state) setState(order, state);
  if (!state || (isUnsettled && order['orderCategory'] === customCategory)) inWork.delete(order);
  else inWork.set(order, Date.now() + step);
}

export function followMaking(): void {
  for (const [order, time] of inWork) if (time <= Date.now()) proceed(order);
}
