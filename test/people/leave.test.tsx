import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { numberMessage } from '@/components/form/entries';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { menuTables } from '@/core/menus/menuTables';
import type { StaffInfo } from '@/core/store/records';
import { appStore } from '@/core/store/appStore';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { VodidiUserLeave } from '@/screens/vodidi/people/leave/leaveScreens';
import { VodidiOvertimeRest, VodidiOvertimeRestDetail } from '@/screens/vodidi/people/overtime/overtimeScreens';
import { ruleRows, standardRows } from '@/screens/vodidi/people/overtime/pay';
import { restEntry } from '@/screens/vodidi/people/overtime/restEntry';
import { leave } from '../../server/handlers/people/leave';
import { organization } from '../../server/handlers/organization';
import { availableDays, rests } from '../../server/world/people/leave';
import { findStaff } from '../../server/world/staff';
import { connectStandIn, open, pick, pointsOf, press, tap } from '../standIn';

const page = { authorityId: 9, pointList: pointsOf(['查询', '新增', '修改', '删除', '取消', '审批', '提交']) };

/** The delayed answers about people's days of leave. A test releases each of them. */
const held = new Map<string, () => void>();
const slowly = {
  vodidiHuman: {
    employeeLeaveAvailableDays: ({ staffId }: { staffId: string }) =>
      new Promise((resolve) => held.set(staffId, () => resolve(leave.vodidiHuman.employeeLeaveAvailableDays({ staffId })))),
  },
};

beforeEach(() => {
  appStore.dispatch({ type: 'SET_STAFFINFO', info: findStaff('wangfang') as StaffInfo });
  connectStandIn([leave, organization], 'wangfang');
});
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

test('days off are those of whoever was chosen last', async () => {
  connectStandIn([slowly as never, leave, organization], 'wangfang');
  open(VodidiOvertimeRest, page);
  await press('新增');
  await tap('部门');
  await pick('销售部');
  await tap('员工姓名');
  await pick(/^王芳/);
  await tap('员工姓名');
  await pick(/^赵明轩/);
  await waitFor(() => expect(held.size).toBe(2));
  held.get(findStaff('zhaomingxuan')!.staffId)!();
  await screen.findByDisplayValue('2');
  await act(async () => held.get(findStaff('wangfang')!.staffId)!());
  expect(screen.getByDisplayValue('2')).toBeTruthy();
  // The days of people in another department are unknown.
  await tap('部门');
  await pick('采购部');
  await waitFor(() => expect(screen.queryByDisplayValue('2')).toBeNull());
});

test('on the own pages nobody is asked whose days they are, on a detail neither', async () => {
  const { employeeLeaveId } = rests.find(({ status, createUser }) => status === 'WAIT_SUBMIT' && createUser === 'wangfang')!;
  open(VodidiOvertimeRestDetail, { ...page, employeeLeaveId, _sourceType: 'mySelf' });
  await tap('修改');
  await screen.findByDisplayValue('3');
  expect(screen.queryByText('员工姓名')).toBeNull();
  await tap('确定');
  await waitFor(() => expect(rests.find((rest) => rest.employeeLeaveId === employeeLeaveId)).toMatchObject({ status: 'CONDUCT' }));
});

test('the card of the work tab lets whoever may do it ask for days off', async () => {
  appStore.dispatch({ type: 'SET_AUTHORITIES', auth: authoritiesOf(menuTables, ['VodidiOvertimeRest']) });
  open(VodidiOvertimeRest, { _sourceType: 'mySelf' });
  await press('新增');
  await screen.findByDisplayValue(String(availableDays('wangfang')));
  appStore.dispatch({ type: 'SET_AUTHORITIES', auth: [] });
});

describe('days off', () => {
  const days = (availableDays: number, ...date: string[]) => ({ availableDays: { value: availableDays }, date: { value: date } });

  test.each([
    ['none to take', days(0, '2026-12-30'), '可调休天数为0'],
    ['none to take nor chosen', days(0), '可调休天数为0'],
    ['none chosen', days(2), '调休日期不能为空'],
  ])('%s: %#', (_case, entered, refusal) => expect(() => restEntry(entered)).toThrow(refusal));
});

test('a leave that ends before it begins is refused, and what was entered stays', async () => {
  open(VodidiUserLeave, {});
  await press('新增');
  await tap('类别');
  await pick('病假');
  for (const row of ['开始日期', '结束日期']) {
    await tap(row, -1);
    await tap('确定', -1);
  }
  fireEvent.changeText(screen.getByLabelText('备注'), '看牙');
  await tap('确定');
  await screen.findByText('结束时间不能小于等于开始时间');
  expect(screen.getByDisplayValue('看牙')).toBeTruthy();
});

test('the end of a leave is looked for from its start on', async () => {
  open(VodidiUserLeave, {});
  await press('新增');
  const year = new Date().getFullYear() + 1;
  await tap('开始日期', -1);
  await tap(`${year}年`);
  await tap('确定', -1);
  await tap('结束日期', -1);
  await tap('确定', -1);
  expect(screen.getAllByText(new RegExp(`^${year}-`))).toHaveLength(2);
});

describe('what overtime is paid with', () => {
  const standard = standardRows();
  test.each(['0', '12.5', '300'])('%s yuan an hour', (value) => expect(numberMessage(standard, { money: { value } })).toBeUndefined());
  test.each(['012', '12.345', '-1', '1e3'])('never %s', (value) =>
    expect(numberMessage(standard, { money: { value } })).toBe('请输入数字（可保留两位小数)'),
  );
  test.each(['0', '015', '7.5'])('nor from %s minutes', (value) =>
    expect(numberMessage(ruleRows, { time: { value } })).toBe('请输入大于0的整数'),
  );
});
