import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

/** A project's request for material. */
export interface ProjectRequisition {
  projectNo?: string;
  /** "INSTALL": the material is for the installation, which issues it itself. */
  pickingType?: string;
  periodStartDate?: WrittenDate;
  periodEndDate?: WrittenDate;
  manufacturesName?: string;
  customerName?: string;
  createDate?: WrittenDate;
}

/** The fields about its manufacture order or its project that a stock-out of material has. */
export interface MaterialSource {
  makeName?: string;
  produceGroupName?: string;
  /** "STOP" once the manufacture order is closed. */
  outStatus?: string;
  /** "STOP" as long as the stock-in of the goods that are made from the material is open. */
  closing?: string;
  productName?: string;
  finishProductId?: Id;
  finishProductInfoList?: { productName?: string }[];
  projectMaterialRequisitionEntity?: ProjectRequisition;
}

/** More fields for a line in a stock-out of material. */
export interface MaterialFacts {
  /** "AUTOMATIC_PICKING": the material is issued automatically when its goods have been made. */
  planItemStatus?: string;
  /** The quantity that manufacturing has planned. */
  planQuantity?: Amount;
  /** The smallest quantity that comes back as offcuts, if manufacturing knows it. */
  mesEdgeMaterial?: number;
  /** The share that ends as offcuts. Offcuts are weighed: `weightSwapScale` is the weight of one unit. */
  cornerRatio?: Amount;
  weightSwapScale?: Amount;
  /** The quantity that came back as offcuts. `ullage` is what was lost. Both are only set for closed plans. */
  offcut?: Amount;
  ullage?: Amount;
}

/** The results of one line of a closed plan. */
export interface ClosedMaterial {
  storageOutPlanItemId?: Id;
  productId?: Id;
  productName?: string;
  offcut: number;
  ullage: number;
  reallyOutDecimal?: Amount;
  weightSwapScale: Typed;
  cornerRatio: Typed;
  edgeMaterialProductId?: Id;
}

export interface MaterialClosing {
  commodityQuantity?: number;
  storagePlanFormList: {
    storageOutPlanId?: Id;
    planType: 'PRODUCTION_ORDER';
    commodityQuantity: number;
    storagePlanOffFormList: ClosedMaterial[];
  }[];
}

/** Identifies a plan or a record. A work task has the id of the plan, and the number if the plan is closed. */
export interface MaterialQuery {
  storageOutPlanId?: Id;
  storageOutId?: Id;
  planType?: 'PRODUCTION_ORDER';
  sourceTypeProject?: string;
  businessNo?: string;
}
