import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';

type Text = string | null;

/** Material in the stock that the warehouse holds for the customers' installation projects. */
export interface InstallStock extends ProductNames {
  sourceProductId?: Id;
  productName?: Text;
  /** A ready-made text that names the product. */
  productAttributes?: Text;
  unitType?: Text;
  stockQuantity?: number | null;
  customerId?: Id;
  customerName?: Text;
  projectName?: Text;
  projectNo?: Text;
  sourceId?: Id;
}

/** A line of a plan that takes goods out of that stock, or of an issue made against one. */
export interface InstallItem extends ProductNames {
  sourceProductId?: Id;
  storageOutPlanItemId?: Id;
  storageOutItemId?: Id;
  productName?: Text;
  productAttributes?: Text;
  unitType?: Text;
  warehouseName?: Text;
  /** Planned, taken back and issued. */
  planCount?: number | null;
  untreadCount?: number | null;
  outPlanCount?: number | null;
  /** Set when the item is counted in a converted unit, with the same counts in that unit. */
  convertRatio?: number | null;
  convertPlanNum?: number | null;
  convertUntreadCount?: number | null;
  convertOutPlanCount?: number | null;
}

interface Project {
  customerId?: Id;
  customerName?: Text;
  createDate?: Text;
  projectNo?: Text;
  projectName?: Text;
  orderNo?: Text;
  sourceFromNumber?: Text;
}

interface PickingList {
  serviceName?: Text;
  storageOutPlanItemList?: InstallItem[] | null;
}

/** What a production order is to get out of the installation stock. The list stands alone or first of several. */
export interface PickingPlan extends Project {
  storageOutPlanId?: Id;
  storageOutPlan?: PickingList | null;
  storageOutPlanList?: PickingList[] | null;
}

/** What somebody asks for out of a project's installation stock. */
export interface Requisition extends Project {
  storageOutPlanId?: Id;
  installId?: Id;
  planStatus?: Text;
  billNo?: Text;
  sourceRelationOrderSn?: Text;
  sourceId?: Id;
  storageOutPlanItemList?: InstallItem[] | null;
}

/** Goods that were taken out for a plan. */
export interface Issue extends Project {
  storageOutId?: Id;
  planType?: Text;
  outType?: 'OUT_OF_STORAGE' | 'RETURNED' | 'CASE_CLOSED' | 'DEFUNCT';
  /** "stop" once the issue is closed. */
  sendStatus?: Text;
  billNo?: Text;
  installUseNo?: Text;
  makeName?: Text;
  storageOutItemList?: InstallItem[] | null;
}

/** Whose plans or issues are meant. */
export interface InstallSource {
  planType?: Text;
  sourceType?: string;
  sourceTypeProject?: string;
}

/** Conditions of a look-up into the installation stock. */
export interface StockQuery {
  customerId?: Id;
  projectName?: Text;
  productName?: Text;
  sourceId?: Id;
}

/** How much of a line is issued or taken back: in its own unit, or in the converted one. */
export interface OutItem {
  storageOutPlanItemId?: Id;
  storageOutItemId?: Id;
  sourceProductId?: Id;
  count?: number;
  convertCount?: number;
}

/** A requisition as its author enters it. */
export interface RequisitionEntry {
  moduleId: number | string;
  customerId?: Id;
  customerName?: Text;
  projectName?: Text;
  projectNo?: Text;
  sourceId?: Id;
  requisitionItem: { productName: string; productId?: Id; planQuantity: string }[];
}
