import type { PlanQuantity, StockInDocument, StockInItem } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Choice } from '@/components/picker/choice';
import type { Kind } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { byProductPlacing } from '@/screens/vodidi/receiving/byProduct/byProductPlacing';
import { byProduct } from '@/screens/vodidi/receiving/byProduct/byProduct';
import { gradedItems, openOfItem, piecesFault, receivedQuantities, toReceive } from '@/screens/vodidi/receiving/production/openQuantities';
import { loadMaterials, loadPlaces, stockLeft } from '@/stock/picking/automaticStock';
import { inUse, replaceBy, toMaterial, usedProductId } from '@/stock/picking/materials';
import { placeForm } from '@/screens/vodidi/receiving/production/placeForm';
import { batchesOf, productionPlacing } from '@/screens/vodidi/receiving/production/productionPlacing';
import { toPlacedGoods } from '@/stock/placing/placing';
import { production } from '@/screens/vodidi/receiving/production/production';

const rel = { check: false, rel: '' };
const inList = { isDetail: false } as Page;

const tiles: StockInItem = {
  warehousingPlanSn: 'ZL1',
  sourceRelationOrderSn: 'XS1',
  productId: '7',
  planQuantity: 100,
  pendingQuantity: 10,
  qualifiedQuantity: 30,
  defectiveQuantity: 2,
  scrapQuantity: 0.5,
  noInboundQuantity: 68,
};
const plan: PlanQuantity = {
  inboundPlanQuantity: 100,
  inboundQuantity: 32,
  qualifiedPlanQuantity: 90,
  qualifiedQuantity: 30,
  wasterPlanQuantity: 5,
  wasterQuantity: 6,
  storageInSetGradList: [{ gradeProductId: '71', qualifiedPlanQuantity: 40, qualifiedQuantity: 28 }],
};
const rolls = {
  convertPlanNum: 10,
  convertInboundQuantity: 3,
  convertPendingQuantity: 1,
  convertNoInboundQuantity: 6,
  convertUnitName: '卷',
};
/** 10 boxes of 12, of which 3 have come. */
const pieces = { planQuantity: 10, convertPlanNum: 120, convertNoInboundQuantity: 84, convertUnitName: '片' };

