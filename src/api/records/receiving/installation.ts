import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';

/** Material in the stock that the warehouse holds for the customers' installation projects. */
export interface InstallStock extends ProductNames {
  sourceProductId?: Id;
  productName?: string;
  /** A ready-made text that names the product. */
  productAttributes?: string;
  unitType?: string;
  stockQuantity?: number;
  customerId?: Id;
  customerName?: string;
  projectName?: string;
  projectNo?: string;
  sourceId?: Id;
}

/** A line of a plan that takes goods out of the installation stock, or of an issue for such a plan. */
export interface InstallItem extends ProductNames {
  sourceProductId?: Id;
  storageOutPlanItemId?: Id;
  storageOutItemId?: Id;
  productName?: string;
  productAttributes?: string;
  unitType?: string;
  warehouseName?: string;
  /** The quantities that were planned, taken back and issued. */
  planCount?: number;
  untreadCount?: number;
  outPlanCount?: number;
  /** Set if the item is counted in a converted unit. Fields that begin with `convert` have the quantities in that unit. */
  convertRatio?: number;
  convertUnitName?: string;
  convertUnitType?: string;
  convertPlanNum?: number;
  convertUntreadCount?: number;
  convertOutPlanCount?: number;
}

interface Project {
  customerId?: Id;
  customerName?: string;
  createDate?: WrittenDate;
  projectNo?: string;
  projectName?: string;
  orderNo?: string;
  sourceFromNumber?: string;
}

interface PickingList {
  serviceName?: string;
  storageOutPlanItemList?: InstallItem[];
}

/** What a production order should get from the installation stock. The answer has a single list, or several. */
export interface PickingPlan extends Project {
  storageOutPlanId?: Id;
  storageOutPlan?: PickingList;
  storageOutPlanList?: PickingList[];
}

/** A request for goods from a project's installation stock. */
export interface Requisition extends Project {
  storageOutPlanId?: Id;
  installId?: Id;
  planStatus?: string;
  billNo?: string;
  sourceRelationOrderSn?: string;
  sourceId?: Id;
  storageOutPlanItemList?: InstallItem[];
}

/** Goods that were taken out for a plan. */
export interface Issue extends Project {
  storageOutId?: Id;
  planType?: string;
  outType?: 'OUT_OF_STORAGE' | 'RETURNED' | 'CASE_CLOSED' | 'DEFUNCT';
  /** "stop" once the issue is closed. */
  sendStatus?: string;
  billNo?: string;
  installUseNo?: string;
  makeName?: string;
  storageOutItemList?: InstallItem[];
}

/** Identifies the plans or issues that are asked for. */
export interface InstallSource {
  planType?: string;
  sourceType?: string;
  sourceTypeProject?: string;
}

/** Searches the installation stock. */
export interface StockQuery {
  customerId?: Id;
  projectName?: string;
  productName?: string;
  sourceId?: Id;
}

/** The quantity of a line that is issued or taken back. */
export interface OutItem {
  storageOutPlanItemId?: Id;
  storageOutItemId?: Id;
  sourceProductId?: Id;
  outPlanCount?: number;
  /** Set if the quantity is counted in a converted unit. */
  convertRatio?: number;
  convertOutPlanCount?: number;
  stockOutProductDetailId?: Id;
  outQuantity?: number;
}

/** A requisition as its author enters it. */
export interface RequisitionEntry {
  moduleId: number | string;
  customerId?: Id;
  customerName?: string;
  projectName?: string;
  projectNo?: string;
  sourceId?: Id;
  requisitionItem: { productName: string; productId?: Id; planQuantity: Typed }[];
}
