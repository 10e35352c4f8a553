import { act, screen, waitFor } from '@testing-library/react-native';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { LesCirculationConsign, LesCirculationReceive } from '@/screens/les/circulation/circulationScreens';
import { drawingCall, type DrawingCallEntry } from '@/screens/les/drawings/DrawingCallDialog';
import { LesDrawingPlan, LesDrawingWork } from '@/screens/les/drawings/drawingScreens';
import { callable } from '@/screens/les/tooling/toolCalls';
import { LesToolingPlan, LesToolingPlanDetail } from '@/screens/les/tooling/toolingScreens';
import { circulation } from '../../server/handlers/les/circulation';
import { drawings } from '../../server/handlers/les/drawings';
import { productionLineHandlers } from '../../server/handlers/production/lines';
import { toolingHandlers } from '../../server/handlers/les/tooling';
import { stepTime } from '../../server/world/carrying';
import { parts } from '../../server/world/les/circulation';
import { drawingsByNow } from '../../server/world/les/drawings';
import { tooling } from '../../server/world/les/tooling';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

const page = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除']) };

beforeAll(() => connectStandIn([circulation, toolingHandlers, drawings, productionLineHandlers], 'maqiang'));
afterEach(() => {
  jest.restoreAllMocks();
  Layer.closeAll();
  Toast.hide();
});

/** Lets all transports arrive. */
const arrive = (): void => {
  const now = Date.now() + 5 * stepTime;
  jest.spyOn(Date, 'now').mockReturnValue(now);
};

const line = (planQuantity: number, finishDeliveryQuantity: number | undefined, deliveryDoingQuantity = 0) => ({
  planQuantity,
  finishDeliveryQuantity,
  deliveryDoingQuantity,
  pendingDeliveryQuantity: 4,
});

test.each([
  ['what was only called counts as left', [line(10, 3, 2)], ['5']],
  ['4 decimals', [line(10, 3.33333)], ['6.6667']],
  ['nothing is known to have come', [line(2, undefined)], ['2']],
  ['lines with nothing left, or less, do not stand in the way', [line(4, 4), line(4, 5), line(1, 0)], ['1']],
])('tools that can be called: %s', (_case, lines, left) => expect(callable(lines).map(({ num }) => num)).toEqual(left));

test('whoever calls for a tool reads that it was called already', () =>
  expect(callable([line(10, 3), { ...line(10, 3), pendingDeliveryQuantity: 0 }]).map(({ note }) => note)).toEqual([
    '已呼叫待配送4',
    undefined,
  ]));

test.each([
  [[], '请选择！'],
  [[line(4, 4), line(4, 5)], '剩余计划量量为0！'],
])('no tool can be called of %j', (lines, reason) => expect(() => callable(lines)).toThrow(reason));

test('tools that a colleague has called meanwhile are not called again unseen', async () => {
  const { id, lines } = tooling().plans.find((plan) => plan.status === 'DELIVERY_DOING' && plan.lines.length > 2)!;
  const oil = lines.find(({ frockProductName }) => frockProductName === '模具脱模油')!;
  const { length } = tooling().deliveries;
  open(LesToolingPlanDetail, { ...page, id, tabValue: 'DELIVERY_DOING' });
  await press('选择模具脱模油');
  await tap('要料呼叫');
  // One tool is called, whatever the plan holds.
  expect(screen.queryByText(/、模具脱模油/)).toBeNull();
  await type('要求到达时间', '30');
  oil.pendingDeliveryQuantity = 3;
  await tap('确定');
  await screen.findByText('其中有刚被呼叫过的，请核对后再提交');
  await screen.findByText('已呼叫待配送3千克');
  expect(tooling().deliveries).toHaveLength(length);
  // What a driver takes or brings meanwhile was called before.
  Object.assign(oil, { pendingDeliveryQuantity: 1, deliveryDoingQuantity: 2 });
  await tap('确定');
  await waitFor(() => expect(tooling().deliveries).toHaveLength(length + 1));
});

test('called tools arrive; then they can be called back', async () => {
  const plan = tooling().plans.find(({ status, lines }) => status === 'DELIVERY_DOING' && lines.length > 2)!;
  open(LesToolingPlanDetail, { ...page, id: plan.id, tabValue: 'DELIVERY_DOING' });
  // Two lines have the same tool, but only the pressed one is called for.
  await press('选择压砖模具 600×600', 1);
  await tap('要料呼叫');
  await type('要求到达时间', '30');
  await type('压砖模具 600×600数量', '3');
  await tap('确定');
  await screen.findByText('输入数量不能超过带出数量');
  await type('压砖模具 600×600数量', '2');
  await tap('确定');
  await waitFor(() => expect(plan.lines[2]!.pendingDeliveryQuantity).toBe(2));
  expect(tooling().deliveries[0]).toMatchObject({ status: 'PENDING_DELIVERY', urgent: 'ORDINARY', requiredArrivalDuration: 30 });
  expect(plan.lines[0]!.pendingDeliveryQuantity).toBe(1);
  arrive();
  expect(tooling().deliveries[0]!.status).toBe('FINISH_DELIVERY');
  expect(plan.lines[2]).toMatchObject({ pendingDeliveryQuantity: 0, deliveryDoingQuantity: 0, finishDeliveryQuantity: 2 });
});

