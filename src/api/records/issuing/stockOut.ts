import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { DispatchRecord } from '../receiving/dispatch';
import type { MaterialFacts, MaterialSource } from './material';

/** Whose goods a plan takes out: sold, made from, used, moved, installed, defective, to be dismantled or returned. */
export type StockOutPlanType =
  | 'SALES_ORDER'
  | 'PRODUCTION_ORDER'
  | 'USE'
  | 'MOVE_STOCK'
  | 'PROJECT_INSTALLATION'
  | 'DEFECTIVE_REWORK'
  | 'DISMANTLING'
  | 'RETURN_GOODS';

/** What has become of goods that were to leave. */
export type StockOutState = 'OUT_OF_STORAGE' | 'RETURNED' | 'CASE_CLOSED' | 'DEFUNCT';

/** A product that can leave in place of a planned one, since when it is in stock, and what tells its packs apart. */
export interface Alternative extends ProductNames {
  sourceProductId?: Id;
  productId?: Id;
  productName?: string;
  inboundTime?: WrittenDate;
  storageIndefiniteInfoDTO?: { indefiniteId?: Id };
}

/** A plan's line, as its alternatives are asked for. */
export interface AlternativeQuery {
  sourceProductIds?: Id;
  storageOutPlanItemId?: Id;
  serviceName?: string;
}

/** A line of a stock-out plan, or of what was issued of one. */
export interface StockOutItem extends Alternative, MaterialFacts {
  storageOutPlanItemId?: Id;
  storageOutItemId?: Id;
  goodsId?: Id;
  gradeProductId?: Id;
  productImg?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  packageName?: string;
  packageQuantity?: Amount;
  /** The code of the pack in which they left. */
  barcodeNum?: string;
  /** Counted goods are "Quantity_Unit": they leave in whole numbers. */
  unitType?: string;
  /** In place of all other names: what a service is called. */
  maintainName?: string;
  serviceName?: string;

  /** Where the goods were issued from. */
  warehouseId?: Id;
  warehouseName?: string;
  batchNo?: string;
  batchSet?: string[];
  productSourceType?: string;
  productCode?: string;

  /** The document that the goods go out for. */
  sourceType?: string;
  sourceCompanyId?: Id;
  sourceFromNumber?: string;
  sourceRelationOrderId?: Id;
  sourceRelationOrderType?: string;
  sourceRelationOrderSn?: string;
  relationOrderSn?: string;

  planCount?: Amount;
  /** What is still to be issued, what was, and what came back of it. */
  remainingStockOutCount?: Amount;
  outPlanCount?: Amount;
  untreadCount?: Amount;
  wasteCount?: Amount;
  /** The same in the second unit of goods that have one. */
  convertRatio?: Amount;
  convertUnitName?: string;
  convertUnitType?: string;
  convertPlanNum?: Amount;
  convertOutPlanCount?: Amount;
  convertUntreadCount?: Amount;
  /** From the unit in which the goods were issued to the one in which they are shown. */
  swapScale?: Amount;

  /** What may leave in its place, looked up before it is issued. */
  classGoods?: Alternative[];
}

/** A plan to take goods out of the warehouses, or a record of what was issued, returned or closed of one. */
export interface StockOutDocument extends MaterialSource {
  storageOutPlanId?: Id;
  storageOutId?: Id;
  planType?: StockOutPlanType;
  outType?: StockOutState;
  storageOutPlanItemList?: StockOutItem[];
  storageOutItemList?: StockOutItem[];
  /** Either of these, as installation projects call it. */
  outItemList?: StockOutItem[];
  sendStaffList?: DispatchRecord[];

  /** Who has asked for the goods, and for which shift. */
  staffName?: string;
  departmentName?: string;
  shiftTime?: string;
  shiftTimeStartDate?: WrittenDate;
  shiftTimeStartTime?: string;
  shiftTimeEndDate?: WrittenDate;
  shiftTimeEndTime?: string;
  /** Of goods that are moved: the transfer, and the warehouse that they leave. */
  moveBillNo?: string;
  outStockId?: Id;
  outStockName?: string;

  customerId?: Id;
  customerName?: string;
  /** The same, of defective goods. */
  clientName?: string;
  companyInfo?: { companyName?: string; logoUrl?: string; phone?: string };
  createDate?: WrittenDate;
  updateDate?: WrittenDate;

  /** The document that the goods go out for: its kind, and its number. "CONSIGN" marks a consignment. */
  sourceType?: string;
  consignType?: string;
  sourceFromNumber?: string;
  /** The record's own number, and what that is called. */
  billName?: string;
  billNo?: string;
  billType?: string;
  /** "STOP" once the plan is closed. */
  sendStatus?: string;

  logisticsCompanyType?: string;
  plateStatus?: string;
  plateNumber?: string;
  driverName?: string;
  driverTel?: string;
  senderName?: string;
  senderTel?: string;
  senderAddress?: string;
  receiverName?: string;
  receiverTel?: string;
  receiverAddress?: string;
  /** The server has these two exchanged. */
  receiverLatitude?: Amount;
  receiverLongitude?: Amount;
}

/** Which plans are meant; the rest are conditions of a search. */
export interface StockOutPlanQuery {
  planType: StockOutPlanType;
  warehouseNature?: string;
  plateStatus?: string;
  /** Of material for production: "PROJECT" for that of projects. */
  sourceTypeProject?: string;
  /** Of returned goods: see `ReturnedStock`. */
  sourceType?: string;
  storageStock?: string;
  consignType?: string;
}

/** Which records are meant. */
export interface StockOutQuery {
  planType?: StockOutPlanType;
  warehouseNature?: string;
  sourceTypeProject?: string;
  outType: StockOutState;
  sourceType?: string;
  storageStock?: string;
  /** Only what was issued by scanning. */
  execWay?: 'SCAN' | 'SERIAL_CODE_STORAGE';
}

/** Goods that leave a location, or come back to it, as the server takes them. */
export interface MovedLine {
  storageOutPlanItemId?: Id;
  storageOutItemId?: Id;
  stockOutProductDetailId?: Id;
  warehouseId?: Id;
  placeId?: Id;
  warehouseName?: string;
  batchNo?: string;
  /** How much leaves, or comes back. */
  outPlanCount?: number;
  outQuantity?: number;
  custodianId?: Id;
  custodianName?: string;
  sourceType?: string;
  /** Nobody answers for returned goods, and none of them is wasted. */
  personLiableId?: '';
  personLiableName?: '';
  wasteCount?: '';
  /** The product that leaves in place of the planned one. */
  sourceProductId?: Id;
  indefiniteId?: Id;
}

/** Who moves which goods of a plan. */
export interface StockMove {
  storageOutPlanId?: Id;
  storageOutId?: Id;
  planType?: string;
  /** The order from which returned goods come. */
  inputOutType?: string;
  sendStaffList: DispatchRecord[];
  storageOutItemList: MovedLine[];
}
