import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { DispatchRecord } from '../receiving/dispatch';

/** What a code is printed on. */
export type CodeType = 'DOCUMENT' | 'PRODUCT' | 'PACK' | 'CONTAINER_CODE';

/** A code as it is looked up. `scanNo` holds the scans of one job together. */
export interface Scan {
  barcodeNum: string;
  businessType?: string;
  scanFlag?: boolean;
  scanNo?: string;
  /** The document that is worked on. */
  sourceSn?: string;
  /** Of a serial code: what stood on the label, and whether one unit is meant instead of its whole pack. */
  oldBarcodeNum?: string;
  singleStorageOutState?: boolean;
}

/** A code as the server keeps it, and the units in which its goods can leave. */
export interface SerialCode {
  barCodeNum?: string;
  unitName?: string;
  pageUnitName?: string;
}

/** Where goods lie: the warehouse, its area, and the location. */
export interface ScannedPlace {
  warehouseTopId?: Id;
  warehouseTopName?: string;
  midWarehouseId?: Id;
  midWarehouseName?: string;
  warehouseId?: Id;
  warehouseName?: string;
}

/** Goods that a code stands for. `num` is how many of them bear it. */
export interface ScannedGoods extends ProductNames, ScannedPlace {
  num?: Amount;
  /** Further codes that they bear. */
  codeList?: string[];
  /** What stood on their label: see `Scan`. */
  oldBarcodeNum?: string;
  productId?: Id;
  sourceProductId?: Id;
  productName?: string;
  productImg?: string;
  goodsId?: Id;
  classId?: Id;
  bomId?: Id;
  batchNo?: string;
  /** The pack, and the unit in it that it is counted by. */
  specification?: string;
  oldUnitName?: string;
  /** So many packs, and what they are called. */
  pageNum?: Amount;
  packingName?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  /** The stock-ins with which they came. */
  inboundSnList?: string[];
  /** The document that they are for: what it is called, its number, and whose it is. */
  sourceFromName?: string;
  sourceFromSN?: string;
  sourceFromNumber?: string;
  sourceBillName?: string;
  sourceRelationOrderSn?: string;
  customerName?: string;
  departmentName?: string;
}

/** What a look-up tells of a code: its document, and the goods. */
export interface ScanAnswer<Goods = ScannedGoods> {
  codeType?: CodeType;
  /** The document of the goods, what such documents are called, and whose it is. */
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

/** Goods that are to leave for a plan's line. */
export interface GoodsToIssue extends ScannedGoods {
  storageOutPlanItemId?: Id;
  storageOutPlanId?: Id;
  stockPlanId?: Id;
  stockPlanProductId?: Id;
  placeId?: Id;
  sourceRelationOrderType?: string;
  /** Whether one unit of their pack is meant: see `Scan`. */
  singleStorageOutState?: boolean;
}

/** Goods that are to come with a plan's line. */
export interface GoodsToReceive extends ScannedGoods, Pick<ContainerItem, 'orderSn' | 'manufactureSn'> {
  storageInputItemId?: Id;
  /** The same line, as its plan calls it. */
  warehousingPlanItemId?: Id;
  productInspectionItemId?: Id;
  gradeProductId?: Id;
  planQuantity?: Amount;
  alreadyStorageQuantity?: Amount;
  /** Whether they are counted or measured. */
  unitType?: string;
  /** What is still to come of its plan's line. */
  noInboundQuantity?: Amount;
  subjectId?: Id;
  sourceCompanyId?: Id;
  sourceRelationOrderType?: string;
  bindingStock?: boolean;
  /** Finished goods can be counted in a second unit, too. Somebody enters how many of it came. */
  convertProportion?: Amount;
  convertUnitName?: string;
  convertQuantity?: string;
  /** Of how many pieces that was said. */
  convertedOf?: number;
  /** Names the line where goods with serial codes are planned. */
  itemId?: Id;
  /** How many packs bear the code. */
  pageNum?: Amount;
  packingName?: string;
}

/** Goods that were collected in a container: for which orders, and how many. */
export interface ContainerItem {
  productId?: Id;
  productName?: string;
  unitName?: string;
  orderSn?: string;
  manufactureSn?: string;
  collectQuantity?: Amount;
  /** How many of them are reported now. */
  quantity?: number;
}

/** A container in which finished goods go round. `collectSn` is its code. */
export interface Container {
  containerProductId?: Id;
  containerProductName?: string;
  collectSn?: string;
  containerBarcodeItemBoList?: ContainerItem[];
}

/** What a code means to those who receive goods. A container's code answers with the container. */
export interface StockInScan<Goods = GoodsToReceive & Container> extends ScanAnswer<Goods> {
  warehousingPlanId?: Id;
  inputType?: string;
  /** The lines of a document. */
  productBoList?: GoodsToReceive[];
  /** The warehouse for which the document's goods are meant. */
  warehouseTopId?: Id;
  warehouseTopName?: string;
}

/** Asks whether a container still holds what is reported of it. */
export interface ContainerCheck extends Pick<ContainerItem, 'orderSn' | 'manufactureSn' | 'productId' | 'quantity'> {
  collectSn?: string;
  submitState: false;
}

/** Names the line with which goods are to come. */
export interface PlanLineQuery {
  billNo: string;
  orderBillNo: string;
  productId: Id;
  itemId: Id;
  cid: Id;
}

/** Those who have moved the goods, as submissions name them. */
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

/** Goods as the stock is asked whether they may leave. */
export interface StockConditionQuery {
  storageOutPlanId?: Id;
  planType?: string;
  storageOutItemList: object[];
}

/** Whether goods may leave: "SUCCESS", "APPOINT_CUSTOMER_STOCK" when they are kept for others, or a warning. */
export interface StockCondition {
  warehouseStockMessageEnum?: string;
  message?: string;
}

/** A pallet can leave whole, or the one box whose code was read. */
export interface PalletChoice {
  choiceFlag?: boolean;
  /** Of the whole pallet, and of the box. */
  currBarcodeNum?: string;
  sourceBarcodeNum?: string;
}

/** A line of a move bill. What is counted in a second unit says how. */
export interface MoveBillItem {
  sourceProductId?: Id;
  storageOutItemId?: Id;
  storageOutPlanItemId?: Id;
  convertRatio?: Amount;
  convertUnitId?: Id;
  convertUnitName?: string;
  convertUnitType?: string;
}

/** Goods of an installation project that are to move, and where to. */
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

/** What has moved for one. */
export interface ProjectMove extends Omit<MoveBill, 'moveBillNo' | 'outItemList'> {
  itemDTOList: object[];
}
