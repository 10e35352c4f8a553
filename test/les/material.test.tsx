import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import { Provider } from 'react-redux';
import LesHome from '@/app/home/LesHome';
import type { PageProps } from '@/components/page/pageProps';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { menuTables } from '@/core/menus/menuTables';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { appStore } from '@/core/store/appStore';
import { documentsChanged } from '@/documents/changes';
import { orderOf, punctuality } from '@/screens/les/material/deliveryWork';
import { callable, callOf } from '@/screens/les/material/demandPlans';
import {
  LesLineDeliveryWork,
  LesLineDeliveryWorkDetail,
  LesLineDemandPlanDetail,
  LesProcessDemandPlanDetail,
} from '@/screens/les/material/materialScreens';
import { addMaterial, requestOf } from '@/screens/les/material/requestEntry';
import { callableOf, sortedCallOf } from '@/screens/les/sorted/sortedPlans';
import { lesMaterial } from '../../server/handlers/les/material';
import { demandPlans, stateOf, works } from '../../server/world/les/plans';
import { connectStandIn, open, press, tap, type } from '../standIn';

beforeAll(() => connectStandIn([lesMaterial], 'xudayong'));
afterEach(() => {
  Toast.hide();
  act(() => Layer.closeAll());
});

const haste = { urgent: { value: 'URGENT' }, minutes: { value: '20' } };
const pieces = { productId: '1', productName: '匣钵', unitType: 'Quantity_Unit', residuePlanQuantity: 10 };
const kilos = { ...pieces, unitType: 'Weight_Unit' };

describe('material is called', () => {
  const callWith = (num: string, line = pieces, given: object = haste, type: 'PRODUCTION_LINE' | 'PROCESSES' = 'PRODUCTION_LINE') =>
    callOf(type, { distributionPlanId: '5' }, { lines: [{ ...line, num }], haste: given });

  test.each<[string, Parameters<typeof callWith>]>([
    ['输入数量不能超过带出数量!', ['10.55555', pieces, {}]],
    ...['1.5', '0', '-1', '', '1,5'].map((num): [string, Parameters<typeof callWith>] => [
      '数量单位只能输入正整数,非数量单位只能保留4位小数!',
      [num, pieces, {}],
    ]),
    ['数量单位输入正整数,非数量单位大于零保留4位小数!', ['0.00001', kilos, {}, 'PROCESSES']],
    ['紧急程度不能为空!', ['1', pieces, {}]],
    ['要求到达时间不能为空!', ['1', pieces, { urgent: haste.urgent }]],
    ['请输入正整数!', ['1', pieces, { ...haste, minutes: { value: '05' } }]],
  ])('%s', (fault, given) => expect(() => callWith(...given)).toThrow(fault));

  test.each([
    ['7', pieces, 7],
    ['007', pieces, 7],
    ['2.0', pieces, 2],
    ['0.0001', kilos, 0.0001],
    ['1.123456', { ...kilos, residuePlanQuantity: 1.123456 }, 1.123456],
  ])('%s is a quantity', (num, line, demandQuantity) => {
    const { adjustmentDTOList, requiredArrivalTimeQuantity } = callWith(num, line);
    expect([adjustmentDTOList[0]?.demandQuantity, requiredArrivalTimeQuantity]).toEqual([demandQuantity, 20]);
  });

  test('lines delivered beyond their plan do not keep the others back', () => {
    const spent = [0, -20, undefined].map((residuePlanQuantity) => ({ ...pieces, residuePlanQuantity }));
    expect(callable([...spent, pieces])).toEqual([{ ...pieces, num: '10' }]);
    expect(() => callable(spent)).toThrow('剩余计划量为0，请去补料！');
    expect(() => callable([])).toThrow('请选择！');
  });
});

