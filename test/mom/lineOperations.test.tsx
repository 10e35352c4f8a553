import { screen, waitFor } from '@testing-library/react-native';
import type { SortedOrder } from '@/api/records/mom/lineSorting';
import { Toast } from '@/core/overlay/Toast';
import { changeoverTime } from '@/screens/mom/operations/changeover/changeoverTime';
import { MomProductionChangeover } from '@/screens/mom/operations/changeover/changeoverScreens';
import { dispatchFields, type DispatchForm } from '@/screens/mom/operations/shifts/dispatchForm';
import { MomProductionHandover } from '@/screens/mom/operations/shifts/shiftScreens';
import { changesOver, moved, sortOf } from '@/screens/mom/operations/sorting/orderSort';
import { MomProductionOneToManyLineSort } from '@/screens/mom/operations/sorting/sortingScreens';
import { momLineOperations } from '../../server/handlers/mom/lineOperations';
import { momProductionLists } from '../../server/handlers/mom/production';
import { changeovers, madeOn, scheduledLines, switchProductsOf } from '../../server/world/mom/changeover';
import { startOrder } from '../../server/world/mom/production';
import { productionLines } from '../../server/world/production/lines';
import { createPlan } from '../../server/world/receiving/stockIn';
import { toolingTasks } from '../../server/world/mom/tooling';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

const params = { authorityId: 1, pointList: pointsOf(['查询', '新增', '修改', '停启用']) };

beforeEach(() => connectStandIn([momLineOperations, momProductionLists], 'chenjing'));
afterEach(() => Toast.hide());

test.each([
  [3903, '65分钟03秒'],
  ['59', '00分钟59秒'],
  [0, undefined],
  [undefined, undefined],
])('a changeover of %s seconds took %s', (seconds, text) => expect(changeoverTime(seconds)).toBe(text));

/** Reads "A B*|C" as branches of orders. The star marks the order in production. */
const branchesOf = (text: string): SortedOrder[][] =>
  text.split('|').map((orders) =>
    orders
      .split(' ')
      .filter(Boolean)
      .map((name) => ({ manufactureOrderId: name[0], switchStatus: name.endsWith('*') ? 'PRODUCTION' : 'WAIT' })),
  );

test.each([
  ['A* B|C', false],
  ['A B*|C', true],
  // The order is the first of its branch, but not of the whole line.
  ['A B|C*', true],
  ['A B|C', false],
  ['', false],
])('whether %s changes over: %s', (orders, isAsked) => expect(changesOver(branchesOf(orders))).toBe(isAsked));

test('orders change places within their branch, and are numbered across all', () => {
  const given = branchesOf('A B C|D E');
  const namesOf = (branches: ReturnType<typeof moved>) =>
    sortOf(branches, (order) => order.manufactureOrderId).map(
      ({ lineManufactureOrderId, orderSort }) => `${orderSort}${lineManufactureOrderId}`,
    );
  expect(namesOf(moved(given, 1, 0, 1))).toEqual(['1A', '2B', '3C', '4E', '5D']);
  expect(namesOf(moved(given, 0, 2, 1))).toEqual(['1A', '2B', '3C', '4D', '5E']);
  expect(sortOf([[{}]], (order) => order.manufactureOrderId)).toEqual([{ lineManufactureOrderId: '', orderSort: 1 }]);
});

const chosen = { value: '1' };

test.each<[row: keyof DispatchForm, held: Partial<DispatchForm>, refusal: string | undefined]>([
  ['manufacture', {}, '请先选择生产线名称'],
  ['order', { line: chosen }, '请先选择制令单号'],
  ['product', {}, '请先选择生产线名称'],
  ['product', { line: chosen, manufacture: { manufactureSn: 'ZL1' } }, '请先选择订单号'],
  ['target', { line: chosen }, '请先选择产品名称'],
  ['team', { product: { prodLineSchedulingId: '1' } }, '请先选择调度至生产线名称'],
  ['team', { product: { prodLineSchedulingId: '1' }, target: chosen }, undefined],
])('%s of a dispatch that holds %j: %s', (row, held, refusal) => {
  const field = dispatchFields(held).find(({ name }) => name === row);
  expect(field?.attr?.refusal?.()).toBe(refusal);
});

