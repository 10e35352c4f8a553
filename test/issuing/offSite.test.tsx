import { act, screen, waitFor } from '@testing-library/react-native';
import type { MovedGoods, PackedLine, TransferLine } from '@/api/records/issuing/offSiteOrders';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { documentsChanged } from '@/documents/changes';
import { type Direction, movedFault, openAt } from '@/screens/vodidi/issuing/offSite/movedGoods';
import { VodidiStorageTransferOrderRemote, VodidiStorageTransferOrderRemoteDetail } from '@/screens/vodidi/issuing/offSite/offSiteScreens';
import { appliedFault, toApplied } from '@/screens/vodidi/issuing/offSite/transferApplication';
import { driverChange } from '@/screens/vodidi/issuing/offSite/wayChanges';
import { offSiteOrders } from '../../server/handlers/issuing/offSite';
import { orderOperations } from '../../server/handlers/ordering/orders';
import { stock } from '../../server/handlers/stock';
import { bills, load, orders } from '../../server/world/issuing/offSite';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

const entry = (warehouseId: string, quantity: number): MovedGoods => ({ warehouseId, quantity, locationName: '' });

describe('what can be moved beside what was entered', () => {
  const line: TransferLine = { planQuantity: 12, outQuantity: 2 };
  it.each<[string, Direction, number | undefined, MovedGoods[], number]>([
    ['the stock is less than the rest', 'out', 7, [], 7],
    ['the rest is less than the stock', 'out', 100, [], 10],
    ['another location has given its part', 'out', 5, [entry('B', 6)], 4],
    ['this location has given some', 'out', 7, [entry('A', 6)], 1],
    ['all is entered', 'out', 100, [entry('A', 4), entry('B', 8)], 0],
    ['it is put away as far as it was loaded', 'in', undefined, [entry('A', 0.5)], 1.5],
  ])('%s', (_case, direction, held, entries, left) => {
    expect(openAt(line, direction, { placeId: 'A', stock: held }, entries)).toBe(left);
  });
});

it.each<[string, string | undefined, string | undefined]>([
  ['0', 'Weight_Unit', '移库量为0'],
  ['1.23456', 'Weight_Unit', '移库量为非法字符'],
  ['0.5', 'Weight_Unit', undefined],
  ['2.0', 'Quantity_Unit', '移库量为非法字符'],
  ['123456789012', 'Quantity_Unit', '移库量最大11位'],
  ['5', 'Quantity_Unit', '超出最大移库量:4'],
])('a quantity of %s in %s', (text, unitType, fault) => {
  expect(movedFault(text, { unitType }, 4)).toBe(fault);
});

it('each batch begins with as much as it has, and together they move no more than was ordered', () => {
  const packed: PackedLine[] = [
    { orderSn: 'X2', sourceProductId: '1', itemId: '1', quantity: 10, gradeProductId: undefined },
    { orderSn: 'X1', sourceProductId: '1', itemId: '2', quantity: 3 },
    { orderSn: 'X2', sourceProductId: '2', itemId: '3', quantity: 5, gradeProductId: '7' },
  ];
  const found = toApplied([], packed, [
    { orderSn: 'X2', sourceProductId: '1', gradeProductId: 0 as never, batch: 'B1', stock: 6 },
    { orderSn: 'X2', sourceProductId: '1', gradeProductId: 0 as never, batch: 'B2', stock: 8 },
    { orderSn: 'X2', sourceProductId: '2', gradeProductId: '7' },
    { orderSn: 'X2', sourceProductId: '2', gradeProductId: '8', stock: 5 },
  ]);
  const begins = found.map(({ orderNo, orderMerchandiseDTO }) => [orderNo, orderMerchandiseDTO.map((line) => line.businessQuantity)]);
  expect(begins).toEqual([
    ['X2', [6, 8, 0]],
    ['X1', [3]],
  ]);

  const [first, second] = found[0]!.orderMerchandiseDTO;
  const moving = (quantity: number) => [
    { ...first!, check: true, shipmentsQuantity: 6 },
    { ...second!, check: true, shipmentsQuantity: quantity },
  ];
  expect(appliedFault(moving(8))).toMatch(/不能大于订单量10/);
  expect(appliedFault(moving(4))).toBeUndefined();
});

test('another driver needs a vehicle, which the platform finds by itself', () => {
  const platform = { logistics: { value: 'KOLTAPAXEL' }, shipType: { label: '包车' }, shipCount: { value: '3' } };
  expect(() => driverChange({ logistics: { value: 'ECTOCYST' } })).toThrow('车辆信息不能为空');
  expect(() => driverChange(platform)).toThrow('发货量单位不能为空');
  expect(driverChange({ ...platform, shipUnit: { value: '件' }, shipPrice: { value: '80' } })).toMatchObject({
    logisticsCompanyType: 'KOLTAPAXEL',
    transType: 1,
    transQuantity: '3',
    unitTransType: '件',
    pubTransFee: '80',
  });
});

