import type { OrderSort, SortedOrder } from '@/api/records/mom/lineSorting';

/** The orders of a line, each branch by itself: none leaves its own. */
export type Branches = readonly (readonly SortedOrder[])[];

/** An order changes places with the next one of its branch, or with the one before it. */
export const moved = (branches: Branches, branch: number, place: number, by: 1 | -1): Branches =>
  branches.map((orders, index) => {
    const [order, other] = [orders[place], orders[place + by]];
    if (index !== branch || !order || !other) return orders;
    return orders.map((each) => (each === order ? other : each === other ? order : each));
  });

/** What is being made stands behind another order: the line changes over as soon as this is saved. */
export const changesOver = (branches: Branches): boolean =>
  branches.flat().findIndex(({ switchStatus }) => switchStatus === 'PRODUCTION') > 0;

/** The places go on from branch to branch. */
export const sortOf = (branches: Branches, idOf: (order: SortedOrder) => string | undefined): OrderSort['prodManufactureOrderSortList'] =>
  branches.flat().map((order, index) => ({ lineManufactureOrderId: idOf(order) ?? '', orderSort: index + 1 }));