describe('how much of a line may be received', () => {
  test.each<[string, StockInItem, PlanQuantity, object]>([
    ['what is planned and has not come', {}, plan, { totleNumber: 68, planNumber: 60, waste: 0, storageAmount: 60 }],
    ['no more than was not received', { noInboundQuantity: 20 }, plan, { planNumber: 60, storageAmount: 20 }],
    ['what its grade has left', { gradeProductId: '71' }, plan, { planNumber: 12, storageAmount: 12 }],
    ['nothing of a grade that the plan lacks', { gradeProductId: '72' }, plan, { planNumber: 0, storageAmount: 0 }],
    ['nothing of any grade once all has come', { gradeProductId: '71' }, { ...plan, inboundQuantity: 100 }, { storageAmount: 0 }],
    ['in the unit that it is counted in', rolls, plan, { storageAmount: 6 }],
    ['the same if its plan counts in that unit, too', rolls, { qualifiedPlanQuantity: 9, qualifiedQuantity: 3 }, { storageAmount: 6 }],
    ['all of it in a smaller unit', pieces, { qualifiedPlanQuantity: 10, qualifiedQuantity: 3 }, { storageAmount: 84 }],
    ['no more than is planned in a smaller unit', pieces, { qualifiedPlanQuantity: 5, qualifiedQuantity: 3 }, { storageAmount: 24 }],
    ['nothing when too much has come', {}, { ...plan, qualifiedQuantity: 95 }, { planNumber: 0, storageAmount: 0 }],
  ])('%s', (_rule, change, quantities, expected) => {
    expect(openOfItem({ ...tiles, ...change }, { 'ZL1&&XS1&&7': quantities })).toMatchObject(expected);
  });

  test.each<[string, StockInItem, boolean, number]>([
    ['what its plan has left', {}, false, 57.5],
    ['in its second unit', rolls, false, 6],
    ['what an inspector found to be good', { stockTypeMean: '合格品' }, true, 30],
    ['what an inspector found to be bad', { stockTypeMean: '其他' }, true, 2],
  ])('without a record of it: %s', (_rule, change, isInspected, expected) => {
    expect(toReceive({ ...tiles, ...change }, {}, isInspected).noInboundQuantity).toBe(expected);
  });

  test('goods that were sorted out may come in once all good ones have', () => {
    const quantities = { inboundPlanQuantity: 453, inboundQuantity: 450, qualifiedPlanQuantity: 450, qualifiedQuantity: 450 };
    const open = (stockTypeMean: string) =>
      toReceive({ ...tiles, stockTypeMean, defectiveQuantity: 4 }, { 'ZL1&&XS1&&7': quantities }, true).noInboundQuantity;
    expect(['合格品', '次品', '其他'].map(open)).toEqual([0, 3, 3]);
  });

  test('what was entered in the second unit is sent in the first', () => {
    const received = toReceive({ ...tiles, ...rolls }, {}, false);
    expect(receivedQuantities(received, 3)).toMatchObject({ qualifiedQuantity: 30, convertInboundQuantity: 3 });
    // Rolls with a length that doesn't divide evenly.
    expect(receivedQuantities(toReceive({ ...tiles, ...rolls, convertPlanNum: 14 }, {}, false), 3)).toMatchObject({
      qualifiedQuantity: 21.4286,
    });
    expect(receivedQuantities({ ...tiles, stockTypeMean: '废品' }, 3)).toMatchObject({ qualifiedQuantity: 0, scrapQuantity: 3 });
  });

  describe('of goods in packs of three', () => {
    const packs = { convertPlanNum: 100, convertInboundQuantity: 66.6667, convertUnitName: '箱' };
    const line = { planQuantity: 300, qualifiedQuantity: 200, unitType: 'Quantity_Unit', unitName: '片', ...packs };
    const found = { ...line, planQuantity: undefined, stockTypeMean: '合格品', qualifiedQuantity: 100, convertInboundQuantity: 33.3333 };

    test.each<[string, StockInItem, boolean]>([
      ['what its plan has left', line, false],
      ['what an inspector found, who does not say what was planned', found, true],
    ])('whole pieces come in, and all of them with the last pack: %s', (_rule, item, isInspected) => {
      const open = toReceive(item, {}, isInspected);
      expect(open).toMatchObject({ noInboundQuantity: 33.3333, unitName: '箱' });
      const piecesOf = (places: number[]) =>
        places.map((packs, index) =>
          receivedQuantities(
            open,
            packs,
            places.slice(0, index).reduce((sum, each) => sum + each, 0),
          ),
        );
      expect(piecesOf([33.3333])).toMatchObject([{ qualifiedQuantity: 100 }]);
      expect(piecesOf([20, 13.3333])).toMatchObject([{ qualifiedQuantity: 60 }, { qualifiedQuantity: 40 }]);
      expect([0.5, 0.3333, 13.3333, 33.3333].map((packs) => piecesFault(open, packs))).toEqual([
        '0.5箱合1.5片，请按整片填写',
        undefined,
        undefined,
        undefined,
      ]);
    });

    test('a box of 12 comes in with all its pieces, if those are the second unit', () => {
      const boxes = { planQuantity: 10, convertPlanNum: 120, convertUnitName: '片', unitName: '箱', unitType: 'Quantity_Unit' };
      expect([12, 13, 119, 120].map((entered) => piecesFault(toReceive(boxes, {}, false), entered))).toEqual([
        undefined,
        '13片合1.0833箱，请按整箱填写',
        '119片合9.9167箱，请按整箱填写',
        undefined,
      ]);
    });

    test('their materials are counted by the piece', async () => {
      const search = jest.spyOn(vodidiStorage, 'automaticListSearch').mockResolvedValue([]);
      await productionPlacing.usedUp!(toPlacedGoods(toReceive(line, {}, false)), 33.3333, rel);
      expect(search.mock.calls[0]?.[0]?.items).toMatchObject([{ inNumber: 100, noInboundQuantity: 100, unitName: '片' }]);
    });
  });
});

