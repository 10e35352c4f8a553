import type { Typed } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Urgency } from './plans';
import type { WorkState } from './deliveries';

export interface SortedLine {
  productId?: string;
  productName?: string;
  unitName?: string;
  productSortQuantity?: Amount;
  undeliveredQuantity?: Amount;
  deliveredAchieveQuantity?: Amount;
}

/** Material that was sorted for a manufacture order. It can only be called as a whole, not line by line. */
export interface SortedPlan {
  distributionPlanId?: string;
  manufactureInformationId?: string;
  manufactureSn?: string;
  productionLineId?: string;
  productionLineName?: string;
  sortQuantity?: Amount;
  planQuantity?: Amount;
  deliveredAchieveQuantity?: Amount;
  quantityInDelivery?: Amount;
  undeliveredQuantity?: Amount;
  replenishmentQuantity?: Amount;
  demandPlanItem?: SortedLine[];
}

export interface SortedCall {
  distributionPlanId?: string;
  manufactureInformationId?: string;
  urgent: Urgency;
  /** Minutes, as they were typed. */
  requiredArrivalTimeQuantity: Typed;
  demandQuantity: number;
}

/** A call for sorted material, and the state of its delivery. */
export interface SortedWork {
  sortWorkId?: string;
  status?: WorkState;
  manufactureSn?: string;
  productionLineId?: string;
  productionLineName?: string;
  /** The product in the delivery. */
  productName?: string;
  demandQuantity?: Amount;
  unitName?: string;
  urgent?: Urgency;
  requiredArrivalTime?: number;
  reachDate?: number;
  deliveryPeopleName?: string;
  deliveryNo?: string;
  createDate?: WrittenDate;
}
