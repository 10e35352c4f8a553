import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { DispatchRecord } from '../receiving/dispatch';
import type { MaterialFacts, MaterialSource } from './material';

/** What the goods of a plan are for: they are sold, processed, used, moved, installed, reworked, dismantled or returned. */
export type StockOutPlanType =
  | 'SALES_ORDER'
  | 'PRODUCTION_ORDER'
  | 'USE'
  | 'MOVE_STOCK'
  | 'PROJECT_INSTALLATION'
  | 'DEFECTIVE_REWORK'
  | 'DISMANTLING'
  | 'RETURN_GOODS';

/** The result for goods that were planned to leave. */
export type StockOutState = 'OUT_OF_STORAGE' | 'RETURNED' | 'CASE_CLOSED' | 'DEFUNCT';

/** A product that can replace a planned one, since when it is in stock, and the data of its packs. */
export interface Alternative extends ProductNames {
  sourceProductId?: Id;
  productId?: Id;
  productName?: string;
  inboundTime?: WrittenDate;
  storageIndefiniteInfoDTO?: { indefiniteId?: Id };
}

/** Asks for products that can replace those of a plan's line. */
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
  /** The code of the pack in which the goods left. */
  barcodeNum?: string;
  /** Counted goods are "Quantity_Unit": they leave in whole numbers. */
  unitType?: string;
  /** The name of a service. It replaces all other names. */
  maintainName?: string;
  serviceName?: string;

  /** The warehouse from which the goods were issued. */
  warehouseId?: Id;
  warehouseName?: string;
  batchNo?: string;
  batchSet?: string[];
  productSourceType?: string;
  productCode?: string;

  /** The type of the document for which the goods are issued. */
  sourceType?: string;
  sourceCompanyId?: Id;
  sourceFromNumber?: string;
  sourceRelationOrderId?: Id;
  sourceRelationOrderType?: string;
  sourceRelationOrderSn?: string;
  relationOrderSn?: string;

  planCount?: Amount;
  /** The quantities that still have to be issued, were issued, and were returned. */
  remainingStockOutCount?: Amount;
  outPlanCount?: Amount;
  untreadCount?: Amount;
  wasteCount?: Amount;
  /** The second unit, for goods that have one, and the quantities in it. */
  convertRatio?: Amount;
  convertUnitName?: string;
  convertUnitType?: string;
  convertPlanNum?: Amount;
  convertOutPlanCount?: Amount;
  convertUntreadCount?: Amount;
  /** Converts from the unit in which the goods were issued to the unit in which they are shown. */
  swapScale?: Amount;

  /** The products that can replace this one. They are looked up before the goods are issued. */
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
  /** `storageOutPlanItemList` or `storageOutItemList`, as installation projects name them. */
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
  /** Only for moved goods: the transfer, and the warehouse that they leave. */
  moveBillNo?: string;
  outStockId?: Id;
  outStockName?: string;

  customerId?: Id;
  customerName?: string;
  /** The customer's name for defective goods. */
  clientName?: string;
  companyInfo?: { companyName?: string; logoUrl?: string; phone?: string };
  createDate?: WrittenDate;
  updateDate?: WrittenDate;

  /** The type and the number of the document for which the goods are issued. `consignType` "CONSIGN" marks a consignment. */
  sourceType?: string;
  consignType?: string;
  sourceFromNumber?: string;
  /** The name for the record's number. `billNo` is the number itself. */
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
  /** The server has exchanged latitude and longitude. */
  receiverLatitude?: Amount;
  receiverLongitude?: Amount;
}

/** Asks for plans of one type. The other fields are search conditions. */
export interface StockOutPlanQuery {
  planType: StockOutPlanType;
  warehouseNature?: string;
  plateStatus?: string;
  /** Only for material for production: "PROJECT" asks for the material of projects. */
  sourceTypeProject?: string;
  /** Only for returned goods: see `ReturnSource` and `ReturnedStock`. */
  sourceType?: string;
  storageStock?: string;
  consignType?: string;
}

/** Asks for records of goods that have left. */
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
  /** Always empty: nobody is responsible for returned goods, and none of them are wasted. */
  personLiableId?: '';
  personLiableName?: '';
  wasteCount?: '';
  /** The product that replaces the planned one. */
  sourceProductId?: Id;
  indefiniteId?: Id;
}

/** Moves goods of a plan, with the names of the staff who do it. */
export interface StockMove {
  storageOutPlanId?: Id;
  storageOutId?: Id;
  planType?: string;
  /** The order from which returned goods come. */
  inputOutType?: string;
  sendStaffList: DispatchRecord[];
  storageOutItemList: MovedLine[];
}
