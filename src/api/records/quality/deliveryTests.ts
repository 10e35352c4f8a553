import type { Id, PageQuery } from '@/api/endpoint';
import type { ItemReading, TestedItem } from './inspectionItems';

type Text = string | null;

/** In what a product is counted: whole pieces are of the type "Quantity_Unit". */
export interface CountedIn {
  unitType?: Text;
  unitName?: Text;
  baseUnitName?: Text;
}

/** Handed to nobody yet, waiting for its inspector, or inspected. */
export type DeliveryTestState = 'PENDING_TESTED' | 'TESTING' | 'TESTED';

/** Goods of a manufacture order that were submitted for inspection. */
export interface DeliveryTest extends Omit<CountedIn, 'unitType'> {
  id: Id;
  /** Stands on the sample as a code. */
  barcodeNum?: Text;
  manufactureNo?: Text;
  /** Of the customer's order. */
  orderNo?: Text;
  productId?: Id;
  productName?: Text;
  batchNo?: Text;
  /** How much was submitted, and how much of it was inspected. */
  planNum?: Id | null;
  testNum?: Id | null;
  groupId?: Id | null;
  groupName?: Text;
  status?: DeliveryTestState;
  productSimpleDTO?: CountedIn | null;
  /** Stored paths of its picture. */
  productImg?: Text;
  pic?: Text;
  pic1?: Text;
  dimension?: Text;
  regularSizeValue?: Text;
  material?: Text;
  materialName?: Text;
  testStaffName?: Text;
  judgment?: Text;
  itemBOList?: TestedItem[] | null;
  createDate?: string | number;
}

export type DeliveryTestQuery = PageQuery<'current' | 'size'> & { status: DeliveryTestState; productId?: Id };

export interface DeliveryTestEntry {
  manufactureNo?: string;
  orderNo?: string;
  productId?: Id;
  productName?: string;
  batchNo: string;
  planNum: string;
  groupId?: Id | null;
  groupName?: Text;
}

/** To whom a sample is handed. */
export interface Inspector {
  testStaffId?: Id;
  testStaffName?: Text;
  testStaffNo?: Text;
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
  orderSn?: Text;
  productId?: Id;
  productName?: Text;
  scheduleQuantity?: Id | null;
}

export interface ManufactureOrder {
  manufactureSn?: Text;
  groupId?: Id | null;
  groupName?: Text;
  items?: ManufactureLine[] | null;
}
