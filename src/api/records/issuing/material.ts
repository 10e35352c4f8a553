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

/** What a stock-out of material for production says of its manufacture order or its project. */
export interface MaterialSource {
  makeName?: string;
  produceGroupName?: string;
  /** "STOP" once the manufacture order is closed. */
  outStatus?: string;
  /** "STOP" as long as the stock-in of what is made from the material is open. */
  closing?: string;
  productName?: string;
  finishProductId?: Id;
  finishProductInfoList?: { productName?: string }[];
  projectMaterialRequisitionEntity?: ProjectRequisition;
}

/** What is known of a line of such a stock-out besides. */
export interface MaterialFacts {
  /** "AUTOMATIC_PICKING": it leaves by itself once its goods have been made. */
  planItemStatus?: string;
  /** How much of it manufacturing has planned. */
  planQuantity?: Amount;
  /** The least that comes back as offcuts, where manufacturing knows. */
  mesEdgeMaterial?: number;
  /** Which share of it ends as offcuts. These are weighed: so much weighs one unit. */
  cornerRatio?: Amount;
  weightSwapScale?: Amount;
  /** Once the plan is closed: what came back as offcuts, and what was lost. */
  offcut?: Amount;
  ullage?: Amount;
}

/** What has become of one line of a plan that is closed. */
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

/** Which plan or record is meant. A work task names the plan, and a closed one's number. */
export interface MaterialQuery {
  storageOutPlanId?: Id;
  storageOutId?: Id;
  planType?: 'PRODUCTION_ORDER';
  sourceTypeProject?: string;
  businessNo?: string;
}
