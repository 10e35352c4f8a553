import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { Staff } from '@/api/records/people/staff';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { DispatchRecord, Worker } from './dispatch';
import type { PickedForGoods } from './usedMaterials';

/** Packs without a fixed quantity: how they are packed, and often a measure of their own. */
interface Packing {
  packageCount?: Amount;
  packageInfo?: string;
  customAttribute?: string;
  customValve?: string | number;
}

/** A line of a stock-in document. The state of the document decides which quantities are set. */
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

  /** The type of the document from which the goods come. */
  sourceRelationOrderType?: string;
  sourceRelationOrderTypeMean?: string;
  sourceRelationOrderSn?: string;
  orderCategory?: string;
  /** Whether goods that were made for an order can be reserved for it. */
  bindingStock?: boolean;
  /** The number of the plan. */
  warehousingPlanSn?: string;
  inputWarehouseId?: Id;

  planQuantity?: Amount;
  quantity?: Amount;
  /** The quantities of goods that arrive from a stock-out. */
  planCount?: Amount;
  outPlanCount?: Amount;
  /** The quantity that waits for inspection. */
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

  /** Only set for goods that are also counted in a second unit. */
  convertUnitName?: string;
  convertRatio?: Amount;
  convertPlanNum?: Amount;
  convertPendingQuantity?: Amount;
  convertInboundQuantity?: Amount;
  convertNoInboundQuantity?: Amount;
  convertDefectiveQuantity?: Amount;
  convertScrapQuantity?: Amount;

  /** The result of the inspection. */
  stockTypeMean?: string;
  inspectType?: string;
  warehouseName?: string;
  batch?: string;
  batchSet?: string[];
  inboundDate?: WrittenDate;
  /** Whether the label can be printed. */
  canCoding?: boolean;
  /** Only for scanned goods: their codes. `packageQuantity` is the number of packs with these codes. */
  codeList?: string[];
  packageQuantity?: Amount;
  packageName?: string;
}

/** A plan, an inspection, a stock-in order or a return order: documents for goods on their way into the warehouses. */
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
  /** The responsible person. */
  clientName?: string;
  /** The author of the record. */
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

  /** The numbers of documents. Fields that end in `Head` are the names of these numbers. */
  warehousingPlanSnHead?: string;
  warehousingPlanSn?: string;
  warehousingPlanType?: string;
  inStockPlanSnHead?: string;
  inStockPlanSn?: string;
  preWarehousingSn?: string;
  inboundOrderSn?: string;
  returnOrderSnName?: string;
  returnOrderSn?: string;

  /** Only for goods that the company makes: the team, the production line, and the state of the order. */
  productionTeam?: string;
  productionTeamId?: Id;
  scheduling?: string;
  productionLineName?: string;
  manufactureStatusEnum?: string;
  /** "OCCUR" after the stock-in. */
  loanStatus?: string;
  /** The main product, beside which others are made. */
  itemBO?: ProductNames;
}

export interface PlansQuery {
  inboundCategory: string;
  status: string;
  /** Only for returned goods: whether they were bought ("Purchase") or sold. */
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

/** Identifies one document. A work task only has the document's number and the task's own plan. */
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

/** Goods that were put in one place. */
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
  /** The employee who takes the goods over. */
  clerkId?: Id;
  clerkName?: string;
  packageName?: string;
  customAttribute?: string;
  customValve?: string | number;
  unitName?: string;
  /** The codes by which the goods were scanned. */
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
  /** Only for scanned goods: the kind of their codes, and the document for which they were scanned. */
  inputWay?: 'SCAN' | 'SERIAL_CODE_STORAGE';
  barcodeNum?: string;
  inputType?: string;
  /** The materials that were used up to make the goods. */
  material?: PickedForGoods[];
}

export interface PlanClosing {
  storageInputPlanId?: Id;
  /** What happens to planned goods that were not received. */
  closeStatus: 'NORMAL' | 'BY_ACTUAL' | 'UNLOADING_AMOUNT';
  inboundCategory: string;
  commodityQuantity?: number | '';
}

/** Received goods that leave the stock again. */
export interface BackStock {
  storageInputId?: Id;
  items: { storageInputItemId?: Id; quantity: Typed }[];
}

/** How returned goods are transported back. */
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
  /** Only set if a vehicle with a driver transports the goods. */
  carId?: Id;
  carSn?: string;
  driverId?: Id;
  driverName?: string;
  driverTel?: string;
  /** Only set if the platform's own logistics transports the goods. */
  customerId?: Id;
  transType?: string | number;
  unitTransType?: string | number;
  transQuantity?: Amount;
  pubTransFee?: Amount;
  goodsName?: string;
}

/** The planned and received quantities of a plan's line, in total and by grade. */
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

/** A batch that was moved out for a plan, and the quantity that can come in. Goods without a batch number also have an entry. */
export interface MovedBatch {
  batch?: string;
  stock?: Amount;
  sourceProductId?: Id;
  gradeProductId?: Id;
}

/** The batch numbers under which a product was made. */
export interface ProductBatches {
  productId?: Id;
  batchNoList?: (string | null)[];
}

export interface Printer {
  printerName?: string;
  printerNo?: string;
}
