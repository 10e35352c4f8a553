import type { WrittenDate } from '@/core/unit/dates';
/** This file describes plans for the material that production lines and processes need, and the calls for it. */

export type Urgency = 'ORDINARY' | 'URGENT' | 'VERY_URGENT';
/** Where the material is delivered. */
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
  /** The quantity that was called, but is not on its way yet. */
  undeliveredQuantity?: number;
  quantityInDelivery?: number;
  /** The quantity that can still be called. A number below 0 means that more was delivered than planned. */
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
  /** Only for plans of processes. */
  processId?: string;
  processName?: string;
  createDate?: WrittenDate;
  demandPlanItem?: DemandLine[];
}

/** A call for material of one plan. */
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