test('a line stands once for each of its grades, and not at all without any', () => {
  const items = [{ storageInputPlanItemId: '1', productName: '瓷砖' }, { storageInputPlanItemId: '2' }];
  const grades = [{ gradeProductId: '71' }, { gradeProductId: '72', productName: '瓷砖 二级' }];
  expect(gradedItems(items, { 1: grades })).toEqual([
    { storageInputPlanItemId: '1', productName: '瓷砖', gradeProductId: '71' },
    { storageInputPlanItemId: '1', productName: '瓷砖 二级', gradeProductId: '72' },
  ]);
  expect(gradedItems(items, {})).toBe(items);
});

describe('areas and locations', () => {
  const place = (label: string, children: Choice[] = []): Choice => ({ label, value: label, children });
  const single = place('A', [place('A1')]);
  const double = place('B', [place('B1'), place('B2')]);
  const bare = place('C');

  test.each<[string, Choice[], string | undefined, string[] | undefined]>([
    ['the only area and its only location are filled in', [single], 'A', ['A', 'A1']],
    ['of several locations the user chooses one', [double], 'B', undefined],
    ['of several areas the user chooses one', [single, double], undefined, undefined],
    ['an area without locations takes the goods itself', [bare], 'C', ['C']],
  ])('%s', (_rule, areas, area, path) => {
    const values = placeForm(areas).start;
    expect(values['reservoirArea']?.label).toBe(area);
    expect(values['location']?.value.map(({ label }: Choice) => label)).toEqual(path);
  });

  test('another area offers its own locations', () => {
    const { fields, fillIn } = placeForm([single, double]);
    const isOpen = (reservoirArea?: Choice): unknown[] => fields({ reservoirArea }).map(({ disabled }) => !disabled);
    expect(isOpen()).toEqual([true, false]);
    expect(fillIn('reservoirArea', { reservoirArea: single }).location?.label).toBe('A1');
    expect(fillIn('reservoirArea', { reservoirArea: double })).toEqual({ location: undefined });
    expect(isOpen(double)).toEqual([true, true]);
  });
});

test('batches are those of the product, without empty numbers', () => {
  const answer = [
    { productId: '7', batchNoList: ['M1', '', null, 'M2'] },
    { productId: '8', batchNoList: ['M3'] },
  ];
  expect(batchesOf(answer, '7').map(({ value }) => value)).toEqual(['M1', 'M2']);
  expect(batchesOf(answer, undefined)).toEqual([]);
  expect(batchesOf(answer, '9')).toEqual([]);
});

