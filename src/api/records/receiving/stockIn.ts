import type { Id } from '../../endpoint';
import type { Staff } from '@/api/records/people/staff';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { DispatchRecord, Worker } from './dispatch';
import type { PickedForGoods, PickedMaterial } from './usedMaterials';

type Text = string | null;

/** Packs that hold no fixed quantity: how they are packed, and often a measure of their own. */
interface Packing {
  packageCount?: Id | null;
  packageInfo?: Text;
  customAttribute?: Text;
  customValve?: Id | null;
}

/** A line of a stock-in document. Which quantities it has depends on how far the document is. */
export interface StockInItem extends ProductNames {
  storageInputPlanItemId?: Id;
  storageInputItemId?: Id;
  storageReturnOrderItemId?: Id;
  productInspectionItemId?: Id;
  productId?: Id;
  sourceProductId?: Id;
  goodsId?: Id;
  gradeProductId?: Id | null;
  subjectId?: Id;
  sourceCompanyId?: Id;

  productName?: Text;
  productDecode?: Text;
  productImg?: Text;
  pic?: Text;
  diameterRangeStr?: Text;
  lengthRangeStr?: Text;
  /** Counted goods are "Quantity_Unit": they come in whole numbers. */
  unitType?: string;
  storageIndefiniteInfoDTO?: Packing | null;

  /** The document that the goods come from. */
  sourceRelationOrderType?: string;
  sourceRelationOrderTypeMean?: Text;
  sourceRelationOrderSn?: Text;
  orderCategory?: string;
  /** Goods that were made for an order may be bound to it. */
  bindingStock?: boolean;
  /** The number of their plan. */
  warehousingPlanSn?: Text;
  inputWarehouseId?: Id;

  planQuantity?: Amount;
  quantity?: Amount;
  /** The same of goods that came to be received by way of a stock-out. */
  planCount?: Amount;
  outPlanCount?: Amount;
  /** Waits for inspection. */
  pendingQuantity?: Amount;
  canInboundQuantity?: Amount;
  inboundQuantity?: Amount;
  noInboundQuantity?: Amount;
  returnQuantity?: Amount;
  expirationQuantity?: Amount;
  qualifiedQuantity?: Amount;
  defectiveQuantity?: Amount;
  scrapQuantity?: Amount;
  stockQuantity?: Amount;

  /** Some goods are counted in a second unit, too. */
  convertUnitName?: Text;
  convertRatio?: Amount;
  convertPlanNum?: Amount;
  convertPendingQuantity?: Amount;
  convertInboundQuantity?: Amount;
  convertNoInboundQuantity?: Amount;
  convertDefectiveQuantity?: Amount;
  convertScrapQuantity?: Amount;

  /** What an inspector has found the goods to be. */
  stockTypeMean?: Text;
  inspectType?: Text;
  warehouseName?: Text;
  batch?: Text;
  batchSet?: string[] | null;
  inboundDate?: Id | null;
  /** Its label can be printed. */
  canCoding?: boolean;
  /** Of scanned goods: their codes, and how many packs bore them. */
  codeList?: string[] | null;
  packageQuantity?: Amount;
  packageName?: Text;
}

/** A plan, an inspection, a stock-in order or a return order: how far goods are on their way into the warehouses. */
export interface StockInDocument {
  id?: Id;
  storageInputPlanId?: Id;
  storageInspectionId?: Id;
  storageInputId?: Id;
  storageReturnOrderId?: Id;
  storageExpirationOrderId?: Id;
  type?: string;
  status?: string;
  items?: StockInItem[] | null;

  customerId?: Id;
  customerName?: Text;
  customerTypeEnum?: string;
  /** Who is responsible. */
  clientName?: Text;
  /** Who made the record. */
  staff?: Staff;
  /** The vehicle's plate. */
  carSn?: Text;
  logisticsCompanyType?: Text;
  inputWarehouseName?: Text;
  dispatchs?: DispatchRecord[] | null;

  createDate?: Id | null;
  arrivalTime?: Id | null;
  businessDate?: Id | null;
  inboundTime?: Id | null;
  closeTime?: Id | null;
  expirationOrderTime?: Id | null;

  /** Numbers of documents, and what they are called. */
  warehousingPlanSnHead?: Text;
  warehousingPlanSn?: Text;
  warehousingPlanType?: string;
  inStockPlanSnHead?: Text;
  inStockPlanSn?: Text;
  preWarehousingSn?: Text;
  inboundOrderSn?: Text;
  returnOrderSnName?: Text;
  returnOrderSn?: Text;

  /** Of goods that the company makes: who makes them, where, and how far their order is. */
  productionTeam?: Text;
  productionTeamId?: Id;
  scheduling?: Text;
  productionLineName?: Text;
  manufactureStatusEnum?: Text;
  /** "OCCUR" once the stock-in has taken place. */
  loanStatus?: Text;
  /** The main product, beside which others are made. */
  itemBO?: ProductNames | null;
}

