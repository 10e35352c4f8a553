import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { documentsChanged } from '@/documents/changes';
import {
  VodidiStorageScanSerialOut,
  VodidiStorageScanTransferLocal,
  VodidiStorageScanTransferLocalFast,
  VodidiStorageScanTransferSorting,
} from '@/screens/vodidi/scanning/screens';
import { localTransfer } from '@/screens/vodidi/scanning/transfer/localTransfer';
import { sortingTransfer } from '@/screens/vodidi/scanning/transfer/sortingTransfer';
import { localTransfers } from '../../server/handlers/issuing/transferLocal';
import { organization } from '../../server/handlers/organization';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { scanning } from '../../server/handlers/scanning/stockOut';
import { scanningSerialOut } from '../../server/handlers/scanning/serialOut';
import { scanningTransfers } from '../../server/handlers/scanning/transfer';
import { stockOut } from '../../server/handlers/issuing/stockOut';
import { findLabel } from '../../server/world/scanning/labels';
import { plans } from '../../server/world/issuing/transferLocal';
import { quickTransfers } from '../../server/world/scanning/transfer';
import { openPlans, type StockOutPlan } from '../../server/world/issuing/stockOut';
import { connectStandIn, open, pointsOf, press, tap } from '../standIn';

beforeAll(() =>
  connectStandIn([receiving, organization, stockOut, scanning, localTransfers, scanningTransfers, scanningSerialOut] as never),
);
afterEach(() => {
  Toast.hide();
  act(() => Layer.closeAll());
});

const pointList = pointsOf(['查询', '修改']);

const read = (code: string): void =>
  act(() => {
    fireEvent(screen.getByLabelText('条码'), 'submitEditing', { nativeEvent: { text: code } });
  });

describe('an order takes goods', () => {
  const scanned = (quantity: number, planIndex = 0): object => ({ productId: 1, quantity, planIndex, barcodeNum: ['A'] });
  const goods = { productId: 1, num: 10, unitName: '片' };

  test.each<[rule: string, items: object[], lines: object[], taken: number | string]>([
    ['up to what it plans', [{ planQuantity: 20 }], [scanned(10)], 0],
    ['whatever was read before counts', [{ planQuantity: 20 }], [scanned(8), scanned(3)], '移库量不能大于计划量20片'],
    ['less what was moved before', [{ planQuantity: 20, remainingQuantity: 5 }], [], '移库量不能大于剩余计划量：5片'],
    ['a full line gives way', [{ planQuantity: 10 }, { planQuantity: 10 }], [scanned(10)], 1],
    ['that it asks for', [{ sourceProductId: 2, planQuantity: 20 }], [], '移库量不能大于计划量0片'],
  ])('%s', (_rule, items, lines, taken) => {
    const document = { transfer: { items: items.map((item) => ({ sourceProductId: '1', ...item })) } };
    const allot = (): unknown => localTransfer.allot?.(goods, { document, lines } as never).planIndex;
    if (typeof taken === 'number') expect(allot()).toBe(taken);
    else expect(allot).toThrow(taken);
  });
});

describe('goods are sorted', () => {
  const group = (gradeMin: number, gradeMax: number, gradeUnitName = 'mm'): object => ({
    gradeName: '直径',
    gradeUnitName,
    gradeMin,
    gradeMax,
  });
  const pipes = {
    productId: 1,
    num: 10,
    unitName: '根',
    prodOrderProductGradeDtos: [{ type: '直径', unitName: 'mm', minValue: 10, maxValue: 20 }],
  };
  const mismatch = '扫码商品与移库单等级分组不一致,请核实后再扫';

  test.each<[rule: string, items: object[], taken: number | string]>([
    ['into the group within their range', [{ childrenAdds: [group(8, 18)] }, { childrenAdds: [group(12, 18)] }], 1],
    ['not into one of another unit', [{ childrenAdds: [group(12, 18, 'cm')] }], mismatch],
    ['while there is something to move', [{ canOutCount: 0, childrenAdds: [group(12, 18)] }], '出库量不能大于可移库量0根'],
    ['only for an order that has them', [{ sourceProductId: 2 }], '这是一条非法指令,请重选移库单后再扫'],
  ])('%s', (_rule, items, taken) => {
    const document = { items: items.map((item) => ({ sourceProductId: '1', canOutCount: 10, ...item })) };
    const allot = (): unknown => sortingTransfer.allot?.(pipes, { document, lines: [] } as never).planIndex;
    if (typeof taken === 'number') expect(allot()).toBe(taken);
    else expect(allot).toThrow(taken);
  });
});

