import type { OrderSort, SortedOrder } from '@/api/records/mom/lineSorting';
import { unit } from '@/core/unit';

/** The orders of a line, grouped by branch. An order never leaves its branch. */
export type Branches = readonly (readonly SortedOrder[])[];

/** The branches after an order has changed places with its neighbour in the same branch. */
export const moved = (branches: Branches, branch: number, place: number, by: 1 | -1): Branches =>
  branches.map((orders, index) => {
    const [order, other] = [orders[place], orders[place + by]];
    if (index !== branch || !order || !other) return orders;
    return orders.map((each) => (each === order ? other : each === other ? order : each));
  });

/** Whether the order in production is no longer the first one. If so, the line changes over as soon as this is saved. */
export const changesOver = (branches: Branches): boolean =>
  branches.flat().findIndex(({ switchStatus }) => switchStatus === 'PRODUCTION') > 0;

const placesOf = (branches: Branches): unknown[] =>
  branches.map((orders) => orders.map((order) => [order.lineManufactureOrderId, order.manufactureOrderId, order.switchStatus]));

/** Whether a colleague has sorted the orders since, or the line makes others by now. */
export const isOutdated = (read: Branches, now: Branches): boolean => !unit.isEqual(placesOf(read), placesOf(now));

/** The orders as they are sent. Their places are counted through all branches. */
export const sortOf = (branches: Branches, idOf: (order: SortedOrder) => string | undefined): OrderSort['prodManufactureOrderSortList'] =>
  branches.flat().map((order, index) => ({ lineManufactureOrderId: idOf(order) ?? '', orderSort: index + 1 }));