describe('the screen', () => {
  beforeAll(() => connectStandIn([stock, offSiteOrders, orderOperations]));
  afterEach(() => act(() => Toast.hide()));
  const pointList = pointsOf(['查询', '修改', '停启用']);
  const show = (params = {}): void => void open(VodidiStorageTransferOrderRemote, { authorityId: 7, pointList, ...params });

  it('a transfer without a vehicle needs one to get a driver', async () => {
    const transfer = bills['TO_BE_LOADED']!().find(({ logisticsCompanyType }) => logisticsCompanyType === 'NO_VEHICLE');
    open(VodidiStorageTransferOrderRemoteDetail, { authorityId: 7, pointList, tabValue: 'TO_BE_LOADED', ...transfer });
    await tap(/^司机/);
    await tap('提交');
    await screen.findByText(/车辆.*不能为空/);
  });

  it('loads a transfer from where its goods lie', async () => {
    const [, transfer] = bills['TO_BE_LOADED']!();
    show({ tabIndex: 'TO_BE_LOADED' });
    await tap('装车', 1);
    await press(/滚筒刷.*去添加/);
    await press(/^仓库名称/);
    await tap('成品仓');
    await press(/^库位/);
    for (const place of ['A区', '01架', '01位']) await tap(place);
    await waitFor(() => expect(screen.getByDisplayValue('20')).toBeTruthy());
    await tap('确定', -1);
    await screen.findByText('已添加 >');
    await tap('确定', -1);
    await screen.findByText('操作成功');
    expect(bills['IN_TRANSIT']!()[0]).toMatchObject({ moveSn: transfer!['moveSn'], transferItemBOList: [{ outQuantity: 20 }] });
  });

  it('goods leave several locations of their only warehouse', async () => {
    show({ tabIndex: 'TO_BE_LOADED' });
    await tap('装车');
    await press(/内墙乳胶漆.*去添加/);
    await type('移库量', '10');
    await press('添加');
    await screen.findByText('移库商品01');
    await screen.findByLabelText('仓库名称 成品仓');
    act(() => Layer.closeAll());
  });

  it('whoever was refused reads how much colleagues have left to load', async () => {
    const [{ keyId, transferItemBOList } = {}] = bills['TO_BE_LOADED']!();
    const [{ itemId, batch, planQuantity, outQuantity }] = transferItemBOList;
    show({ tabIndex: 'TO_BE_LOADED' });
    await tap('装车');
    await screen.findByText(`剩余计划量：${planQuantity - outQuantity}千克`);
    for (const left of [5, 0]) {
      const place = { warehouseTopId: '8001', warehouseId: '8001020304', batch };
      load({ keyId, transferItemBOList: [{ itemId, ...place, quantity: left ? planQuantity - outQuantity - left : 5 }] });
      act(() => documentsChanged());
      await screen.findByText(`剩余计划量：${left}千克`);
    }
    await tap('返回', -1);
  });

  it('shows a batch that nobody has counted, and nothing of it goes', async () => {
    const [tiles] = orders;
    const { held } = tiles!;
    tiles!.held = [{ batch: 'B9' }];
    show();
    await tap('申请移库');
    await screen.findByText('批号：B9');
    expect(screen.getByDisplayValue('0')).toBeTruthy();
    tiles!.held = held;
    act(() => Layer.closeAll());
  });

  it('goes on choosing after goods were kept, and lets only goods of one order be kept together', async () => {
    const [tiles, , , brushes] = orders;
    show();
    await tap('批量');
    await press(`选择订单号:${tiles!.orderSn}`);
    await press(`选择订单号:${brushes!.orderSn}`);
    await tap('转本仓', -1);
    await screen.findByText('转本仓订单号必须相同!');
    await press(`选择订单号:${brushes!.orderSn}`);
    await tap('转本仓', -1);
    await tap('确定');
    await waitFor(() => expect(orders).not.toContain(tiles));
    await screen.findByText('共有4条下单信息');
    expect(screen.getAllByLabelText(/^选择订单号/)).toHaveLength(4);
    expect(screen.queryByText('操作成功')).toBeNull();
  });

  it('offers the products of the chosen customer', async () => {
    show();
    await press('搜索');
    await press(/^客户名称/);
    await pick('杭州绿洲置业有限公司');
    await press(/^货品信息/);
    await screen.findByRole('radio', { name: /乳胶漆/ });
    expect(screen.getAllByRole('radio')).toHaveLength(2);
    await pick(/乳胶漆/);
    await screen.findByLabelText(/^货品信息.*乳胶漆/);
    await press(/^客户名称/);
    await pick('全部');
    await waitFor(() => expect(screen.queryByLabelText(/^货品信息.*乳胶漆/)).toBeNull());
  });
});