export interface PlansQuery {
  inboundCategory: string;
  status: string;
  /** Of returned goods: whether they were bought ("Purchase") or sold. */
  returnType?: string;
}

export interface InspectionsQuery {
  type?: string;
  inboundCategory?: string;
  isInspect?: boolean;
  returnType?: string;
}

export interface ReturnsQuery {
  status: string;
  inboundCategory?: string;
  returnType?: string;
  excludeChildrenStatus?: string;
}

/** Names one document. A work task knows it by the number and the plan of its own. */
export interface StockInQuery {
  storageInputPlanId?: Id;
  storageInspectionId?: Id;
  storageInputId?: Id;
  storageReturnOrderId?: Id;
  inboundCategory?: string;
  status?: string;
  isInspect?: boolean;
  businessNo?: string;
}

/** Goods that were put at one place. */
export interface ReceivedItem {
  storageInputPlanItemId?: Id;
  productInspectionItemId?: Id;
  storageInspectionItemId?: Id;
  /** The warehouse, the location in it, and its place as text. */
  warehouseTopId?: Id;
  warehouseId?: Id;
  warehouseName?: string;
  batch?: string;
  num?: number;
  bomId?: Id;
  qualifiedQuantity?: number;
  defectiveQuantity?: number;
  scrapQuantity?: number;
  convertInboundQuantity?: number;
  gradeProductId?: Id | null;
  sourceCompanyId?: Id;
  /** Who takes them over. */
  clerkId?: Id;
  clerkName?: string;
  packageName?: string;
  customAttribute?: Text;
  customValve?: Id;
  unitName?: Text;
  /** Where the material comes from that their production has used up. */
  assignList?: PickedMaterial[];
  /** The codes by which they were scanned. */
  codeList?: string[];
}

/** Puts goods of a plan into the warehouses. */
export interface Receipt {
  inboundCategory: string;
  type?: string;
  /** The order from which returned goods come. */
  inputOutType?: string;
  storageInputPlanId?: Id;
  sendWorkers: Worker[];
  items: ReceivedItem[];
  /** Goods that were scanned: by what codes, for which document, and what their production has used up. */
  inputWay?: 'SCAN' | 'SERIAL_CODE_STORAGE';
  barcodeNum?: string;
  inputType?: Text;
  material?: PickedForGoods[];
}

export interface PlanClosing {
  storageInputPlanId?: Id;
  /** What becomes of goods that were planned and not received. */
  closeStatus: 'NORMAL' | 'BY_ACTUAL' | 'UNLOADING_AMOUNT';
  inboundCategory: string;
  commodityQuantity?: number | '';
}

/** Received goods that leave the stock again. */
export interface BackStock {
  storageInputId?: Id;
  items: { storageInputItemId?: Id; quantity: string }[];
}

/** How returned goods travel to where they came from. */
export interface ReturnLogistics {
  logisticsCompanyType?: string;
  logisticsCompanyId: '';
  logisticsCompanyName: '';
  arrivalTime?: string;
  receiverName?: string;
  receiverTel?: string;
  receiverAddress: string;
  recipientAddressId?: Id;
  receiverLongitude?: Id;
  receiverLatitude?: Id;
  orderList: { storageReturnOrderId?: Id; storageReturnOrderItemId: (Id | undefined)[] }[];
  /** A vehicle with its driver … */
  carId?: Id;
  carSn?: string;
  driverId?: Id;
  driverName?: string;
  driverTel?: string;
  /** … or the terms of the platform's own logistics. */
  customerId?: Id;
  transType?: Id;
  unitTransType?: Id;
  transQuantity?: Id;
  pubTransFee?: Id;
  goodsName?: string;
}

/** How much of a plan's line was planned and received, in all and by grade. */
interface Figures {
  qualifiedPlanQuantity?: Amount;
  qualifiedQuantity?: Amount;
  wasterPlanQuantity?: Amount;
  wasterQuantity?: Amount;
}
export interface PlanQuantity extends Figures {
  inboundPlanQuantity?: Amount;
  inboundQuantity?: Amount;
  storageInSetGradList?: (Figures & { gradeProductId?: Id })[] | null;
}

/** A batch that was moved out for a plan, and how much of it may come in. What has no batch number has an entry, too. */
export interface MovedBatch {
  batch?: Text;
  stock?: Amount;
  sourceProductId?: Id;
  gradeProductId?: Id | null;
}

/** Batch numbers under which a product was made. */
export interface ProductBatches {
  productId?: Id;
  batchNoList?: Text[] | null;
}

export interface Printer {
  printerName?: Text;
  printerNo?: Text;
}
