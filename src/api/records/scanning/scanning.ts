import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { DispatchRecord } from '../receiving/dispatch';

/** The thing that has the code. */
export type CodeType = 'DOCUMENT' | 'PRODUCT' | 'PACK' | 'CONTAINER_CODE';

/** Asks what a code stands for. All scans of one job have the same `scanNo`. */
export interface Scan {
  barcodeNum: string;
  businessType?: string;
  scanFlag?: boolean;
  scanNo?: string;
  /** The number of the current document. */
  sourceSn?: string;
  /** Only for serial codes: the code on the label. `singleStorageOutState`: whether one unit is meant, not its whole pack. */
  oldBarcodeNum?: string;
  singleStorageOutState?: boolean;
}

/** A code on the server, and the units in which its goods can leave. */
export interface SerialCode {
  barCodeNum?: string;
  unitName?: string;
  pageUnitName?: string;
}

/** The place of goods: the warehouse, its area, and the location. */
export interface ScannedPlace {
  warehouseTopId?: Id;
  warehouseTopName?: string;
  midWarehouseId?: Id;
  midWarehouseName?: string;
  warehouseId?: Id;
  warehouseName?: string;
}

/** Goods that a code stands for. `num` is how many of them have the code. */
export interface ScannedGoods extends ProductNames, ScannedPlace {
  num?: Amount;
  /** More codes of the goods. */
  codeList?: string[];
  /** The code on the label, and whether one unit is meant, not its whole pack: see `Scan`. */
  oldBarcodeNum?: string;
  singleStorageOutState?: boolean;
  productId?: Id;
  sourceProductId?: Id;
  productName?: string;
  productImg?: string;
  goodsId?: Id;
  classId?: Id;
  bomId?: Id;
  batchNo?: string;
  /** The pack. `oldUnitName` is the unit in which its content is counted. */
  specification?: string;
  oldUnitName?: string;
  /** The number of packs. `packingName` is their name. */
  pageNum?: Amount;
  packingName?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  /** The numbers of the stock-ins with which the goods came. */
  inboundSnList?: string[];
  /** The document for which the goods are: the name of its type, its number, and its customer. */
  sourceFromName?: string;
  sourceFromSN?: string;
  sourceFromNumber?: string;
  sourceBillName?: string;
  sourceRelationOrderSn?: string;
  customerName?: string;
  departmentName?: string;
}

/** The answer about a code: its document, and the goods. */
export interface ScanAnswer<Goods = ScannedGoods> {
  codeType?: CodeType;
  /** The document of the goods, the name of its type, and its customer. */
  documentCode?: string;
  documentCodeName?: string;
  sponsor?: string;
  bo?: Goods | Goods[];
}

/** A document that can be worked on by scanning. */
export interface ScanDocument {
  sn?: string;
  sponsor?: string;
}

/** Goods that should leave for a plan's line. */
export interface GoodsToIssue extends ScannedGoods {
  storageOutPlanItemId?: Id;
  storageOutPlanId?: Id;
  stockPlanId?: Id;
  stockPlanProductId?: Id;
  placeId?: Id;
  sourceRelationOrderType?: string;
}

/** Goods that should arrive for a plan's line. */
export interface GoodsToReceive extends ScannedGoods, Pick<ContainerItem, 'orderSn' | 'manufactureSn'> {
  storageInputItemId?: Id;
  /** The id of the line, as its plan names it. */
  warehousingPlanItemId?: Id;
  productInspectionItemId?: Id;
  gradeProductId?: Id;
  planQuantity?: Amount;
  alreadyStorageQuantity?: Amount;
  /** Whether the goods are counted or measured. */
  unitType?: string;
  /** The quantity of the plan's line that has not arrived yet. */
  noInboundQuantity?: Amount;
  subjectId?: Id;
  sourceCompanyId?: Id;
  sourceRelationOrderType?: string;
  bindingStock?: boolean;
  /** Finished goods can also be counted in a second unit. Then the user enters the quantity in this unit. */
  convertProportion?: Amount;
  convertUnitName?: string;
  convertQuantity?: string;
  /** The number of pieces for which the user has entered the second quantity. */
  convertedOf?: number;
  /** The id of the line, if goods with serial codes are planned. */
  itemId?: Id;
  /** The number of packs that have the code. */
  pageNum?: Amount;
  packingName?: string;
}

