import { screen, waitFor } from '@testing-library/react-native';
import type { ProcedureDefect } from '@/api/records/mom/rework';
import { Toast } from '@/core/overlay/Toast';
import { inspectionRules } from '@/screens/mom/kit/inspection/inspectionRules';
import { InspectionSheet } from '@/screens/mom/kit/inspection/InspectionSheet';
import { numberedItems, numberedReading } from '@/screens/mom/kit/inspection/numbered';
import { dispatchOf, reworkOf } from '@/screens/mom/operations/rework/reworkForms';
import { MomProductionProcedureRework } from '@/screens/mom/operations/rework/reworkScreens';
import { momProductionLists } from '../../server/handlers/mom/production';
import { momRework } from '../../server/handlers/mom/rework';
import { checkItems } from '../../server/world/mom/inspection';
import { procedures, report } from '../../server/world/mom/production';
import { lineDefects, procedureDefects, reworkLine } from '../../server/world/mom/rework';
import { isWaitingForRest, orders, start, withReceipts } from '../../server/world/production/tasks';
import { waitingGoods } from '../../server/world/quality/goods';
import { connectStandIn, open, outcome, pointsOf, press, tap, type } from '../standIn';

afterEach(() => Toast.hide());

test.each<[unitType: string, quantity: string, dispatched: unknown, reworked: unknown]>([
  ['Quantity_Unit', '5', 5, 5],
  ['Quantity_Unit', '6', '派工数量不能大于次品计划数量', '返工量应小于待返工量'],
  ['Quantity_Unit', '1.5', '大于零的整数', '大于零的整数'],
  ['Quantity_Unit', '一', '大于零的整数', '大于零的整数'],
  ['Weight_Unit', '1.2345', 1.2345, 1.2345],
  ['Weight_Unit', '1.23456', '大于零的浮点型(保留四位小数)', '大于零的浮点型(保留四位小数)'],
  ['Weight_Unit', '0', '大于零的浮点型(保留四位小数)', '大于零的浮点型(保留四位小数)'],
])('of 5 %s %s are taken or refused', (unitType, value, dispatched, reworked) => {
  const row: ProcedureDefect = { unitType, defectivePlanQuantity: 5, dispatchQuantity: '5' };
  const entered = { defectiveReworkQuantity: { value } };
  expect(outcome(() => dispatchOf(row, entered).quantity)).toEqual(dispatched);
  expect(outcome(() => reworkOf(row, entered).defectiveReworkQuantity)).toEqual(reworked);
});

test('where nobody knows how much waits, any quantity is taken', () => {
  const entered = { defectiveReworkQuantity: { value: '7' } };
  expect([dispatchOf({}, entered).quantity, reworkOf({}, entered).defectiveReworkQuantity]).toEqual([7, 7]);
});

test('readings under numbers come back as they were entered', () => {
  const items = checkItems('1', 'all', 'upTo');
  const sheet = new InspectionSheet(inspectionRules.reporting, items);
  sheet.choose(0, '不合格', '划痕');
  // This is the second of three readings.
  sheet.enter(4, '0.6');
  const span = sheet.tables.spans[0]!.readings[0]!.place;
  sheet.pickTime(span, true, new Date('2026-03-02T08:10:00'));
  sheet.pickTime(span, false, new Date('2026-03-02T08:00:00'));
  const saved = numberedItems(sheet);
  expect(saved.map(({ id }) => id)).toEqual(items.map(({ id }) => id));
  expect(saved[3]).toMatchObject({ inspectResult1: '', inspectResult2: '0.6', isColorStyle1: false, isColorStyle2: true });
  const again = new InspectionSheet(inspectionRules.reporting, saved, { given: numberedReading });
  expect(again.readings.map(({ value, flag }) => [value, flag])).toEqual(sheet.readings.map(({ value, flag }) => [value, flag]));
});

test('what a line has made of a started order waits for an inspector, or is reworked first', () => {
  const order = orders.find((each) => each.status === 'SCHEDULED' && !isWaitingForRest(each))!;
  start(order);
  report(
    procedures.find(({ manufactureSn }) => manufactureSn === order.manufactureSn)!,
    { qualifiedQuantity: 100, defectiveQuantity: 7 },
    '',
  );
  const made = () => [
    withReceipts(order).items[0]!.productionQuantity,
    waitingGoods('product').find(({ businessNo }) => businessNo === order.manufactureSn)?.items?.[0]?.pendingQuantity,
  ];
  expect(made()).toEqual([100, 100]);
  reworkLine({ id: lineDefects.at(-1)!.id, rejectsEnum: 'QUALITY_PRODUCT', defectiveReworkQuantity: 5 });
  expect(made()).toEqual([105, 105]);
  expect(
    lineDefects.find(({ status, manufactureSn }) => status === 'ALREADY_DISPATCHED' && manufactureSn === order.manufactureSn),
  ).toMatchObject({ dispatchQuantity: 2 });
});

test('inspected goods go on where their inspection was left, others are only counted', async () => {
  connectStandIn([momRework, momProductionLists]);
  open(MomProductionProcedureRework, { tabValue: 'WAIT_REWORKED', pointList: pointsOf(['查询']) });
  await tap('待返工');
  await tap('返工');
  await press('外观 请选择');
  await tap('不涉及');
  await type('平整度 第2次', '0.7');
  await tap('保存');
  await waitFor(() => expect(screen.queryByText('定性检查项目')).toBeNull());
  await tap('返工');
  expect(await screen.findByText('不涉及')).toBeTruthy();
  expect(screen.getByDisplayValue('0.7')).toBe(screen.getByLabelText('平整度 第2次'));
  expect(procedureDefects.find(({ saved }) => saved)?.status).toBe('WAIT_REWORKED');
  await tap('取消');
  // This defect has no inspection items, although its procedure is inspected.
  await tap('返工', 2);
  expect(await screen.findByText('产品质量')).toBeTruthy();
});

test('reworked goods are not called bad for what was not read yet', () => {
  const sheet = new InspectionSheet(inspectionRules.rework, checkItems('1', 'short'));
  sheet.choose(0, '合格');
  expect(sheet.result).toBe('');
  sheet.enter(1, '9');
  expect(sheet.result).toBe('不合格');
  sheet.enter(1, '0.8');
  sheet.enter(2, '7');
  expect(sheet.result).toBe('合格');
});