test('a plan is called back from its list', async () => {
  const plan = tooling().plans.find(({ status }) => status === 'PENGING_START_RETURN')!;
  open(LesToolingPlan, page);
  await tap('待退回');
  await tap('退回呼叫');
  await tap('确定', -1);
  await waitFor(() => expect(plan.status).toBe('RETURN_DOING'));
  // The returned quantity of the second tool was unknown.
  expect(tooling().returns[0]!.tools.map(({ callDeliveryQuantity }) => callDeliveryQuantity)).toEqual([2, 0]);
  arrive();
  expect(tooling().plans.find(({ id }) => id === plan.id)!.status).toBe('RETURN_FINISHED');
});

test('what is handed over can be received', async () => {
  const [first, second, third] = parts.filter(({ state }) => state === 'ON_ITS_WAY');
  open(LesCirculationConsign, page);
  await screen.findAllByRole('checkbox');
  expect(screen.getByRole('button', { name: '交付' })).toBeDisabled();
  // The cards show everything, so there are no details to open.
  expect(screen.queryByLabelText(/^查看/)).toBeNull();
  for (const place of [2, 0]) await press(/^选择/, place);
  await tap('交付(2)');
  await tap('是');
  await waitFor(() => expect([first, second, third].map((part) => part!.state)).toEqual(['HANDED_OVER', 'ON_ITS_WAY', 'HANDED_OVER']));
  await waitFor(() => expect(screen.getByRole('button', { name: '交付' })).toBeDisabled());
  act(() => screen.unmount());
  open(LesCirculationReceive, page);
  await press(/^选择/);
  await tap('接收(1)');
  await tap('是');
  await waitFor(() => expect(first).toMatchObject({ state: 'RECEIVED', deliveryName: '马强' }));
  act(() => screen.unmount());
  open(LesCirculationReceive, { ...page, tabIndex: '已接收' });
  await screen.findAllByText('马强');
  expect(screen.queryByRole('checkbox')).toBeNull();
});

const full = {
  line: { value: 1 },
  team: { value: 2 },
  process: { value: 3 },
  drawings: { value: [{ label: '工艺卡' }] },
  urgent: { value: 'ORDINARY' },
  minutes: { value: '30' },
};

test.each<[Partial<DrawingCallEntry>, string]>([
  [{ drawings: { value: [] } }, '请选选择或填写完整！'],
  [{ team: undefined }, '请选选择或填写完整！'],
  [{ minutes: undefined }, '请选选择或填写完整！'],
  [{ minutes: { value: '0' } }, '请输入正整数!'],
  [{ minutes: { value: '1.5' } }, '请输入正整数!'],
  [{ minutes: { value: '05' } }, '请输入正整数!'],
])('a call for drawings with %o is refused', (entry, reason) => expect(() => drawingCall({ ...full, ...entry })).toThrow(reason));

test('drawings are called, taken as an order, and some of them given back', async () => {
  open(LesDrawingPlan, page);
  await press('新增');
  for (const [row, name] of [
    ['生产线', '一号线'],
    ['生产班组', '甲班'],
    ['工序', '施釉'],
  ] as const) {
    await press(new RegExp(`^${row}`), -1);
    await pick(name);
  }
  await press(/^文件图纸/, -1);
  for (const name of ['施釉工艺卡', '施釉设备参数表']) await tap(name, -1);
  await tap(/^确定\(/);
  // Another process has other drawings.
  await press(/^工序/, -1);
  await pick('压制成型');
  await screen.findByLabelText('文件图纸 请选择');
  await press(/^文件图纸/, -1);
  for (const name of ['压制成型工艺卡', '压制成型设备参数表']) await tap(name, -1);
  await tap(/^确定\(/);
  await type('要求到达时间', '30');
  await tap('确定', -1);
  await waitFor(() => expect(drawingsByNow().plans[0]).toMatchObject({ processName: '压制成型', requiredArrivalTime: '30' }));
  const [plan] = drawingsByNow().plans;
  act(() => screen.unmount());

  open(LesDrawingWork, page);
  // Other people serve that line.
  await tap('接单', 2);
  await screen.findByText('暂无接单权限');
  await tap('接单', 0);
  await tap('确定');
  await waitFor(() => expect(plan!.status).toBe('RECEIVE_ORDER'));
  act(() => screen.unmount());

  arrive();
  open(LesDrawingPlan, page);
  await tap('已配送');
  await tap('退回');
  await press('选择压制成型设备参数表');
  await tap('确定', -1);
  await waitFor(() => expect(drawingsByNow().returns[0]!.drawings).toMatchObject([{ drawingName: '压制成型设备参数表' }]));
  expect(plan!.drawings).toMatchObject([{ drawingName: '压制成型工艺卡' }]);
});
