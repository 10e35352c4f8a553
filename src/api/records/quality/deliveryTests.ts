import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery, Typed } from '@/api/endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { ItemReading, TestedItem } from './inspectionItems';

/** The unit of a product. Products in whole pieces have the type "Quantity_Unit". */
export interface CountedIn {
  unitType?: string;
  unitName?: string;
  baseUnitName?: string;
}

/** The goods were not handed to an inspector yet, wait for the inspector, or were inspected. */
export type DeliveryTestState = 'PENDING_TESTED' | 'TESTING' | 'TESTED';

/** Goods of a manufacture order that were submitted for inspection. */
export interface DeliveryTest
  extends Omit<CountedIn, 'unitType'>, Pick<ProductNames, 'brandName' | 'modelName' | 'gradeName' | 'colorName'> {
  id: Id;
  /** The code on the sample. */
  barcodeNum?: string;
  manufactureNo?: string;
  /** The number of the customer's order. */
  orderNo?: string;
  productId?: Id;
  productName?: string;
  batchNo?: string;
  /** The quantity that was submitted. `testNum` is the quantity that was inspected. */
  planNum?: Amount;
  testNum?: Amount;
  groupId?: Id;
  groupName?: string;
  status?: DeliveryTestState;
  productSimpleDTO?: CountedIn;
  /** The stored paths of the picture. */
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

/** The inspector who gets a sample. */
export interface Inspector {
  testStaffId?: Id;
  testStaffName?: string;
  testStaffNo?: string;
}

/** The results of an inspection. */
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