describe('materials', () => {
  const found = { productId: '1', planCount: 40, createDate: '2026-03-02' };
  const material = toMaterial(found, [
    { productId: '2', productName: '新料', inboundTime: '2026-03-09' },
    { productId: '1', inboundTime: '2026-03-20' },
    { productId: '3', inboundTime: '2026-02-01' },
  ]);

  test('stand once among their substitutes, the newest first', () => {
    expect(material.classGoods?.map(({ productId }) => productId)).toEqual(['2', '1', '3']);
    expect(material.selectedIndex).toBe(1);
  });

  test('have no substitutes while these cannot be read', async () => {
    jest.spyOn(vodidiStorage, 'automaticListSearch').mockResolvedValue([found]);
    jest.spyOn(vodidiStorage, 'selectClassifyItemByProductIds').mockRejectedValue('网络不给力');
    expect(await loadMaterials([{ inNumber: 1 }], rel)).toEqual([toMaterial(found)]);
  });

  test('can be replaced, which discards where they come from', () => {
    const assignment = { warehouseName: '立体仓', planCount: 40 };
    const replaced = replaceBy({ ...material, dataList: [assignment] }, 0);
    expect(usedProductId(replaced)).toBe('2');
    expect(inUse(replaced)).toMatchObject({ productName: '新料', planCount: 40, basicProductId: '1', dataList: [] });
  });

  test('are taken from what a place has left', () => {
    const taken = [{ warehouseName: '立体仓', placeId: '5', planCount: 30 }];
    const stock = { value: '5', stock: 100, stockSwapStockUnitResult: 4 };
    expect(stockLeft(material, stock, taken)).toBe(70);
    expect(stockLeft({ ...material, convertRatio: 25 }, stock, [])).toBe(4);
  });

  test.each([
    ['the only warehouse is chosen', [{ warehouseId: 'W' }], ['W']],
    ['unless it has locations', [{ warehouseId: 'W', children: [{ warehouseId: 'W1' }] }], []],
    ['or there is another', [{ warehouseId: 'W' }, { warehouseId: 'V' }], []],
  ])('%s', async (_rule, warehouses, chosen) => {
    jest.spyOn(vodidiStorage, 'selectAutomaticStockMap').mockResolvedValue({ 1: warehouses });
    expect((await loadPlaces(material, undefined, rel)).only.map(({ value }) => value)).toEqual(chosen);
  });
});

test.each([
  [true, ['一般']],
  [false, ['一般', '自选']],
])('by-products that are bound to a sales order (%s) are kept apart', async (bindingStock, offered) => {
  const childrenWarehouse = [{ warehouseName: '一般' }, { warehouseName: '自选', type: 'CHOICE' }];
  jest.spyOn(vodidiStorage, 'warehouseAllListSearchByCondition').mockResolvedValue([{ childrenWarehouse }]);
  const items = [{ productId: '1' }, { productId: '2', sourceRelationOrderType: 'SALES_ORDER', bindingStock }];
  expect((await byProductPlacing.loadWarehouses!(items, rel)).map(({ label }) => label)).toEqual(offered);
});

test.each([
  ['待检验', '合计：1', '合计：1'],
  ['已检验', '合计：2222.2', '合计：200'],
  ['已入库', '合计：2222.2', '合计：2000.2'],
  ['已失效', '合计：0.3', '合计：5'],
])('%s goods are counted by what became of them', (title, goods, byProducts) => {
  const items = [
    {
      stockTypeMean: '合格品',
      pendingQuantity: 1,
      stockQuantity: 200,
      qualifiedQuantity: 2000.2,
      scrapQuantity: 20,
      defectiveQuantity: 202,
      noInboundQuantity: 0.3,
      expirationQuantity: 5,
    },
  ];
  const totalIn = ({ tabs }: Kind<StockInDocument>) => tabs.find((tab) => tab.title === title)?.sum?.({ items }, inList);
  expect([totalIn(production), totalIn(byProduct)]).toEqual([goods, byProducts]);
});

test('a work task asks for a by-product by its own number', () => {
  const closed = byProduct.tabs.find(({ value }) => value === 'CLOSED')!;
  const byProductQuery = (tab: typeof closed, named: object) => tab.detail(named).body;
  const route = { storageInputPlanId: '5', dispatchNo: 'ZL1' };
  expect(byProductQuery(closed, route)).toEqual({ status: 'CLOSED', inboundCategory: 'BY_PRODUCT_STORAGE', storageInputPlanId: '5' });
  expect(byProductQuery(closed, { ...route, _sourceType: 'workTasks' })).toEqual({
    status: 'CLOSED',
    inboundCategory: 'BY_PRODUCT_STORAGE',
    businessNo: 'ZL1',
  });
});
