import { act, fireEvent, screen } from '@testing-library/react-native';
import type { StockOutDocument, StockOutItem } from '@/api/records/issuing/stockOut';
import { Toast } from '@/core/overlay/Toast';
import { closingFault, closingRows, lossOf, spreadOffcut } from '@/screens/vodidi/issuing/picking/closing';
import { refuseAutomatic, refuseIssue, refuseReturn } from '@/screens/vodidi/issuing/picking/materialOperations';
import { withPlanned } from '@/screens/vodidi/issuing/picking/materialStock';
import { VodidiStockoutPicking } from '@/screens/vodidi/issuing/stockOutScreens';
import { material } from '../../server/handlers/issuing/picking';
import { organization } from '../../server/handlers/organization';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { stock } from '../../server/handlers/stock';
import { stockOut } from '../../server/handlers/issuing/stockOut';
import { stocks } from '../../server/world/stock';
import { plans, records } from '../../server/world/issuing/stockOut';
import { connectStandIn, open, pointsOf, press, tap } from '../standIn';

beforeAll(() => connectStandIn([material, receiving, organization, stock, stockOut]));
afterEach(() => Toast.hide());

const pointList = pointsOf(['查询', '新增', '修改', '停启用']);

it('another board leaves, more than was planned, and its offcuts come back when the plan is closed', async () => {
  // The board lies in one place only, which the form finds by itself.
  const elsewhere = stocks.filter(({ productId, batch }) => productId === '7701' && batch !== 'B1203');
  elsewhere.forEach((held) => stocks.splice(stocks.indexOf(held), 1));
  const plan = plans.find(({ storageOutPlanItemList: [line] }) => line?.['productId'] === '7700')!;
  open(VodidiStockoutPicking, { authorityId: 7, pointList });
  await tap('出库');
  await press(/^仓库名称/);
  await tap('成品仓');
  await press(/^商品信息/);
  await press(/^多层实木板 18mm.*去添加 >$/);
  await press(/^添加分类/);
  await tap('生态板 17mm 东篱 张');
  await screen.findByText('B1203');
  fireEvent.changeText(await screen.findByLabelText(/^出库量/), '41');
  for (const sign of ['已添加 >', '已添加', '操作成功']) {
    await tap('确定', -1);
    await screen.findByText(sign);
  }
  expect(records[0]!.storageOutItemList).toMatchObject([{ sourceProductId: '7701', batchNo: 'B1203', outPlanCount: 41 }]);

  await screen.findAllByText('结案');
  await tap('结案');
  await act(async () => fireEvent.press(screen.getAllByText('确定').at(-1)!));
  await screen.findByText('边角料输入格式不正确');
  fireEvent.changeText(await screen.findByLabelText('多层实木板 18mm边角料'), '8.6');
  await tap('确定', -1);
  await screen.findByText('操作成功');
  expect(plans).not.toContain(plan);
  expect(records[0]).toMatchObject({ outType: 'CASE_CLOSED', storageOutItemList: [{ offcut: 8.6, ullage: 0.6 }, { offcut: 0 }, {}] });
});

it('material for installations can only be looked at among that of projects', async () => {
  open(VodidiStockoutPicking, { authorityId: 7, pointList, subject: '1' });
  const buttons = await screen.findAllByRole('button', { name: '出库' });
  expect(buttons.map(({ props }) => Boolean(props.accessibilityState?.disabled))).toEqual([false, true, false]);
});

it('a plan of which a part has left says on its card what is still to leave', async () => {
  const line = plans.find((plan) => plan.planType === 'PRODUCTION_ORDER' && plan['sourceTypeProject'] !== 'PROJECT')!
    .storageOutPlanItemList[0]!;
  Object.assign(line, { planCount: 12, outPlanCount: 7.5, untreadCount: 0 });
  open(VodidiStockoutPicking, { authorityId: 7, pointList });
  await screen.findByText('待出库量：4.5');
});

