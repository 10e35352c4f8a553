import { math } from '@/core/unit/money';
import { stocks } from '../../world/stock';
import { describeStock, stockItem, stockTestOf, stockTests as tests } from '../../world/quality/stock';
import { testedItems } from '../../world/quality/testedItems';
import { warehouses } from '../../world/warehouses';
import { collection, isWithin, search } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

const byId = collection(tests, 'inventoryTestId');

/** The goods in a warehouse, one row for each batch. */
function goodsIn(warehouseId: unknown) {
  const held = stocks.filter(({ topId, stock }) => topId === String(warehouseId) && stock > 0);
  const stockId = ({ productId, batch }: (typeof stocks)[number]): string => `${productId}-${batch}`;
  return [...new Set(held.map(stockId))].map((id) => {
    const same = held.filter((each) => stockId(each) === id);
    const { productId, batch } = same[0]!;
    return { ...describeStock(productId, warehouseId), stockId: id, batchNo: batch, stock: math.add(...same.map(({ stock }) => stock)) };
  });
}

export const stockTests = {
  vodidiInspection: {
    getStoreNameAdd: ({ warehouseName, ...asked }) => page(search(warehouses, { warehouseName }), asked),
    getTestStockGoods: ({ warehouseId, productName, ...asked }) => page(search(goodsIn(warehouseId), { productName }), asked),
    getTestStockPage: ({ status, productName, ...asked }) => page(search(tests, { status, productName }).filter(isWithin(asked)), asked),
    getTestStockDetail: ({ inventoryTestId }) => byId.find(inventoryTestId),
    addTestStock: ({ warehouseId, stockId, testQuantity = 0, batchNo, judgment, itemList }, userName) => {
      const goods = goodsIn(warehouseId).find((each) => each.stockId === stockId) ?? refuse('该商品已无库存');
      if (!judgment || !itemList.length || !(testQuantity > 0) || testQuantity > goods.stock) refuse('检验结果不完整');
      const testedItemList = testedItems(itemList).map(stockItem);
      const found = { batchNo, testQuantity, judgment, testedItemList };
      tests.unshift(stockTestOf(userName, { ...describeStock(goods.sourceProductId, warehouseId), ...found }));
    },
    getTestStockJudge: byId.move('inventoryTestIds', ({ testedjudgmentenum }) => ({ status: 'JUDGED', testedjudgmentenum }), {
      status: 'TESTED',
    }),
  },
} satisfies Handlers;
