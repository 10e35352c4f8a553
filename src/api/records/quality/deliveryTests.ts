import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery, Typed } from '@/api/endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { ItemReading, TestedItem } from './inspectionItems';

/** In what a product is counted: whole pieces are of the type "Quantity_Unit". */
export interface CountedIn {
  unitType?: string;
  unitName?: string;
  baseUnitName?: string;
}

/** Handed to nobody yet, waiting for its inspector, or inspected. */
export type DeliveryTestState = 'PENDING_TESTED' | 'TESTING' | 'TESTED';

/** Goods of a manufacture order that were submitted for inspection. */
export interface DeliveryTest
  extends Omit<CountedIn, 'unitType'>, Pick<ProductNames, 'brandName' | 'modelName' | 'gradeName' | 'colorName'> {
  id: Id;
  /** Stands on the sample as a code. */
  barcodeNum?: string;
  manufactureNo?: string;
  /** Of the customer's order. */
  orderNo?: string;
  productId?: Id;
  productName?: string;
  batchNo?: string;
  /** How much was submitted, and how much of it was inspected. */
  planNum?: Amount;
  testNum?: Amount;
  groupId?: Id;
  groupName?: string;
  status?: DeliveryTestState;
  productSimpleDTO?: CountedIn;
  /** Stored paths of its picture. */
  productImg?: string;
  pic?: string;
  pic1?: string;
  dimension?: string;
  regularSizeValue?: string;
  material?: string;
  materialName?: string;
  testStaffName?: string;
  judgment?: string;
  itemBOList?: TestedItem[];
  createDate?: WrittenDate;
}

export type DeliveryTestQuery = PageQuery<'current' | 'size'> & { status: DeliveryTestState; productId?: Id };

export interface DeliveryTestEntry {
  manufactureNo?: string;
  orderNo?: string;
  productId?: Id;
  productName?: string;
  batchNo: string;
  planNum: Typed;
  groupId?: Id;
  groupName?: string;
}

/** To whom a sample is handed. */
export interface Inspector {
  testStaffId?: Id;
  testStaffName?: string;
  testStaffNo?: string;
}

/** What was found. */
export interface DeliveryTestResults {
  id: Id;
  testNum?: number;
  batchNo?: string;
  judgment: string;
  itemList: ItemReading[];
}

/** A line of a manufacture order: a product for one customer's order. */
export interface ManufactureLine extends CountedIn {
  orderSn?: string;
  productId?: Id;
  productName?: string;
  scheduleQuantity?: Amount;
}

export interface ManufactureOrder {
  manufactureSn?: string;
  groupId?: Id;
  groupName?: string;
  items?: ManufactureLine[];
}
