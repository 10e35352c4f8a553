import type { WrittenDate } from '@/core/unit/dates';
/** A product that a line should make in a shift. */
export interface ScheduledProduct {
  lineSchedulingProductId?: string;
  lineSchedulingId?: string;
  prodLineName?: string;
  groupName?: string;
  schedulingName?: string;
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
}

/** An order in the sequence of a line. Lines with branches identify it by `manufactureOrderId`, others by `lineManufactureOrderId`. */
export interface SortedOrder {
  lineManufactureOrderId?: string;
  manufactureOrderId?: string;
  manufactureSn?: string;
  orderSn?: string;
  productName?: string;
  /** "ONE", "TWO" or "THREE" for urgent orders. */
  urgentLeve?: string;
  /** "PRODUCTION" for the order that is being made. */
  switchStatus?: string;
}

export interface OrderSort {
  prodLineSchedulingProductId?: string;
  prodManufactureOrderSortList: { lineManufactureOrderId: string; orderSort: number }[];
}