test('an order takes no more than others have left', () => {
  const line = { ...pieces, demandQuantity: 10, orderQuantity: 4, num: '7' };
  expect(() => orderOf('PRODUCTION_LINE', {}, [line])).toThrow('不能超过带出数量!');
  expect(() => orderOf('PROCESSES', {}, [line])).toThrow('匣钵输入数量不能超过6!');
  expect(orderOf('PROCESSES', {}, [{ ...line, num: '6' }]).itemDTOList).toEqual([
    expect.objectContaining({ materialName: '匣钵', orderQuantity: 6 }),
  ]);
  const gone = { ...line, orderQuantity: 10, num: '0' };
  expect(orderOf('PROCESSES', {}, [gone, { ...line, num: '6' }]).itemDTOList).toHaveLength(1);
  expect(() => orderOf('PROCESSES', {}, [gone])).toThrow('请选择！');
  expect(() => orderOf('PROCESSES', {}, [{ ...line, num: '0' }])).toThrow('数量单位只能输入正整数');
});

test.each([
  [-90, '提前1分钟'],
  [59, '准时'],
  [180, '迟到3分钟'],
  [undefined, ''],
])('what arrives %s seconds late is "%s"', (late, text) => {
  const requiredArrivalTime = Date.UTC(2026, 0, 5);
  expect(punctuality({ requiredArrivalTime, reachDate: late && requiredArrivalTime + late * 1000 })).toBe(text);
});

describe('material is requested beyond the plan', () => {
  const entry = (quantity: string, unitType: string) => ({
    material: { value: '1', label: '釉料', unitType },
    quantity: { value: quantity },
  });
  const add = (quantities: string[], unitType = 'Weight_Unit') =>
    quantities.reduce<ReturnType<typeof addMaterial>>((lines, quantity) => addMaterial(lines, entry(quantity, unitType)), []);

  test('equal material grows', () =>
    expect(add(['2.5', '1.25'])).toEqual([expect.objectContaining({ materialId: '1', replenishQuantity: '3.75' })]));

  test.each([
    ['2.5', 'Quantity_Unit', '请输入11位以下的正整数'],
    ['123456789012', 'Quantity_Unit', '请输入11位以下的正整数'],
    ['1234567890.12', 'Weight_Unit', '请输入大于零11位以下的数字(四位小数)'],
  ])('%s (%s) is refused', (quantity, unitType, fault) => expect(() => add([quantity], unitType)).toThrow(fault));

  test('lines need material, processes do not', () => {
    expect(() => requestOf('PRODUCTION_LINE', { head: haste, lines: [] })).toThrow('请添加物料信息!');
    expect(requestOf('PROCESSES', { head: haste, lines: [] })).toMatchObject({
      requiredArrivalTimeQuantity: '20',
      replenishMaterialItems: [],
    });
  });
});

describe('sorted material is called as a whole', () => {
  test.each([
    [{ sortQuantity: 102.5, deliveredAchieveQuantity: 60, quantityInDelivery: '40', undeliveredQuantity: undefined }, 3],
    [{ sortQuantity: 60, deliveredAchieveQuantity: 60 }, 0],
    [{ sortQuantity: 60, deliveredAchieveQuantity: 62.5 }, 0],
  ])('%j leaves %s', (plan, left) => expect(callableOf(plan)).toBe(left));

  test.each([
    ['', '数量不能为空!'],
    ['0', '数量不能为空!'],
    ['1.5', '请输入11位以下的正整数'],
    ['123456789012', '请输入11位以下的正整数'],
    ['11', '不能超出带出数量!'],
  ])('"%s": %s', (value, fault) => expect(() => sortedCallOf({ sortQuantity: 10 }, { quantity: { value } })).toThrow(fault));

  test('its minutes are sent as a text', () =>
    expect(sortedCallOf({ sortQuantity: 10 }, { ...haste, quantity: { value: '7.0' } })).toMatchObject({
      demandQuantity: 7,
      requiredArrivalTimeQuantity: '20',
    }));
});