it('what has come back is said in the unit of what has left', async () => {
  open(VodidiStockoutPicking, { authorityId: 7, pointList });
  await tap('已出库');
  await screen.findByText(/^退回量：200 \( 2 × 100 /);
});

it('no plan is closed with the losses that were reckoned before a colleague has issued more', async () => {
  open(VodidiStockoutPicking, { authorityId: 7, pointList });
  await tap('结案', -1);
  await screen.findAllByText(/^损耗量/);
  for (const plan of plans) plan.storageOutPlanItemList = plan.storageOutPlanItemList.map((line) => ({ ...line, outPlanCount: 999 }));
  await tap('确定', -1);
  await screen.findByText('单据已有变化，请核对后再处理');
});

const faultOf = (check: () => void): string | undefined => {
  try {
    check();
    return undefined;
  } catch (reason) {
    return String(reason);
  }
};

const record: StockOutDocument = {
  storageOutPlanId: '1',
  storageOutItemList: [{ outPlanCount: 5 }, { outPlanCount: 2, untreadCount: '1' }],
};

it.each<[string, () => void, string | undefined]>([
  ['a plan of an order that is closed', () => refuseIssue({ outStatus: 'STOP' }), '生产已结案,不能出库'],
  [
    'materials that leave by themselves',
    () => refuseAutomatic(['角码', '门吸'].map((productName) => ({ productName, planItemStatus: 'AUTOMATIC_PICKING' }))),
    '【角码,门吸】 只能自动领料',
  ],
  ['issued material', () => refuseReturn(record), undefined],
  ['what left by itself', () => refuseReturn({ ...record, storageOutPlanId: undefined }), '自动领料数据不可退回'],
  ['material of a closed plan', () => refuseReturn({ ...record, sendStatus: 'STOP' }), '已结案,不能退回'],
  [
    'material of which one has come back whole',
    () => refuseReturn({ ...record, storageOutItemList: [{ outPlanCount: 5 }, { outPlanCount: 2, untreadCount: '2' }] }),
    '物料退回量以达到上限或部分物料退回量以达到上限',
  ],
])('moving %s', (_what, check, fault) => {
  expect(faultOf(check)).toBe(fault);
});

it('manufacturing plans material for an order, or for one of its products', () => {
  const planned = { 'ZL1&&7': 20, 'ZL1&&8': 30, 'ZL1&&8&&5': 12, 'ZL1&&9&&4': 3 };
  const items = withPlanned(
    ['7', '8', '9'].map((sourceProductId) => ({ sourceProductId, planCount: 10, outPlanCount: 7 })),
    { makeName: 'ZL1', finishProductId: '5' },
    planned,
  );
  expect(items.map(({ planQuantity }) => planQuantity)).toEqual([20, 12, undefined]);
  expect(items[0]!.remainingStockOutCount).toBe(3);
});

const board: StockOutItem = { productId: '1', productName: '生态板', planCount: 6, outPlanCount: 8, untreadCount: 2, cornerRatio: 0.04 };
const more: StockOutItem = { ...board, planCount: 8, outPlanCount: 9, untreadCount: 1 };

it.each<[number, number[]]>([
  [5, [5, 0]],
  [10, [6, 4]],
  [20, [6, 14]],
])('offcuts of %d come from the lines in turn', (offcut, spread) => {
  expect(spreadOffcut(offcut, [board, more])).toEqual(spread);
});

it.each<[string, StockOutItem, { scrapCount?: string; otherCount?: string }, string | undefined]>([
  ['without its offcuts', board, {}, '边角料输入格式不正确'],
  ['with none', board, { scrapCount: '0' }, '边角料输入格式不正确'],
  ['with 7 decimals', board, { scrapCount: '1.2345678' }, '边角料输入格式不正确'],
  ['with 6 decimals', board, { scrapCount: '1.234560' }, undefined],
  ['that leaves none', { ...board, cornerRatio: 0 }, {}, undefined],
  ['of which nothing was issued', { ...board, outPlanCount: 2 }, {}, undefined],
  [
    'with fewer than manufacturing has',
    { ...board, mesEdgeMaterial: 5 },
    { scrapCount: '4' },
    '【生态板】边角料数量不能小于mes边角料的物料数量5',
  ],
  ['with as many', { ...board, mesEdgeMaterial: 5 }, { scrapCount: '5' }, undefined],
  ['with waste that is no number', board, { scrapCount: '1', otherCount: '1..2' }, '其它废品输入格式不正确'],
])('closing material %s', (_how, item, entered, fault) => {
  expect(closingFault(closingRows([item], false).map((row) => ({ ...row, ...entered })))).toBe(fault);
});

it('a project accounts for a product at once: what exceeds the plan is lost but for the offcuts, and all that is spoilt', () => {
  const [row, ...others] = closingRows([board, { ...more, outPlanCount: 12, weightSwapScale: 20 }], true);
  expect(others).toEqual([]);
  expect(lossOf({ ...row!, scrapCount: '1', otherCount: '0.5' })).toBe(2.5);
  expect(lossOf({ ...row!, scrapCount: '90', otherCount: '0.5' })).toBe(0.5);
});
