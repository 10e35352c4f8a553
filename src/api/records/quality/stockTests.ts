import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery } from '@/api/endpoint';
import type { CountedIn } from './deliveryTests';
import type { ItemReading, TestedItem } from './inspectionItems';

export interface TestedStore {
  warehouseId?: Id;
  warehouseName?: string;
}

/** Goods of one batch in a store, and their quantity. */
export interface StockToTest extends CountedIn {
  stockId?: Id;
  /** The id of the product whose standard is used for the inspection. */
  sourceProductId?: Id;
  productName?: string;
  batchNo?: string;
  stock?: Amount;
}

/** An item with its readings, as inspections of stock name them. */
export interface StockTestItem extends Pick<TestedItem, 'project' | 'target' | 'targetType' | 'sizeType'> {
  average?: Amount;
  items?: { result?: string }[];
}

/** The inspector's judgment is there from the start, the judgment about the goods comes later. */
export type StockTestState = 'TESTED' | 'JUDGED';

export interface StockTest extends TestedStore, Omit<StockToTest, 'stockId' | 'stock'> {
  inventoryTestId: Id;
  testNo?: string;
  status?: StockTestState;
  testQuantity?: Amount;
  judgment?: string;
  testedjudgmentenum?: string;
  testedItemList?: StockTestItem[];
  createDate?: WrittenDate;
  /** The author's login name. */
  createUser?: string;
}

export type StockTestQuery = PageQuery<'current' | 'size'> & {
  status: StockTestState;
  productName?: string;
  startTime?: string;
  endTime?: string;
};

/** The stock that was inspected, and the results. */
export interface StockTestEntry extends Pick<TestedStore, 'warehouseId'>, Pick<StockToTest, 'stockId' | 'sourceProductId'> {
  testQuantity?: number;
  batchNo?: string;
  judgment: string;
  itemList: ItemReading[];
}
