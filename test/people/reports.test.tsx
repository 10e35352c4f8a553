import { screen, waitFor } from '@testing-library/react-native';
import { call } from '@/api/endpoint';
import { vodidiPersonal } from '@/api/vodidiPersonal';
import { Toast } from '@/core/overlay/Toast';
import type { Page } from '@/documents/operation';
import { furtherIds } from '@/screens/vodidi/people/reports/Neighbours';
import { VodidiDailyLogDaily, VodidiDailyLogReview, VodidiDailyLogReviewDetail } from '@/screens/vodidi/people/reports/reportScreens';
import { dailyReports } from '@/screens/vodidi/people/reports/reports';
import { daily } from '@/screens/vodidi/people/reports/reportTypes';
import { dailySections, type Item, itemOf, storedLists, weeklySections, withItem } from '@/screens/vodidi/people/reports/sections';
import { organization } from '../../server/handlers/organization';
import { reports } from '../../server/handlers/people/reports';
import { dailyReports as storedReports } from '../../server/world/people/reports';
import { connectStandIn, open, pick, press, tap, type } from '../standIn';

afterEach(() => Toast.hide());

const [focus, summary] = dailySections as [(typeof dailySections)[0], (typeof dailySections)[0]];
const [tasks] = weeklySections as [(typeof weeklySections)[0]];
const entered = (texts: Item) => Object.fromEntries(Object.entries(texts).map(([name, value]) => [name, { value }]));

test.each([
  [focus, { focus: '  ' }, '本日重点工作不能为空'],
  [focus, { focus: '盘点' }, '完成状况不能为空'],
  [summary, {}, '请填写'],
  [tasks, { workTasks: '盘点', actualPerformance: '完成' }, '需完成时间不能为空'],
])('an item lacks something', (section, texts, fault) => expect(() => itemOf(section, entered(texts))).toThrow(fault));

test('a text stands once under its heading, and may stay as it is when its item is changed', () => {
  const items = [{ focus: '盘点 A' }, { focus: '发货' }];
  const same = itemOf(focus, entered({ focus: ' 盘点 A ', completeStatus: 'PENDING' }));
  expect(() => withItem(focus, items, same)).toThrow('请勿重复添加');
  expect(() => withItem(focus, items, same, 1)).toThrow('请勿重复添加');
  expect(withItem(focus, items, same, 0)).toEqual([{ focus: '盘点 A', completeStatus: 'PENDING' }, { focus: '发货' }]);
  expect(withItem(focus, items, { focus: '盘点 a' })).toHaveLength(3);
});

test('only empty remarks are left out of a report', () =>
  expect(storedLists({ dailyWorkSummaryList: [{ dailyWorkSummary: '顺利' }] }, dailySections)).toEqual({
    dailyFocusList: [],
    dailyWorkSummaryList: ['顺利'],
    tomorrowWorkOutlookList: [],
  }));

test('a report is written, reviewed by the head of the department, and its writer sees that', async () => {
  connectStandIn([reports, organization], 'sunjiayi');
  open(VodidiDailyLogDaily);
  await press('新增');
  await press('添加当日工作总结');
  await type('当日工作总结', '签下两家新客户');
  // The user goes back by mistake.
  await press('返回', -1);
  await tap('取消');
  await tap('继续添加');
  await screen.findByText('已添加');
  // The last summary has been added.
  await tap('确定', -1);
  await waitFor(() => expect(screen.queryByText('当日工作总结-新增')).toBeNull());
  await tap('确定', -1);
  await waitFor(() => expect(screen.queryByText('新增日报')).toBeNull());
  screen.unmount();

  connectStandIn([reports, organization], 'wangfang');
  const navigate = open(VodidiDailyLogReview);
  await press(/^查看孙佳怡/);
  const [route, params] = navigate.mock.lastCall!;
  expect(route).toBe('screenDetail');
  screen.unmount();
  open(VodidiDailyLogReviewDetail, params);
  await screen.findByText('签下两家新客户');
  await tap('审阅');
  await type('审阅意见', '继续努力');
  // Meanwhile the writer has changed it.
  const report = storedReports.find(({ dailyWorkSummaryList }) => dailyWorkSummaryList?.[0] === '签下两家新客户')!;
  report.dailyWorkSummaryList = ['签下三家新客户'];
  await tap('确定');
  await screen.findByText('签下三家新客户');
  expect(report.reviewStatus).toBe('PENDING_REVIEW');
  await tap('审阅');
  await type('审阅意见', '继续努力');
  await tap('确定');
  await screen.findByText('继续努力');
  expect(screen.queryByText('审阅')).toBeNull();
  screen.unmount();

  connectStandIn([reports, organization], 'sunjiayi');
  const own = open(VodidiDailyLogDaily);
  await tap('已审阅');
  await press(/^查看/);
  screen.unmount();
  open(VodidiDailyLogReviewDetail, own.mock.lastCall![1]);
  await screen.findByText('继续努力');
});

test('a report in a state that nobody knows shows all else', () => {
  const { headFacts } = dailyReports.tabs[0]!.onDetail!;
  expect(headFacts!({ dailyDate: '2026-12-23', reviewStatus: 'RETURNED' as 'REVIEWED' }, {} as Page)).toEqual([
    ['汇报日期', '2026-12-23'],
    ['审阅状态', undefined],
  ]);
});

test('a day is needed, and when none could be read they are asked for again', async () => {
  let isOnline = false;
  const getMyDailyDate = () => (isOnline ? '2026-12-23,2026-12-24' : Promise.reject('网络连接失败'));
  const saveMyDailyRecord = jest.fn();
  connectStandIn([{ vodidiPersonal: { getMyDailyDate, saveMyDailyRecord } }, reports, organization]);
  open(VodidiDailyLogDaily);
  await press('新增');
  await screen.findByText('网络连接失败');
  await tap('确定');
  await screen.findByText('日期不能为空');
  isOnline = true;
  await press(/^汇报日期/);
  await pick('2026-12-23');
  await tap('确定');
  await waitFor(() => expect(screen.queryByText('新增日报')).toBeNull());
  expect(saveMyDailyRecord).toHaveBeenCalledWith(expect.objectContaining({ dailyDate: '2026-12-23' }), 'zhoujianguo');
});

test('reviews shorten the list, and none is skipped for that', async () => {
  connectStandIn([reports], 'wangfang');
  const reviewStatus = 'PENDING_REVIEW';
  const idsOf = async (current: number) =>
    (await vodidiPersonal.listReviewDailyRecordPage({ current, size: 20, reviewStatus })).records!.map(({ dailyId }) => dailyId!);
  const [known, others] = [await idsOf(1), await idsOf(2)];
  const page = { routeParams: { tabValue: reviewStatus }, read: ({ method, body }) => method(body) } as Page;
  expect(await furtherIds(daily, page, known)).toEqual(others);
  await page.read(call(vodidiPersonal.saveBatchReviewComments, { ids: known.slice(0, 10) }));
  expect(await furtherIds(daily, page, known)).toEqual(others);
  expect(await furtherIds(daily, page, [...known, ...others])).toEqual([]);
});
