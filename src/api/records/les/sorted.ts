import type { WrittenDate } from '@/core/unit/dates';
import type { Urgency } from './plans';
import type { WorkState } from './deliveries';

type Quantity = number | string;

export interface SortedLine {
  productId?: string;
  productName?: string;
  unitName?: string;
  productSortQuantity?: Quantity;
  undeliveredQuantity?: Quantity;
  deliveredAchieveQuantity?: Quantity;
}

/** What was sorted for a manufacture order. It is called as a whole, not line by line. */
export interface SortedPlan {
  distributionPlanId?: string;
  manufactureInformationId?: string;
  manufactureSn?: string;
  productionLineId?: string;
  productionLineName?: string;
  sortQuantity?: Quantity;
  planQuantity?: Quantity;
  deliveredAchieveQuantity?: Quantity;
  quantityInDelivery?: Quantity;
  undeliveredQuantity?: Quantity;
  replenishmentQuantity?: Quantity;
  demandPlanItem?: SortedLine[];
}

export interface SortedCall {
  distributionPlanId?: string;
  manufactureInformationId?: string;
  urgent: Urgency;
  /** Minutes, as they were typed. */
  requiredArrivalTimeQuantity: string;
  demandQuantity: number;
}

/** What was called of sorted material, and how far its delivery is. */
export interface SortedWork {
  sortWorkId?: string;
  status?: WorkState;
  manufactureSn?: string;
  productionLineId?: string;
  productionLineName?: string;
  /** What is in it. */
  productName?: string;
  demandQuantity?: Quantity;
  unitName?: string;
  urgent?: Urgency;
  requiredArrivalTime?: number;
  reachDate?: number;
  deliveryPeopleName?: string;
  deliveryNo?: string;
  createDate?: WrittenDate;
}
