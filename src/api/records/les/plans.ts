/** What production lines and processes need, and what they call of it. */

export type Urgency = 'ORDINARY' | 'URGENT' | 'VERY_URGENT';
/** Where material goes. */
export type DeliveryTarget = 'PRODUCTION_LINE' | 'PROCESSES';
export type PlanState = 'TO_BE_START' | 'CONDUCT' | 'CLOSED';

export interface DemandLine {
  distributionPlanItemId?: string;
  productId?: string;
  productName?: string | null;
  materialDetailsId?: string;
  unitName?: string | null;
  /** "Quantity_Unit": counted. */
  unitType?: string | null;
  planRequirementQuantity?: number | null;
  deliveredAchieveQuantity?: number | null;
  /** Called, and not on its way yet. */
  undeliveredQuantity?: number | null;
  quantityInDelivery?: number | null;
  /** What can still be called. Below 0, more was delivered than planned. */
  residuePlanQuantity?: number | null;
  replenishmentQuantity?: number | null;
}

export interface DemandPlan {
  distributionPlanId?: string;
  manufactureInformationId?: string;
  manufactureSn?: string | null;
  productName?: string | null;
  productionLineId?: string;
  productionLineName?: string | null;
  /** Of plans for processes. */
  processId?: string;
  processName?: string | null;
  createDate?: string | null;
  demandPlanItem?: DemandLine[] | null;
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
