import type { WrittenDate } from '@/core/unit/dates';
/** What a line is to make in a shift. */
export interface ScheduledProduct {
  lineSchedulingProductId?: string;
  lineSchedulingId?: string;
  prodLineName?: string;
  groupName?: string;
  schedulingName?: string;
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
}

/** An order among those that a line works through. Lines with branches name it by `manufactureOrderId`, others by `lineManufactureOrderId`. */
export interface SortedOrder {
  lineManufactureOrderId?: string;
  manufactureOrderId?: string;
  manufactureSn?: string;
  orderSn?: string;
  productName?: string;
  /** "ONE", "TWO" or "THREE" of those that are urgent. */
  urgentLeve?: string;
  /** "PRODUCTION" of the one that is being made. */
  switchStatus?: string;
}

export interface OrderSort {
  prodLineSchedulingProductId?: string;
  prodManufactureOrderSortList: { lineManufactureOrderId: string; orderSort: number }[];
}
