import type { Urgency } from './plans';
import type { WorkState } from './deliveries';

type Quantity = number | string | null;

export interface SortedLine {
  productId?: string;
  productName?: string | null;
  unitName?: string | null;
  productSortQuantity?: Quantity;
  undeliveredQuantity?: Quantity;
  deliveredAchieveQuantity?: Quantity;
}

/** What was sorted for a manufacture order. It is called as a whole, not line by line. */
export interface SortedPlan {
  distributionPlanId?: string;
  manufactureInformationId?: string;
  manufactureSn?: string | null;
  productionLineId?: string;
  productionLineName?: string | null;
  sortQuantity?: Quantity;
  planQuantity?: Quantity;
  deliveredAchieveQuantity?: Quantity;
  quantityInDelivery?: Quantity;
  undeliveredQuantity?: Quantity;
  replenishmentQuantity?: Quantity;
  demandPlanItem?: SortedLine[] | null;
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
  manufactureSn?: string | null;
  productionLineId?: string;
  productionLineName?: string | null;
  /** What is in it. */
  productName?: string | null;
  demandQuantity?: Quantity;
  unitName?: string | null;
  urgent?: Urgency | null;
  requiredArrivalTime?: number | null;
  reachDate?: number | null;
  deliveryPeopleName?: string | null;
  deliveryNo?: string | null;
  createDate?: string | null;
}