test('a station changes over to the product that was ticked, and needs other tooling', async () => {
  const [done, tasks] = [changeovers.length, toolingTasks.length];
  open(MomProductionChangeover, params);
  await pick('选择通体砖 600×600');
  await tap('换型');
  await screen.findByText('压砖机 YZ-01 一号线 乙班 通体砖 600×600');
  await tap('确认');
  await screen.findByText('换型成功');
  expect(changeovers).toHaveLength(done + 1);
  expect(changeovers[0]).toMatchObject({ switchAfterProductName: '通体砖 600×600', productName: '仿古砖 800×800' });
  expect(toolingTasks.slice(0, toolingTasks.length - tasks).map(({ operation }) => operation)).toContain('INSTALL');
  // The tick disappears with its order.
  await waitFor(() => expect(screen.queryByRole('radio', { checked: true })).toBeNull());
  await tap('换型');
  await screen.findByText('请选择可换型的产品');
});

test('whoever sorts a line undoes nothing that a colleague has sorted meanwhile', async () => {
  const line = scheduledLines().find(({ hasBranches }) => hasBranches)!;
  const before = line.branches;
  open(MomProductionOneToManyLineSort, params);
  await tap('排序');
  await press(/^下移/, 1);
  const sorted = before.map((orders) => orders.toReversed());
  line.branches = sorted;
  await tap('确定');
  await screen.findByText('单据已有变化，请核对后再处理');
  expect(line.branches).toBe(sorted);
  line.branches = before;
  screen.unmount();
});

test('a line changes over when another order is put before the one that is made, once the user has agreed', async () => {
  const line = scheduledLines().find(({ hasBranches }) => hasBranches)!;
  const made = madeOn(line);
  open(MomProductionOneToManyLineSort, params);
  await tap('排序');
  await press(/^下移/);
  await tap('确定');
  await tap('取消', -1);
  expect(madeOn(line)).toBe(made);
  await tap('确定');
  await tap('确认');
  await screen.findByText('提交成功');
  expect(madeOn(line)).toBe(line.branches[0]![0]);
});

test('a shift hands its line over with a note, once that was confirmed', async () => {
  open(MomProductionHandover, params);
  await pick('选择涂料线');
  await tap('确认');
  await tap('确认', -1);
  await tap('交接中');
  await pick('选择涂料线');
  await tap('交接');
  await type('其他信息', '模具已清洁');
  await tap('确定');
  await tap('已交接');
  expect(await screen.findByText('模具已清洁')).toBeVisible();
});

test('a line can be changed over to an order that it was given since', () => {
  const line = scheduledLines().find(({ scheduling }) => scheduling.productionLineName === '一号线')!;
  const made = { productionLineName: '一号线', productionTeamId: line.scheduling.groupId, warehousingPlanSn: 'ZL-NEW' };
  startOrder(createPlan('PRODUCTION_WAREHOUSING', 'INTEND', '7108 60', made, 0));
  expect(scheduledLines()).toContain(line);
  expect(switchProductsOf(line)).toContainEqual(
    expect.objectContaining({ orders: [expect.objectContaining({ manufactureSn: 'ZL-NEW' })] }),
  );
});

test('a line that was approved since makes what it is given first', () => {
  const line = productionLines.find(({ approvalStatus }) => approvalStatus === 'WAIT_AUDIT')!;
  line.approvalStatus = 'ALREADY_RATIFY';
  const { productionLineName, groups } = line;
  const made = { productionLineName, productionTeamId: groups![0]!.groupId, warehousingPlanSn: 'ZL-FIRST' };
  startOrder(createPlan('PRODUCTION_WAREHOUSING', 'INTEND', '7003 60', made, 0));
  const own = scheduledLines().find(({ scheduling }) => scheduling.productionLineName === productionLineName)!;
  expect(madeOn(own)).toMatchObject({ manufactureSn: 'ZL-FIRST' });
});
