import type { OrderState } from '@/vocabulary/orders';
import { setState, type StoredOrder } from '../ordering/orders';

/** The production of custom-made goods. */

export const customCategory = 'CUSTOM_SALE_MADE_ORDER';
/** The type of purchases for a sales order, as lists name it. */
export const boughtForSale = 2;

/** The time for each step. */
const step = 8_000;

const next: Partial<Record<StoredOrder['orderStatus'], OrderState>> = {
  ACCEPT_ORDER_STATUS: 'PENDING_ORDER_STATUS',
  PENDING_ORDER_STATUS: 'MAKING_ORDER_STATUS',
  MAKING_ORDER_STATUS: 'IN_THE_WAREHOUSE_ORDER_STATUS',
};

/** The orders in production, with the time of their next step. */
const inWork = new Map<StoredOrder, number>();

export function make(order: StoredOrder, state: 'ACCEPT_ORDER_STATUS' | 'PENDING_ORDER_STATUS' = 'ACCEPT_ORDER_STATUS'): void {
  setState(order, state);
  inWork.set(order, Date.now() + step);
}

/** Moves an order to its next step: technical planning, then production. Made-to-measure goods wait for a buyer, who finds a supplier. */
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