test('goods of an order go to the place that was chosen, and leave it with less to move', async () => {
  const order = plans.find(({ status, warehouseInputId }) => status === 'APPROVED' && warehouseInputId === '8009')!;
  const line = order.items!.at(-1)!;
  open(VodidiStorageScanTransferLocal, { authorityId: 7, pointList });
  read(order.warehouseTransferSn!);
  // The pack holds goods that the order doesn't ask for.
  read('PK-MIX');
  await screen.findByText('移库量不能大于计划量0片');
  await screen.findByText(/^条码PK-MIX中的【.+】没有扫上$/);
  await tap('确认');
  read('BX7001-1');
  await screen.findByText('x18片');
  await tap('提交');
  await screen.findByText('移入仓库信息不能为空');
  await tap('选择仓库');
  // The only place is chosen by itself. Whoever goes back is asked whether it counts.
  await screen.findByText('01架 01位');
  await tap('返回', -1);
  await screen.findByText('是否要保存移入仓库信息');
  await tap('是');
  await tap('提交');
  await tap('是');
  await waitFor(() => expect(line.remainingQuantity).toBe(6));
  expect(findLabel('BX7001-1')?.goods[0]?.placeId).toBe('8009010101');
  expect(findLabel('PK-MIX')?.goods.map(({ placeId }) => placeId)).toEqual(['8009010101', '8001010101']);
  // A colleague moves the rest.
  read(order.warehouseTransferSn!);
  await screen.findByText(order.warehouseTransferSn!);
  line.remainingQuantity = 0;
  await act(async () => documentsChanged());
  read('BX7001-2');
  await screen.findByText('移库量不能大于剩余计划量：0片');
});

test('goods are sorted into what colleagues have left of an order', async () => {
  const order = plans.find(({ status, warehouseInputId }) => status === 'APPROVED' && warehouseInputId === '8009')!;
  const [first, second] = order.items!;
  open(VodidiStorageScanTransferSorting, { authorityId: 7, pointList });
  await press(/^移库单号/);
  await tap(order.warehouseTransferSn!);
  first!.remainingQuantity = 0;
  await act(async () => documentsChanged());
  read('BX7305-3');
  await screen.findByText(`订单号：${second!.sourceRelationOrderSn}`);
});

test('without an order, ticked goods go and the others stay for later', async () => {
  open(VodidiStorageScanTransferLocalFast, { authorityId: 7, pointList });
  ['BX7002-1', 'BX7305-1', 'BX7104-1'].forEach(read);
  await screen.findByText('x40片');
  await tap('提交');
  await screen.findByText('请勾选需要移库的商品');
  screen
    .getAllByRole('checkbox')
    .slice(0, 2)
    .forEach((tick) => fireEvent.press(tick));
  await tap('提交');
  for (const [level, name] of [
    ['仓库', '成品仓'],
    ['库区', 'C区'],
    ['库位', '01架 02位'],
  ] as const) {
    await press(new RegExp(`^${level}`));
    await tap(name);
  }
  // A wrong choice or press doesn't lose the chosen place.
  for (const name of ['立体仓', '成品仓']) {
    await press(/^仓库/);
    await tap(name);
  }
  await tap('返回', -1);
  await screen.findByText(/确认放弃吗/);
  await tap('取消', -1);
  await tap('确定');
  await tap('是');
  await waitFor(() => expect(screen.getAllByRole('checkbox')).toHaveLength(1));
  expect(screen.getByText('x40片')).toBeTruthy();
  expect(quickTransfers[0]?.warehouseTransferLogProductList?.map(({ barcodeNums }) => barcodeNums)).toEqual([['BX7002-1'], ['BX7305-1']]);
  read('BX7002-1');
  await screen.findByText(/成品仓 C区 01架 02位/);
});

test('units and whole packs do not leave together, but what has no pack goes along', async () => {
  const holds = (plan: StockOutPlan) => (id: string) => plan.storageOutPlanItemList.some((item) => item['sourceProductId'] === id);
  const plan = openPlans().find((each) => each.planType === 'SALES_ORDER' && ['7001', '7003'].every(holds(each)))!;
  open(VodidiStorageScanSerialOut, { authorityId: 7, pointList });
  read(plan['sourceFromNumber']);
  read('BX7001-5');
  await screen.findByText('单片出库');
  // A terminal often reads a label twice.
  read('BX7001-5');
  await tap('单片出库');
  await screen.findByText('x1片');
  read('BX7003-1');
  await screen.findByText('x0.2千克');
  read('BX7001-6');
  await tap('整箱出库');
  await screen.findByText('已有单片出库,请清空后再扫');
  await tap('确认');
  await tap('提交');
  await tap('是');
  await screen.findByText('请扫描商品条码');
  // The rest of the pack is still there.
  expect(findLabel('BX7001-5')?.goods[0]).toMatchObject({ num: 11, placeId: '8001010101' });
});
