import type { StockTest, StockTestItem, StockTestState } from '@/api/records/quality/stockTests';
import type { TestedItem } from '@/api/records/quality/inspectionItems';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { idsAfter, refuse } from '../record';
import { findWarehouse } from '../stock';
import { testedEarlier } from './testedItems';

export interface StoredStockTest extends StockTest {
  inventoryTestId: string;
  status: StockTestState;
}

const nextId = idsAfter(7700);

/** An item in an inspection of the stock, which has other field names for the readings. */
export const stockItem = ({ avgResult, purchaseTestedItemBOList, ...item }: TestedItem): StockTestItem => ({
  ...item,
  items: purchaseTestedItemBOList,
  ...(avgResult !== undefined && { average: avgResult }),
});

export function describeStock(productId: unknown, warehouseId: unknown) {
  const { productId: sourceProductId, productName, unitType, baseUnitName } = findGoods(productId) ?? refuse('商品不存在');
  const warehouseName = findWarehouse(warehouseId)?.warehouseName;
  return { sourceProductId, productName, unitType, unitName: baseUnitName, baseUnitName, warehouseId: String(warehouseId), warehouseName };
}

export function stockTestOf(createUser: string, entry: Partial<StoredStockTest>, date = new Date()): StoredStockTest {
  const inventoryTestId = nextId();
  return {
    inventoryTestId,
    testNo: billNumber('KJ', inventoryTestId, date),
    status: 'TESTED',
    createUser,
    createDate: dateTime(date),
    ...entry,
  };
}

const first = (productId: string, days: number, entry: Partial<StoredStockTest>): StoredStockTest =>
  stockTestOf(
    'lvsisi',
    {
      ...describeStock(productId, '8001'),
      batchNo: 'B1201',
      testQuantity: 3,
      judgment: 'QUALIFIED',
      testedItemList: testedEarlier(productId, 3).map(stockItem),
      ...entry,
    },
    daysAgo(days, '16:05'),
  );

export const stockTests: StoredStockTest[] = [
  first('7001', 1, {}),
  first('7003', 2, { judgment: 'WASTE', testQuantity: 2.5 }),
  // The platform leaves out empty fields, and the author has left the company.
  first('7004', 3, { batchNo: undefined, testedItemList: undefined, testQuantity: undefined, createUser: 'gone' }),
  first('7002', 20, { status: 'JUDGED', testedjudgmentenum: 'QUALIFIED' }),
  first('7207', 30, { status: 'JUDGED', judgment: 'WASTE', testedjudgmentenum: 'WASTE' }),
];
