export interface CustomerOrderCounts {
  alreadyScheduledNum?: number | null;
  sevenDaysNoDelivery?: number | null;
  fifteenDaysNoDelivery?: number | null;
  dayOrderDateNum?: number | null;
  monthOrderDateNum?: number | null;
  yearOrderDateNum?: number | null;
}

/** Manufacture orders by their states, and which part of the plans was carried out. */
export interface ProductionPlan {
  onStandby?: number | null;
  inMarking?: number | null;
  theCase?: number | null;
  currentPerformanceRate?: number | null;
  monthlyExecutionRate?: number | null;
  currentYearExecutionRate?: number | null;
}

/** Which orders of customers are listed: not delivered within so many days, or placed in this time. */
export type OrderPeriod = 'SEVEN_DAYS_NO_DELIVERY' | 'FIFTEEN_DAYS_NO_DELIVERY' | 'DAY' | 'MONTH';

export interface CustomerOrder {
  orderId?: string;
  orderNo?: string | null;
  customerName?: string | null;
  createDate?: string | number | null;
  orderTotalPrice?: number | null;
  itemList?: { productName?: string | null; quantity?: number | null; unitName?: string | null }[] | null;
}
