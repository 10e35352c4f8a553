import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { Staff } from '@/api/records/people/staff';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { DispatchRecord, Worker } from './dispatch';
import type { PickedForGoods } from './usedMaterials';

/** Packs that hold no fixed quantity: how they are packed, and often a measure of their own. */
interface Packing {
  packageCount?: Amount;
  packageInfo?: string;
  customAttribute?: string;
  customValve?: string | number;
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
  gradeProductId?: Id;
  subjectId?: Id;
  sourceCompanyId?: Id;

  productName?: string;
  productDecode?: string;
  productImg?: string;
  pic?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  /** Counted goods are "Quantity_Unit": they come in whole numbers. */
  unitType?: string;
  storageIndefiniteInfoDTO?: Packing;

  /** The document that the goods come from. */
  sourceRelationOrderType?: string;
  sourceRelationOrderTypeMean?: string;
  sourceRelationOrderSn?: string;
  orderCategory?: string;
  /** Goods that were made for an order may be bound to it. */
  bindingStock?: boolean;
  /** The number of their plan. */
  warehousingPlanSn?: string;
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
  convertUnitName?: string;
  convertRatio?: Amount;
  convertPlanNum?: Amount;
  convertPendingQuantity?: Amount;
  convertInboundQuantity?: Amount;
  convertNoInboundQuantity?: Amount;
  convertDefectiveQuantity?: Amount;
  convertScrapQuantity?: Amount;

  /** What an inspector has found the goods to be. */
  stockTypeMean?: string;
  inspectType?: string;
  warehouseName?: string;
  batch?: string;
  batchSet?: string[];
  inboundDate?: WrittenDate;
  /** Its label can be printed. */
  canCoding?: boolean;
  /** Of scanned goods: their codes, and how many packs bore them. */
  codeList?: string[];
  packageQuantity?: Amount;
  packageName?: string;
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
  items?: StockInItem[];

  customerId?: Id;
  customerName?: string;
  customerTypeEnum?: string;
  /** Who is responsible. */
  clientName?: string;
  /** Who made the record. */
  staff?: Staff;
  /** The vehicle's plate. */
  carSn?: string;
  logisticsCompanyType?: string;
  inputWarehouseName?: string;
  dispatchs?: DispatchRecord[];

  createDate?: WrittenDate;
  arrivalTime?: WrittenDate;
  businessDate?: WrittenDate;
  inboundTime?: WrittenDate;
  closeTime?: WrittenDate;
  expirationOrderTime?: WrittenDate;

  /** Numbers of documents, and what they are called. */
  warehousingPlanSnHead?: string;
  warehousingPlanSn?: string;
  warehousingPlanType?: string;
  inStockPlanSnHead?: string;
  inStockPlanSn?: string;
  preWarehousingSn?: string;
  inboundOrderSn?: string;
  returnOrderSnName?: string;
  returnOrderSn?: string;

  /** Of goods that the company makes: who makes them, where, and how far their order is. */
  productionTeam?: string;
  productionTeamId?: Id;
  scheduling?: string;
  productionLineName?: string;
  manufactureStatusEnum?: string;
  /** "OCCUR" once the stock-in has taken place. */
  loanStatus?: string;
  /** The main product, beside which others are made. */
  itemBO?: ProductNames;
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
  gradeProductId?: Id;
  sourceCompanyId?: Id;
  /** Who takes them over. */
  clerkId?: Id;
  clerkName?: string;
  packageName?: string;
  customAttribute?: string;
  customValve?: string | number;
  unitName?: string;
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
  /** Goods that were scanned: by what codes, and for which document. */
  inputWay?: 'SCAN' | 'SERIAL_CODE_STORAGE';
  barcodeNum?: string;
  inputType?: string;
  /** What the production of the goods has used up. */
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
  items: { storageInputItemId?: Id; quantity: Typed }[];
}

/** How returned goods travel to where they came from. */
export interface ReturnLogistics {
  logisticsCompanyType?: string;
  logisticsCompanyId: '';
  logisticsCompanyName: '';
  arrivalTime?: WrittenDate;
  receiverName?: string;
  receiverTel?: string;
  receiverAddress: string;
  recipientAddressId?: Id;
  receiverLongitude?: Amount;
  receiverLatitude?: Amount;
  orderList: { storageReturnOrderId?: Id; storageReturnOrderItemId: (Id | undefined)[] }[];
  /** A vehicle with its driver … */
  carId?: Id;
  carSn?: string;
  driverId?: Id;
  driverName?: string;
  driverTel?: string;
  /** … or the terms of the platform's own logistics. */
  customerId?: Id;
  transType?: string | number;
  unitTransType?: string | number;
  transQuantity?: Amount;
  pubTransFee?: Amount;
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
  storageInSetGradList?: (Figures & { gradeProductId?: Id })[];
}

/** A batch that was moved out for a plan, and how much of it may come in. What has no batch number has an entry, too. */
export interface MovedBatch {
  batch?: string;
  stock?: Amount;
  sourceProductId?: Id;
  gradeProductId?: Id;
}

/** Batch numbers under which a product was made. */
export interface ProductBatches {
  productId?: Id;
  batchNoList?: (string | null)[];
}

export interface Printer {
  printerName?: string;
  printerNo?: string;
}
