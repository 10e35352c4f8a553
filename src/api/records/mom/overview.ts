import type { WrittenDate } from '@/core/unit/dates';
export interface CustomerOrderCounts {
  alreadyScheduledNum?: number;
  sevenDaysNoDelivery?: number;
  fifteenDaysNoDelivery?: number;
  dayOrderDateNum?: number;
  monthOrderDateNum?: number;
  yearOrderDateNum?: number;
}

/** The number of manufacture orders in each state, and the part of the plans that was carried out. */
export interface ProductionPlan {
  onStandby?: number;
  inMarking?: number;
  theCase?: number;
  currentPerformanceRate?: number;
  monthlyExecutionRate?: number;
  currentYearExecutionRate?: number;
}

/** Which customer orders are listed: those not delivered within some days, or those placed today or this month. */
export type OrderPeriod = 'SEVEN_DAYS_NO_DELIVERY' | 'FIFTEEN_DAYS_NO_DELIVERY' | 'DAY' | 'MONTH';

export interface CustomerOrder {
  orderId?: string;
  orderNo?: string;
  customerName?: string;
  createDate?: WrittenDate;
  orderTotalPrice?: number;
  itemList?: { productName?: string; quantity?: number; unitName?: string }[];
}
