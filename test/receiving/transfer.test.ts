import { fireEvent, screen } from '@testing-library/react-native';
import type { Warehouse } from '@/api/records/receiving/warehouses';
import type { MovedBatch } from '@/api/records/receiving/stockIn';
import type { Chosen, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { Toast } from '@/core/overlay/Toast';
import { byProductPlacing } from '@/screens/vodidi/receiving/byProduct/byProductPlacing';
import { commodityPlacing } from '@/screens/vodidi/receiving/commodity/commodityPlacing';
import { dispatchApi } from '@/stock/dispatch/dispatchApi';
import {
  goodsFor,
  type PlacedGoods,
  type PlacedLine,
  type Placing,
  type PlacingValues,
  quantityFault,
  toPlacedGoods,
  withLine,
} from '@/stock/placing/placing';
import { productionPlacing } from '@/screens/vodidi/receiving/production/productionPlacing';
import {
  batchesOf,
  batchFault,
  filledIn,
  leftBeside,
  proposedQuantity,
  type Transfer,
} from '@/screens/vodidi/receiving/transfer/transferQuantities';
import { returnFault } from '@/screens/vodidi/receiving/rework/ReturnDialog';
import { reworkPlacing } from '@/screens/vodidi/receiving/rework/reworkPlacing';
import { VodidiStockinDismantling, VodidiStockinRemote } from '@/screens/vodidi/receiving/stockInScreens';
import { stockOut } from '../../server/handlers/issuing/stockOut';
import { installation } from '../../server/handlers/receiving/installation';
import { orderOperations } from '../../server/handlers/ordering/orders';
import { organization } from '../../server/handlers/organization';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { staff } from '../../server/world/staff';
import { documents } from '../../server/world/receiving/stockIn';
import { connectStandIn, open, press, tap } from '../standIn';

const line = (inboundQuantity: number, more: Partial<PlacedLine> = {}): PlacedLine => ({
  warehousingPlanItemId: 'p1',
  warehouseId: 'A',
  batchNo: 'B1',
  inboundQuantity,
  ...more,
});

const tiles: Transfer = {
  item: { storageInputPlanItemId: 'p1', noInboundQuantity: 10 },
  batches: [{ batch: 'B1', stock: 8 }, { batch: 'B2', stock: 3 }, { stock: 2 }],
  lines: [],
};

test.each<[string, Partial<Transfer>, string, string]>([
  ['no more than the batch holds', {}, 'B1', '8'],
  ['less what is there already', { lines: [line(5)] }, 'B1', '3'],
  ['less what lies elsewhere', { lines: [line(5, { warehouseId: 'B' })] }, 'B1', '3'],
  ['exactly', { lines: [line(0.1), line(0.2)] }, 'B1', '7.7'],
  ['no more than the plan has left beside other batches', { lines: [line(8, { batchNo: 'B2' })] }, 'B1', '2'],
  ['of goods without batch', {}, '', '2'],
  ['never below nothing', { lines: [line(12)] }, 'B1', '0'],
  ['all that returns, though it has left the stock', { planType: 'REMOTE_TRANSFER_RETURN' }, 'gone', '10'],
  ['what is left to return', { planType: 'REMOTE_TRANSFER_RETURN', lines: [line(4)] }, 'gone', '6'],
])('a location is proposed %s', (_rule, change, batchNo, proposed) => {
  expect(proposedQuantity({ ...tiles, ...change }, batchNo)).toBe(proposed);
});

test.each<[string, Partial<Transfer>, string, string, string | undefined]>([
  ['all of it', {}, 'B1', '8', undefined],
  ['more than was moved', {}, 'B1', '9', '8'],
  ['more than other locations have left', { lines: [line(5, { warehouseId: 'B' }), line(2, { batchNo: 'B2' })] }, 'B1', '4', '3'],
  ['more than there is without batch', {}, '', '3', '2'],
  ['more of what returns, and has left the stock', { planType: 'REMOTE_TRANSFER_RETURN' }, 'B1', '9', undefined],
  ['a batch of which nobody knows how much there is', { batches: [{ batch: 'B1' }] }, 'B1', '9', undefined],
])('of a batch comes in or not: %s', (_rule, change, batchNo, number, left) => {
  const fault = batchFault({ ...tiles, ...change }, { batchNo: { value: batchNo }, number: { value: number } });
  expect(fault).toBe(left && `入库量不能大于该批次剩余库存量：${left}`);
});

test('two lines of one product share its batches', () => {
  const item = { productId: '7', storageInputPlanItemId: 'p1' };
  const other = { ...toPlacedGoods({ ...item, storageInputPlanItemId: 'p2' }), dataList: [line(5), line(1, { batchNo: '' })] };
  const stocks = (others: PlacedGoods[]) => leftBeside(tiles.batches, item, others).map(({ stock }) => stock);
  expect(stocks([other])).toEqual([3, 3, 1]);
  expect(stocks([{ ...other, productId: '8' }])).toEqual([8, 3, 2]);
});

test('where all locations are kept for other goods, nothing can be put', () => {
  const place = (label: string, storageCategoryId?: string, children: Choice[] = []): Chosen<Warehouse> => ({
    label,
    warehouseSets: storageCategoryId ? [{ storageCategoryId }] : [],
    children,
  });
  const offered = (...places: Choice[]) =>
    dispatchApi.formatWarehouseData(places, { productId: '7', goodsId: '1' }).map(({ label }) => label);
  expect(offered(place('成品仓', '1', [place('A区', '2')]), place('样品仓'), place('立体仓', '7', [place('A区')]))).toEqual([
    '样品仓',
    '立体仓',
  ]);
  expect(() => offered(place('A区', undefined, [place('01架', '2')]))).toThrow('没有可存放此货品的库位');
  expect(offered()).toEqual([]);
});

describe('a chosen location', () => {
  const location = { value: [{ value: 'hall' }, { value: 'A' }] };
  const [first, second, unnumbered] = tiles.batches as [MovedBatch, MovedBatch, MovedBatch];

  test.each<[string, MovedBatch[], PlacingValues, GivenValues<PlacingValues>]>([
    ['fills in the only batch and its quantity', [first], { location }, { batchNo: first, number: '8' }],
    ['leaves the choice among several batches', [first, second], { location }, {}],
    ['fills in the quantity without batch', [first, second, unnumbered], { location }, { number: '2' }],
    ['keeps to the batch already chosen', [first, second], { location, batchNo: { value: 'B2' } }, { number: '3' }],
    ['takes all back when it is cleared', [first], { location: {} }, { batchNo: undefined, number: undefined }],
  ])('%s', (_rule, batches, values, filled) => {
    expect(filledIn({ ...tiles, batches }, 'location', values)).toEqual(filled);
  });
});

test('a product is offered the batches of itself and its grade', () => {
  const batches = [
    { batch: 'B1', sourceProductId: '1' },
    { batch: 'B2', sourceProductId: '1', gradeProductId: '5' },
    { batch: 'B3', sourceProductId: '2' },
  ];
  expect(batchesOf(batches, { productId: '1' }).map(({ label }) => label)).toEqual(['B1']);
  expect(batchesOf(batches, { productId: '1', gradeProductId: '5' }).map(({ label }) => label)).toEqual(['B2']);
});

test('a warehouse narrows the goods to what it is kept for', () => {
  const items = [
    { productId: '1', goodsId: '10', productName: '瓷砖', unitName: '片' },
    { productId: '2', goodsId: '1', productName: '瓷砖胶', unitName: '千克' },
  ];
  const names = (type: string, byProduct?: string[]) =>
    goodsFor(items, { type, warehouseSets: [{ storageCategoryId: '1' }] }, byProduct).map(({ productName }) => productName);
  expect(names('CHOICE')).toEqual(['瓷砖胶  千克']);
  expect(names('AUTOMATIC_WAREHOUSE')).toEqual(['瓷砖  片']);
  // A warehouse without settings takes all goods.
  expect(goodsFor(items, { warehouseSets: [] })).toHaveLength(2);
});

test.each<[string, Placing]>([
  ['goods from outside', commodityPlacing],
  ['finished goods', productionPlacing],
  ['by-products', byProductPlacing],
  ['repaired goods', reworkPlacing('DEFECTIVE_REPAIR')],
])('of %s the form proposes what the other locations have left', async (_goods, { formOf }) => {
  const goods = { ...toPlacedGoods({ noInboundQuantity: 480.3 }), used: { quantity: 0, materials: [] } };
  const { valuesFor } = await formOf(goods, [], {}, { check: false, rel: '' }, []);
  const proposals = [[], [line(100.1), line(0.2)], [line(480.3)]].map((lines) => valuesFor(lines).number);
  expect(proposals).toEqual(['480.3', '380', '0']);
});

test.each<[string, Placing]>([
  ['goods from outside', commodityPlacing],
  ['finished goods', productionPlacing],
  ['by-products', byProductPlacing],
])('of %s what an inspector has sorted out does not come in as good', (_goods, { toSent }) => {
  const sent = (stockTypeMean?: string) => {
    const goods = toPlacedGoods({ stockTypeMean });
    const { qualifiedQuantity, defectiveQuantity = 0, scrapQuantity = 0 } = toSent(line(3), { ...goods, dataList: [line(3)] }, 0);
    return [qualifiedQuantity, defectiveQuantity, scrapQuantity];
  };
  expect([undefined, '合格品', '次品', '废品'].map(sent)).toEqual([
    [3, 0, 0],
    [3, 0, 0],
    [0, 3, 0],
    [0, 0, 3],
  ]);
});

test('what comes to the same place joins the line that is there', () => {
  const lines = withLine(withLine([line(0.1)], line(0.2)), line(1, { batchNo: 'B2' }));
  expect(lines.map(({ inboundQuantity }) => inboundQuantity)).toEqual([0.3, 1]);
});

test.each([
  ['1.5', 'Quantity_Unit', '入库量输入格式不正确'],
  ['0', undefined, '入库量输入格式不正确'],
  ['1.5', undefined, undefined],
  ['6', 'Quantity_Unit', '入库量不能大于未入库量'],
])('%s of %s is placed only when it may be', (text, unitType, fault) => {
  expect(quantityFault({ unitType, noInboundQuantity: 10 }, text, [line(5)])).toBe(fault);
});

test.each([
  ['1.123456', undefined, undefined],
  ['01.123456', undefined, '入库量输入格式不正确'],
  ['1.12345', undefined, '入库量输入格式不正确'],
  ['1.123456', 'Quantity_Unit', '入库量输入格式不正确'],
])('of 1.123456, %s of %s can be placed: %s', (text, unitType, fault) => {
  expect(quantityFault({ unitType, noInboundQuantity: '6.123456' }, text, [line(5)])).toBe(fault);
});

test('what nobody knows to be left is no limit', () => {
  expect(quantityFault({}, '6', [line(5)])).toBeUndefined();
});

test.each([
  ['0', 'Quantity_Unit', undefined],
  ['1.5', 'Quantity_Unit', '入库量输入格式不正确'],
  ['1.5', undefined, undefined],
  ['1.23456', undefined, '入库量输入格式不正确'],
  ['-1', undefined, '入库量输入格式不正确'],
  ['9', undefined, '入库量不能大于未入库量'],
])('%s of %s goes back or not', (text, unitType, fault) => {
  expect(returnFault({ unitType, noInboundQuantity: 8 }, text)).toBe(fault);
});

describe('on the screens', () => {
  const [forklift, loader] = ['许大勇', '邓小军'].map((name) => staff.find(({ staffName }) => staffName === name)!);
  /** Each dialog hands over to the one below. */
  const confirm = async (dialogs: number): Promise<void> => {
    for (let open = dialogs; open > 0; open -= 1) await tap('确定', -1);
    await screen.findByText('操作成功');
  };

  beforeAll(() => connectStandIn([receiving, organization, installation, orderOperations, stockOut]));
  afterEach(() => {
    screen.unmount();
    Toast.hide();
  });

  test('moved goods are received by batches, with those who were sent to the plan', async () => {
    const plan = documents.find(({ inboundCategory, status }) => inboundCategory === 'TRANSFER' && status === 'ARRIVED')!;
    plan['dispatchs'] = [
      { ...forklift, dispatchType: 'FORKLIFT' },
      { ...loader, dispatchType: 'QUALITY_CONTROL' },
    ];
    open(VodidiStockinRemote, { tabIndex: 'ARRIVED' });
    await tap('入库');
    await press(/^仓库名称/);
    await tap('成品仓');
    await press(/^货品信息/);
    await press(/^抛光砖.*去入库$/);
    await press(/^库位/);
    for (const place of ['B区', '02架', '03位']) await tap(place);
    await screen.findByDisplayValue('240');
    for (let dialogs = 2; dialogs > 0; dialogs -= 1) await tap('确定', -1);
    // A user who only looks at the warehouses loses no entries.
    await press(/^仓库名称/);
    await tap('成品仓', -1);
    await confirm(1);
    expect(documents[0]).toMatchObject({
      inboundCategory: 'TRANSFER',
      dispatchs: [
        { staffName: '许大勇', dispatchType: 'FORKLIFT' },
        { staffName: '邓小军', dispatchType: 'LOADER' },
      ],
      items: [{ batch: 'B1201', warehouseTopId: '8001', warehouseId: '8001020203', qualifiedQuantity: 240 }],
    });
  });

  test('by the type of its plan, what was dismantled is received or goes back', async () => {
    open(VodidiStockinDismantling);
    await tap('入库/退回');
    await press(/^仓库名称/);
    await tap('成品仓');
    await press(/^货品信息/);
    await press(/去入库$/, 1);
    await press(/^库位/);
    for (const place of ['A区', '01架', '01位']) await tap(place);
    await tap('添加');
    await confirm(3);
    expect(documents[0]).toMatchObject({
      type: 'IN_PRODUCTION_DISMANTLING',
      items: [{ warehouseId: '8001010101', qualifiedQuantity: 90 }],
    });

    await tap('入库/退回', -1);
    // Without any line, nothing can be returned.
    await tap('确定', -1);
    await screen.findByText('请添加数据');
    await press(/^货品信息/);
    await press(/去退回$/, 1);
    fireEvent.changeText(await screen.findByDisplayValue('8'), '3');
    await confirm(3);
    expect(documents[0]).toMatchObject({ type: 'DISMANTLING', items: [{ qualifiedQuantity: 3 }] });
  });
});
