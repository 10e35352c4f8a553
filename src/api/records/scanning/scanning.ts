import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { DispatchRecord } from '../receiving/dispatch';

type Text = string | null;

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
  unitName?: Text;
  pageUnitName?: Text;
}

/** Where goods lie: the warehouse, its area, and the location. */
export interface ScannedPlace {
  warehouseTopId?: Id;
  warehouseTopName?: Text;
  midWarehouseId?: Id | null;
  midWarehouseName?: Text;
  warehouseId?: Id;
  warehouseName?: Text;
}

/** Goods that a code stands for. `num` is how many of them bear it. */
export interface ScannedGoods extends ProductNames, ScannedPlace {
  num?: Amount;
  /** Further codes that they bear. */
  codeList?: string[] | null;
  productId?: Id;
  sourceProductId?: Id;
  productName?: Text;
  productImg?: Text;
  goodsId?: Id;
  classId?: Id;
  bomId?: Id;
  batchNo?: Text;
  /** The pack, and the unit in it that it is counted by. */
  specification?: Text;
  oldUnitName?: Text;
  /** So many packs, and what they are called. */
  pageNum?: Amount;
  packingName?: Text;
  diameterRangeStr?: Text;
  lengthRangeStr?: Text;
  /** The stock-ins with which they came. */
  inboundSnList?: string[];
  /** The document that they are for: what it is called, its number, and whose it is. */
  sourceFromName?: Text;
  sourceFromSN?: Text;
  sourceFromNumber?: Text;
  sourceBillName?: Text;
  sourceRelationOrderSn?: Text;
  customerName?: Text;
  departmentName?: Text;
}

/** What a look-up tells of a code: its document, and the goods. */
export interface ScanAnswer<Goods = ScannedGoods> {
  codeType?: CodeType;
  /** The document of the goods, what such documents are called, and whose it is. */
  documentCode?: Text;
  documentCodeName?: Text;
  sponsor?: Text;
  bo?: Goods | Goods[] | null;
}

/** A document that can be worked on by scanning. */
export interface ScanDocument {
  sn?: Text;
  sponsor?: Text;
}

/** Goods that are to leave for a plan's line. */
export interface GoodsToIssue extends ScannedGoods {
  storageOutPlanItemId?: Id;
  storageOutPlanId?: Id;
  stockPlanId?: Id;
  stockPlanProductId?: Id;
  placeId?: Id;
  sourceRelationOrderType?: Text;
  /** How their code was read: see `Scan`. */
  oldBarcodeNum?: string;
  singleStorageOutState?: boolean;
}

/** Goods that are to come with a plan's line. */
export interface GoodsToReceive extends ScannedGoods, Pick<ContainerItem, 'orderSn' | 'manufactureSn'> {
  storageInputItemId?: Id;
  /** The same line, as its plan calls it. */
  warehousingPlanItemId?: Id;
  productInspectionItemId?: Id;
  gradeProductId?: Id | null;
  planQuantity?: Amount;
  alreadyStorageQuantity?: Amount;
  /** What is still to come of its plan's line. */
  noInboundQuantity?: Amount;
  subjectId?: Id;
  sourceCompanyId?: Id;
  sourceRelationOrderType?: string;
  bindingStock?: boolean;
  /** Finished goods can be counted in a second unit, too. Somebody enters how many of it came. */
  convertProportion?: Amount;
  convertUnitName?: Text;
  convertQuantity?: string;
  /** Names the line where goods with serial codes are planned. */
  itemId?: Id | null;
  /** How many packs bear the code. */
  pageNum?: Amount;
  packingName?: Text;
}

/** Goods that were collected in a container: for which orders, and how many. */
export interface ContainerItem {
  productId?: Id;
  productName?: Text;
  unitName?: Text;
  orderSn?: Text;
  manufactureSn?: Text;
  collectQuantity?: Amount;
  /** How many of them are reported now. */
  quantity?: number;
}

/** A container in which finished goods go round. `collectSn` is its code. */
export interface Container {
  containerProductId?: Id;
  containerProductName?: Text;
  collectSn?: Text;
  containerBarcodeItemBoList?: ContainerItem[] | null;
}

/** What a code means to those who receive goods. A container's code answers with the container. */
export interface StockInScan<Goods = GoodsToReceive & Container> extends ScanAnswer<Goods> {
  warehousingPlanId?: Id;
  inputType?: Text;
  /** The lines of a document. */
  productBoList?: GoodsToReceive[] | null;
  /** The warehouse for which the document's goods are meant. */
  warehouseTopId?: Id | null;
  warehouseTopName?: Text;
}

/** Asks whether a container still holds what is reported of it. */
export interface ContainerCheck extends Pick<ContainerItem, 'orderSn' | 'manufactureSn' | 'productId' | 'quantity'> {
  collectSn?: Text;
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
  sourceRelationOrderType?: Text;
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
  convertUnitName?: Text;
  convertUnitType?: string;
}

/** Goods of an installation project that are to move, and where to. */
export interface MoveBill {
  moveBillNo?: Text;
  storageOutPlanId?: Id;
  inputWarehouseTopId?: Id | null;
  inputWarehouseTopName?: Text;
  inputMidWarehouseId?: Id | null;
  inputMidWarehouseName?: Text;
  inputWarehouseId?: Id | null;
  inputWarehouseName?: Text;
  outItemList?: MoveBillItem[] | null;
}

/** What has moved for one. */
export interface ProjectMove extends Omit<MoveBill, 'moveBillNo' | 'outItemList'> {
  itemDTOList: object[];
}
