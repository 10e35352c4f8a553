import type { WrittenDate } from '@/core/unit/dates';
export interface CustomerOrderCounts {
  alreadyScheduledNum?: number;
  sevenDaysNoDelivery?: number;
  fifteenDaysNoDelivery?: number;
  dayOrderDateNum?: number;
  monthOrderDateNum?: number;
  yearOrderDateNum?: number;
}

/** Manufacture orders by their states, and which part of the plans was carried out. */
export interface ProductionPlan {
  onStandby?: number;
  inMarking?: number;
  theCase?: number;
  currentPerformanceRate?: number;
  monthlyExecutionRate?: number;
  currentYearExecutionRate?: number;
}

/** Which orders of customers are listed: not delivered within so many days, or placed in this time. */
export type OrderPeriod = 'SEVEN_DAYS_NO_DELIVERY' | 'FIFTEEN_DAYS_NO_DELIVERY' | 'DAY' | 'MONTH';

export interface CustomerOrder {
  orderId?: string;
  orderNo?: string;
  customerName?: string;
  createDate?: WrittenDate;
  orderTotalPrice?: number;
  itemList?: { productName?: string; quantity?: number; unitName?: string }[];
}