/** Goods in a container, with their orders and quantities. */
export interface ContainerItem {
  productId?: Id;
  productName?: string;
  unitName?: string;
  orderSn?: string;
  manufactureSn?: string;
  collectQuantity?: Amount;
  /** The quantity that is reported now. */
  quantity?: number;
}

/** A container for finished goods that is used again and again. `collectSn` is its code. */
export interface Container {
  containerProductId?: Id;
  containerProductName?: string;
  collectSn?: string;
  containerBarcodeItemBoList?: ContainerItem[];
}

/** What a code means for arriving goods. For the code of a container, the answer is the container. */
export interface StockInScan<Goods = GoodsToReceive & Container> extends ScanAnswer<Goods> {
  warehousingPlanId?: Id;
  inputType?: string;
  /** The lines of a document. */
  productBoList?: GoodsToReceive[];
  /** The warehouse for which the document's goods are meant. */
  warehouseTopId?: Id;
  warehouseTopName?: string;
}

/** Asks whether a container still holds the reported quantity. */
export interface ContainerCheck extends Pick<ContainerItem, 'orderSn' | 'manufactureSn' | 'productId' | 'quantity'> {
  collectSn?: string;
  submitState: false;
}

/** Identifies the plan's line for which goods should arrive. */
export interface PlanLineQuery {
  billNo: string;
  orderBillNo: string;
  productId: Id;
  itemId: Id;
  cid: Id;
}

/** The staff who have moved the goods, in the form for submissions. */
export type SentStaff = Omit<DispatchRecord, 'dispatchType'>;

/** Goods that were scanned out of the warehouses. */
export interface ScannedStockOut {
  execWay: 'SCAN' | 'SERIAL_CODE_STORAGE';
  planType?: string;
  storageOutPlanId?: Id;
  stockOutPlanId?: Id;
  produceStockOutPlanId?: Id;
  stockSwapPlanId?: Id;
  /** The document's number. */
  barcodeNum?: string;
  sourceFromNumber?: string;
  sourceRelationOrderType?: string | null;
  singleStorageOutState?: boolean;
  sendStaffOutBOList?: SentStaff[];
  sendStaffList?: SentStaff[];
  storageOutItemList: object[];
}

/** Asks whether goods may leave the stock. */
export interface StockConditionQuery {
  storageOutPlanId?: Id;
  planType?: string;
  storageOutItemList: object[];
}

/** "SUCCESS": the goods may leave. "APPOINT_CUSTOMER_STOCK": they are reserved for other customers. Other values are warnings. */
export interface StockCondition {
  warehouseStockMessageEnum?: string;
  message?: string;
}

/** The whole pallet can leave, or only the box whose code was scanned. */
export interface PalletChoice {
  choiceFlag?: boolean;
  /** The code of the whole pallet. `sourceBarcodeNum` is the code of the box. */
  currBarcodeNum?: string;
  sourceBarcodeNum?: string;
}

/** A line of a move bill. The last fields are only set for goods that are counted in a second unit. */
export interface MoveBillItem {
  sourceProductId?: Id;
  storageOutItemId?: Id;
  storageOutPlanItemId?: Id;
  convertRatio?: Amount;
  convertUnitId?: Id;
  convertUnitName?: string;
  convertUnitType?: string;
}

/** Goods of an installation project that should be moved, and where to. */
export interface MoveBill {
  moveBillNo?: string;
  storageOutPlanId?: Id;
  inputWarehouseTopId?: Id;
  inputWarehouseTopName?: string;
  inputMidWarehouseId?: Id;
  inputMidWarehouseName?: string;
  inputWarehouseId?: Id;
  inputWarehouseName?: string;
  outItemList?: MoveBillItem[];
}

/** What was moved for an installation project. */
export interface ProjectMove extends Omit<MoveBill, 'moveBillNo' | 'outItemList'> {
  itemDTOList: object[];
}
