/*
 * Builds lists of daily and weekly reports in memory when the module loads, and decides who may
 * read a report as a reviewer. dailyOf and weeklyOf each fill in a default report and lay the
 * caller's fields over it; weeklyOf takes the dates and names of its week from weekOf. Dates count
 * back from the current day, so the lists look recent at each start but don't move on while the
 * process runs.
 */
import type { DailyReport, Report, WeeklyReport } from '@/api/records/people/reports';
import { dateTime, daysAgo, inDays } from '../dates';
import { idsAfter } from '../record';
import { findStaff, staff } from '../staff';

export type StoredDaily = DailyReport & { createUser: string; dailyId: string };
export type StoredWeekly = WeeklyReport & { createUser: string; weeklyId: string };

export const nextDaily = idsAfter(4100);
export const nextWeekly = idsAfter(5100);

/**
 * The title must end in one of the two words. An unknown user or a missing position becomes '' and
 * so doesn't count as a head.
 */
const isHead = (userName: string): boolean => /(经理|主管)$/.test(findStaff(userName)?.positionName ?? '');

/** Whether a user reads somebody's reports. Heads read those of their staff, and the head of the management reads those of heads. */
export function isReviewer(userName: string, writer: string): boolean {
  const department = (name: string) => findStaff(name)?.departmentId;
  // Within one department this answer is final, so two heads of the same department don't review
  // each other and nobody reviews themselves.
  if (department(userName) === department(writer)) return isHead(userName) && !isHead(writer);
  // The first entry of staff defines which department is the management, so reordering that list
  // changes who reviews the heads.
  return department(userName) === staff[0]!.departmentId && isHead(userName) && isHead(writer);
}

const reviewed: Report = { reviewStatus: 'REVIEWED', reviewComments: '已阅，继续跟进' };

/** A report that was written some days ago. */
function dailyOf(createUser: string, days: number, own: Omit<DailyReport, 'dailyId' | 'createUser'> = {}): StoredDaily {
  // own is spread last: a key given as undefined erases the default, while a key left out keeps
  // it.
  return {
    dailyId: nextDaily(),
    createUser,
    dailyDate: inDays(-days),
    createDate: dateTime(daysAgo(days, '17:45')),
    reviewStatus: 'PENDING_REVIEW',
    dailyFocusList: [
      { focus: '回访老客户', completeStatus: 'COMPLETED' },
      { focus: '跟进春晖装饰的报价', completeStatus: 'PARTIALLY_COMPLETED' },
    ],
    dailyWorkSummaryList: ['客户对交期比较满意', '两家客户希望增加小包装'],
    tomorrowWorkOutlookList: ['把报价单发给客户'],
    recommendationList: undefined,
    ...own,
  };
}

const sellers = ['zhaomingxuan', 'sunjiayi', 'zhousiyuan', 'wujiawei', 'xumengqi', 'zhuhaoran'];

export const dailyReports: StoredDaily[] = [
  dailyOf('wangfang', 2),
  dailyOf('wangfang', 3, {
    dailyFocusList: [{ focus: '参加经销商大会，并与华东区十二家经销商逐一讨论明年的进货计划和返利办法', completeStatus: 'PENDING' }],
    recommendationList: ['建议把大会改在月初'],
  }),
  ...[4, 5].map((days) => dailyOf('wangfang', days, reviewed)),
  dailyOf('wangfang', 6, { ...reviewed, reviewComments: undefined }),
  // A report with nothing but its date
  dailyOf('zhaomingxuan', 1, { dailyFocusList: [], dailyWorkSummaryList: undefined, tomorrowWorkOutlookList: [] }),
  dailyOf('sunjiayi', 1, { createDate: undefined }),
  ...[2, 3, 4, 5].flatMap((days) => sellers.map((seller) => dailyOf(seller, days))),
  ...sellers.map((seller) => dailyOf(seller, 8, reviewed)),
  dailyOf('chenyu', 1),
  dailyOf('wuxiaomei', 1, { recommendationList: ['叉车电瓶需要更换'] }),
  dailyOf('zhoujianguo', 1, reviewed),
];

const day = 24 * 3600 * 1000;

/** The week that began so many weeks ago: its Monday and its name. */
export function weekOf(weeks: number) {
  const today = new Date();
  // (getDay() + 6) % 7 counts the days since Monday: Monday 1 gives 0, Sunday 0 gives 6. On a
  // Wednesday with weeks = 1 this goes back 2 + 7 = 9 days. Noon keeps the date right when a clock
  // change shifts the sums below by an hour.
  const monday = daysAgo(((today.getDay() + 6) % 7) + 7 * weeks, '12:00');
  const sunday = new Date(monday.getTime() + 6 * day);
  // A week belongs to the year of its Thursday.
  const thursday = new Date(monday.getTime() + 3 * day);
  // Noon matters here too: Thursday 8 January is 7.5 days after the start of the year, and 7.5 / 7
  // rounds up to week 2, where midnight would give exactly 1.
  const number = Math.ceil((thursday.getTime() - new Date(thursday.getFullYear(), 0, 1).getTime()) / day / 7);
  // The Swedish locale writes 2026-03-09, which becomes 03.09.
  const short = (date: Date): string => date.toLocaleDateString('sv').slice(5).replace('-', '.');
  const createCycleDate = `${short(monday)}～${short(sunday)}`;
  return {
    weeklyDate: monday.toLocaleDateString('sv'),
    cycleDate: `${thursday.getFullYear()}年第${number}周（${createCycleDate}）`,
    createCycleDate,
  };
}

function weeklyOf(createUser: string, weeks: number, own: Omit<WeeklyReport, 'weeklyId' | 'createUser'> = {}): StoredWeekly {
  // The creation date lies whole weeks back, so it has today's weekday and falls inside the week
  // that weekOf(weeks) names.
  return {
    weeklyId: nextWeekly(),
    createUser,
    ...weekOf(weeks),
    createDate: dateTime(daysAgo(7 * weeks, '18:10')),
    reviewStatus: 'PENDING_REVIEW',
    workItemList: [
      { workTasks: '完成三家客户的续约', tasksTime: '周五', actualPerformance: '两家已签，一家下周签', existingProblems: '法务审核较慢' },
    ],
    myExperienceSummaryList: ['合同条款提前两周发给客户'],
    workPlanList: [{ expectWorkTasks: '拜访松江片区经销商', expectTasksTime: '周三前' }],
    recommendationList: undefined,
    ...own,
  };
}

export const weeklyReports: StoredWeekly[] = [
  weeklyOf('wangfang', 1),
  weeklyOf('wangfang', 2, reviewed),
  ...[1, 2, 3, 4].flatMap((weeks) => sellers.map((seller) => weeklyOf(seller, weeks))),
  // A report without the name of its week
  weeklyOf('helina', 2, { cycleDate: undefined, createCycleDate: undefined, workItemList: undefined }),
  ...sellers.map((seller) => weeklyOf(seller, 5, reviewed)),
];
