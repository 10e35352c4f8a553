/** What a line is to make in a shift. */
export interface ScheduledProduct {
  lineSchedulingProductId?: string;
  lineSchedulingId?: string;
  prodLineName?: string | null;
  groupName?: string | null;
  schedulingName?: string | null;
  startWorkTime?: string | null;
  endWorkTime?: string | null;
}

/** An order among those that a line works through. Lines with branches name it by `manufactureOrderId`, others by `lineManufactureOrderId`. */
export interface SortedOrder {
  lineManufactureOrderId?: string | null;
  manufactureOrderId?: string | null;
  manufactureSn?: string | null;
  orderSn?: string | null;
  productName?: string | null;
  /** "ONE", "TWO" or "THREE" of those that are urgent. */
  urgentLeve?: string | null;
  /** "PRODUCTION" of the one that is being made. */
  switchStatus?: string | null;
}

export interface OrderSort {
  prodLineSchedulingProductId?: string;
  prodManufactureOrderSortList: { lineManufactureOrderId: string; orderSort: number }[];
}
