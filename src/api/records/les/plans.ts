import type { WrittenDate } from '@/core/unit/dates';
/** What production lines and processes need, and what they call of it. */

export type Urgency = 'ORDINARY' | 'URGENT' | 'VERY_URGENT';
/** Where material goes. */
export type DeliveryTarget = 'PRODUCTION_LINE' | 'PROCESSES';
export type PlanState = 'TO_BE_START' | 'CONDUCT' | 'CLOSED';

export interface DemandLine {
  distributionPlanItemId?: string;
  productId?: string;
  productName?: string;
  materialDetailsId?: string;
  unitName?: string;
  /** "Quantity_Unit": counted. */
  unitType?: string;
  planRequirementQuantity?: number;
  deliveredAchieveQuantity?: number;
  /** Called, and not on its way yet. */
  undeliveredQuantity?: number;
  quantityInDelivery?: number;
  /** What can still be called. Below 0, more was delivered than planned. */
  residuePlanQuantity?: number;
  replenishmentQuantity?: number;
}

export interface DemandPlan {
  distributionPlanId?: string;
  manufactureInformationId?: string;
  manufactureSn?: string;
  productName?: string;
  productionLineId?: string;
  productionLineName?: string;
  /** Of plans for processes. */
  processId?: string;
  processName?: string;
  createDate?: WrittenDate;
  demandPlanItem?: DemandLine[];
}

/** What is called of one plan. */
export interface MaterialCall {
  distributionPlanId?: string;
  manufactureInformationId?: string;
  urgent: Urgency;
  /** Minutes. */
  requiredArrivalTimeQuantity: number;
  type: DeliveryTarget;
  adjustmentDTOList: (Pick<DemandLine, 'distributionPlanItemId' | 'productName' | 'materialDetailsId' | 'productId'> & {
    demandQuantity: number;
  })[];
}
