import { screen, waitFor } from '@testing-library/react-native';
import { Toast } from '@/core/overlay/Toast';
import { VodidiDailyPlanLeader, VodidiDailyPlanList, VodidiDailyPlanMonth } from '@/screens/vodidi/people/plans/planScreens';
import { checkProgress } from '@/screens/vodidi/people/plans/reporting';
import { plans } from '../../server/handlers/people/plans';
import { connectStandIn, open, pointsOf, tap, type } from '../standIn';

const everything = { authorityId: 7, pointList: pointsOf(['查询', '修改', '停启用']) };
const task = (sourceFromId: string, tabValue: string) => ({
  ...everything,
  sourceFromId,
  tabValue,
  _sourceType: 'workTasks',
  path: 'tasks',
});

beforeEach(() => connectStandIn([plans], 'wangfang'));
afterEach(() => Toast.hide());

const range = '进度为10%-50%';
const unreadable = '进度为大于0小于100的浮点型(保留两位小数)';
test.each([
  ['60', { least: 10, most: 50 }, range],
  ['5', { least: 10, most: 50 }, range],
  ['50', { least: 10, most: 50 }, undefined],
  ['100', { most: 0 }, undefined],
  ['0', {}, unreadable],
  ['100.5', { least: undefined }, unreadable],
  ['33.333', {}, unreadable],
  ['一半', { least: 10, most: 50 }, unreadable],
])('a progress of %s within %j', (percent, scope, fault) => {
  const check = (): void => checkProgress(percent, scope);
  if (fault) expect(check).toThrow(fault);
  else check();
});

test('a task from a leader is found while it waits, started, and reported on', async () => {
  const navigate = open(VodidiDailyPlanLeader, task('8101', 'TO_BE_IMPLEMENTED'));
  await tap('开始');
  await tap('确认');
  await screen.findByText('已开始');
  expect(navigate.mock.lastCall![0]).toBe('tasks');
  screen.unmount();

  // The list of tasks may still know the old state.
  open(VodidiDailyPlanLeader, task('8101', 'TO_BE_IMPLEMENTED'));
  await tap('汇报');
  await type('汇报', '已完成一半');
  await tap('确定');
  await screen.findByText('已完成一半');
});

test('the card of a task tells when it was last reported on', async () => {
  open(VodidiDailyPlanList, { ...everything, tabIndex: '交办在办' });
  await screen.findByText('拟定新员工带教办法');
  const reported = () => screen.getAllByText('最近汇报：').length;
  const before = reported();
  await tap('汇报', 2);
  await type('汇报', '已发给各组');
  await tap('确定');
  await waitFor(() => expect(reported()).toBe(before + 1));
});

test('a refused progress stays to be corrected; as a work task the same plan is only shown', async () => {
  open(VodidiDailyPlanList, { ...everything, tabIndex: '月度计划' });
  await screen.findByText('催收逾期货款');
  await tap('汇报', 1);
  await type('进度', '60');
  await type('汇报', '收回一半');
  await tap('确定');
  await screen.findByText('进度为20%-50%');
  await type('进度', '45');
  await tap('确定');
  await screen.findByText('操作成功');
  screen.unmount();

  open(VodidiDailyPlanMonth, task('8306', 'UNDER_WAY'));
  await screen.findByText('45%\n收回一半');
  expect(screen.queryByText('汇报')).toBeNull();
});