test('the next call appears while the list is in front, but moves no rows to which the driver has scrolled', async () => {
  const timers = jest.spyOn(globalThis, 'setInterval');
  const aMinute = (): void => timers.mock.calls.forEach(([look, time]) => time === 60_000 && look());
  open(LesLineDeliveryWork);
  await screen.findByText(/^共有/);
  works.unshift({ ...works[0]!, type: 'PRODUCTION_LINE', status: 'IN_CALL', wishMaterialId: 'next', productName: '下一个' });
  aMinute();
  const next = await screen.findByText('下一个');
  const asked = jest.spyOn(lesMaterial.lesNon!, 'listDeliveryWork');
  const size = { width: 390, height: 800 };
  const scrollTo = (y: number): void => {
    fireEvent.scroll(next, { nativeEvent: { contentOffset: { x: 0, y }, contentSize: size, layoutMeasurement: size } });
  };
  scrollTo(90);
  aMinute();
  expect(asked).not.toHaveBeenCalled();
  // Whoever has only touched it waits for the next call all the same.
  scrollTo(25);
  aMinute();
  expect(asked).toHaveBeenCalledTimes(1);
  works.shift();
});

test('a driver whose list cannot be read again is told once, not each minute', async () => {
  const timers = jest.spyOn(globalThis, 'setInterval').mockClear();
  open(LesLineDeliveryWork);
  await screen.findByText(/^共有/);
  const refused = jest.spyOn(lesMaterial.lesNon!, 'listDeliveryWork').mockClear();
  refused.mockImplementation(() => {
    throw '服务器开小差了';
  });
  const tell = jest.spyOn(Toast, 'show');
  for (const times of [1, 2]) {
    timers.mock.calls.forEach(([look, time]) => time === 60_000 && look());
    await waitFor(() => expect(refused).toHaveBeenCalledTimes(times));
    await act(async () => {});
    act(Toast.hide);
  }
  expect(tell).toHaveBeenCalledTimes(1);
  refused.mockRestore();
});

test('a line that was looked up among past deliveries hides no call', async () => {
  open(LesLineDeliveryWork);
  await tap('已配送');
  await press('搜索');
  await type('生产线', '一号线');
  await tap('确定');
  await screen.findByText('条件：一号线');
  await tap('需料呼叫中');
  expect(screen.getAllByText('条件：一号线')).toHaveLength(1);
});

test('of two lines with one material the ticked one is called, taken as an order, and counted by its plan', async () => {
  const plan = demandPlans('PRODUCTION_LINE').find((each) => stateOf(each) === 'CONDUCT')!;
  const last = plan.demandPlanItem.at(-1)!;
  const waiting = last.undeliveredQuantity!;
  open(LesLineDemandPlanDetail, { distributionPlanId: plan.distributionPlanId, tabValue: 'CONDUCT' });
  await press(`选择${last.productName!}`, -1);
  await tap('要料呼叫');
  await type(`${last.productName!}数量`, '15');
  await tap('紧急');
  await type('要求到达时间', '20');
  await tap('确定');
  await waitFor(() => expect(last).toMatchObject({ undeliveredQuantity: waiting + 15, residuePlanQuantity: 25 }));
  screen.unmount();

  const [{ wishMaterialId } = {}] = works;
  open(LesLineDeliveryWorkDetail, { wishMaterialId, tabValue: 'IN_CALL' });
  await press('全选');
  await tap('接单');
  await tap('确定');
  await waitFor(() => expect(works[0]).toMatchObject({ status: 'RECEIVED_ORDER', deliveryPeopleName: '许大勇' }));
  expect(works.some((work) => work.wishMaterialId === wishMaterialId)).toBe(false);
});

test('what a colleague has taken meanwhile is not offered again', async () => {
  const { wishMaterialId, wishMaterialItems: [line, ...rest] = [] } = works.find(
    (work) => work.type === 'PRODUCTION_LINE' && work.status === 'IN_CALL',
  )!;
  open(LesLineDeliveryWorkDetail, { wishMaterialId, tabValue: 'IN_CALL' });
  await press('全选');
  line!.orderQuantity = line!.demandQuantity! - 1;
  const { now } = Date;
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now() + 60_000);
  await tap('接单');
  expect(await screen.findByLabelText(`${line!.productName!}数量`)).toHaveProp('value', '1');
  clock.mockRestore();
  // Another one takes the rest while the dialog is open.
  line!.orderQuantity = line!.demandQuantity!;
  await act(async () => documentsChanged());
  await screen.findByText('已被接单');
  expect(screen.getByLabelText(`${line!.productName!}数量`)).toHaveProp('value', '0');
  screen.unmount();
  open(LesLineDeliveryWork);
  await screen.findByText(`${rest[0]!.productName!} 等${rest.length}种`);
});

