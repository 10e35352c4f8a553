import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';

type Text = string | null;

/** A project's request for material. */
export interface ProjectRequisition {
  projectNo?: Text;
  /** "INSTALL": the material is for the installation, which issues it itself. */
  pickingType?: Text;
  periodStartDate?: Id | null;
  periodEndDate?: Id | null;
  manufacturesName?: Text;
  customerName?: Text;
  createDate?: Id | null;
}

/** What a stock-out of material for production says of its manufacture order or its project. */
export interface MaterialSource {
  makeName?: Text;
  produceGroupName?: Text;
  /** "STOP" once the manufacture order is closed. */
  outStatus?: Text;
  /** "STOP" as long as the stock-in of what is made from the material is open. */
  closing?: Text;
  productName?: Text;
  finishProductId?: Id | null;
  finishProductInfoList?: { productName?: Text }[] | null;
  projectMaterialRequisitionEntity?: ProjectRequisition | null;
}

/** What is known of a line of such a stock-out besides. */
export interface MaterialFacts {
  /** "AUTOMATIC_PICKING": it leaves by itself once its goods have been made. */
  planItemStatus?: Text;
  /** How much of it manufacturing has planned. */
  planQuantity?: Amount;
  /** The least that comes back as offcuts, where manufacturing knows. */
  mesEdgeMaterial?: number | null;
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
  productName?: Text;
  offcut: number;
  ullage: number;
  reallyOutDecimal?: Amount;
  weightSwapScale: Amount;
  cornerRatio: Amount;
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