test('what a colleague has called meanwhile goes from the open call, also if that is all of it', async () => {
  const { distributionPlanId, demandPlanItem } = demandPlans('PROCESSES').find((each) => stateOf(each) === 'CONDUCT')!;
  const { productName } = demandPlanItem.find(({ residuePlanQuantity }) => Number(residuePlanQuantity) > 0)!;
  open(LesProcessDemandPlanDetail, { distributionPlanId, tabValue: 'CONDUCT' });
  await press('全选');
  await tap('要料呼叫');
  await screen.findAllByLabelText(`${productName!}数量`);
  for (const line of demandPlanItem) line.residuePlanQuantity = 0;
  await act(async () => documentsChanged());
  await waitFor(() => expect(screen.queryAllByLabelText(`${productName!}数量`)).toHaveLength(0));
});

test('material that a colleague has called is not called again unseen', async () => {
  const { distributionPlanId, demandPlanItem } = demandPlans('PRODUCTION_LINE').find((each) => stateOf(each) === 'CONDUCT')!;
  const line = demandPlanItem.find(({ residuePlanQuantity }) => Number(residuePlanQuantity) > 1)!;
  const { length } = works;
  open(LesLineDemandPlanDetail, { distributionPlanId, tabValue: 'CONDUCT' });
  await press(`选择${line.productName!}`);
  await tap('要料呼叫');
  await type(`${line.productName!}数量`, '1');
  // One kind is called, whatever the plan holds.
  expect(screen.queryByText(/等\d+种/)).toBeNull();
  await tap('紧急');
  await type('要求到达时间', '20');
  Object.assign(line, { undeliveredQuantity: 40, quantityInDelivery: 2 });
  await tap('确定');
  await screen.findByText('其中有刚被呼叫过的，请核对后再提交');
  await screen.findByText(`已呼叫未送达42${line.unitName!}`);
  expect(works).toHaveLength(length);
  await tap('确定');
  await waitFor(() => expect(works).toHaveLength(length + 1));
});

test('a driver reads on the detail where to go, and which calls are late', async () => {
  const [late, early] = works.filter(({ status }) => status === 'IN_CALL') as [(typeof works)[number], (typeof works)[number]];
  late.wishMaterialItems![0]!.requiredArrivalTime = Date.now() - 60_000;
  early.wishMaterialItems![0]!.requiredArrivalTime = Date.now() + 600_000;
  for (const [{ wishMaterialId, productionLineName }, count] of [
    [late, 1],
    [early, 0],
  ] as const) {
    open(LesLineDeliveryWorkDetail, { wishMaterialId, tabValue: 'IN_CALL' });
    await screen.findByText(productionLineName!);
    expect(screen.queryAllByText(/已迟到/)).toHaveLength(count);
    screen.unmount();
  }
});

test('the pages at hand stay as the user left them, also without any', async () => {
  appStore.dispatch({ type: 'SET_SYSID', sysId: 20 });
  appStore.dispatch({ type: 'SET_AUTHORITIES', auth: authoritiesOf(menuTables, ['LesSortPlan']) });
  const Home = (props: PageProps): React.ReactNode => (
    <Provider store={appStore}>
      <LesHome {...props} />
    </Provider>
  );
  open(Home);
  await tap('编辑');
  await press('移除 分拣件配送计划');
  await screen.findByText('还没有常用功能，请在下方添加');
  screen.unmount();
  open(Home);
  await screen.findByText('还没有常用功能，请在下方添加');
});
