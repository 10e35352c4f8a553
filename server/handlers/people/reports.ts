import type { Report, ReviewState } from '@/api/records/people/reports';
import { dateTime, inDays } from '../../world/dates';
import { dailyReports, isReviewer, nextDaily, nextWeekly, weekOf, weeklyReports } from '../../world/people/reports';
import { findStaff, staff } from '../../world/staff';
import { isWithin, search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

type Stored = Report & { createUser: string };

/** The methods for one kind of reports. `id` and `period` are the names of their fields. */
function reportsOf<Row extends Stored>(rows: Row[], id: keyof Row & string, period: keyof Row & string) {
  const find = (given: unknown): Row => rows.find((row) => String(row[id]) === String(given)) ?? refuse('汇报不存在或已被删除');
  const ofStaff =
    ({ staffId }: Body) =>
    (row: Row) =>
      !staffId || findStaff(row.createUser)?.staffId === staffId;
  const received = (userName: string): Row[] => rows.filter(({ createUser }) => isReviewer(userName, createUser));
  const isWritten = (userName: string, value: unknown): boolean => rows.some((row) => row.createUser === userName && row[period] === value);
  return {
    isWritten,
    written: (asked: Body, userName: string) =>
      page(search(rows.filter(({ createUser }) => createUser === userName).filter(isWithin(asked)), asked), asked),
    received: (asked: Body, userName: string) =>
      page(search(received(userName).filter(ofStaff(asked)).filter(isWithin(asked)), { reviewStatus: asked['reviewStatus'] }), asked),
    writers: ({ reviewStatus, staffName, ...asked }: Body, userName: string) => {
      const writers = received(userName).filter((row) => row.reviewStatus === reviewStatus);
      const people = staff.filter((member) => writers.some(({ createUser }) => createUser === member.userName));
      return page(unique(search(people, { staffName }), 'staffId'), asked);
    },
    one: (given: unknown, userName: string): Row => {
      const report = find(given);
      return report.createUser === userName || isReviewer(userName, report.createUser) ? report : refuse('您没有查看该汇报的权限');
    },
    save: (entry: Body, made: Body, userName: string): void => {
      if (isWritten(userName, entry[period])) throw '该日期已有汇报';
      rows.unshift({ ...entry, ...made, createUser: userName, createDate: dateTime(), reviewStatus: 'PENDING_REVIEW' } as Body as Row);
    },
    update: (entry: Body, userName: string): void => {
      const report = find(entry[id]);
      if (report.createUser !== userName || report.reviewStatus !== 'PENDING_REVIEW') refuse('该汇报已审阅，不能修改');
      // Clients leave out an empty list of remarks.
      Object.assign(report, { recommendationList: undefined }, entry);
    },
    review: (ids: unknown[], userName: string, reviewComments?: string): void => {
      const reports = ids.map(find);
      const waits = ({ createUser, reviewStatus }: Row): boolean => isReviewer(userName, createUser) && reviewStatus === 'PENDING_REVIEW';
      if (!reports.every(waits)) refuse('汇报已被审阅，请刷新后重试');
      for (const report of reports) Object.assign(report, { reviewStatus: 'REVIEWED' satisfies ReviewState, reviewComments });
    },
  };
}

const daily = reportsOf(dailyReports, 'dailyId', 'dailyDate');
const weekly = reportsOf(weeklyReports, 'weeklyId', 'weeklyDate');

const offeredDays = (userName: string): string[] =>
  [-3, -2, -1, 0].map((days) => inDays(days)).filter((date) => !daily.isWritten(userName, date));
const offeredWeeks = (userName: string) =>
  [2, 1, 0].map((weeks) => weekOf(weeks)).filter(({ weeklyDate }) => !weekly.isWritten(userName, weeklyDate));

/** Daily and weekly reports, and their reviews. */
export const reports = {
  vodidiPersonal: {
    getMyDailyDate: (_asked, userName) => offeredDays(userName).join(','),
    listMyDailyRecordPage: daily.written,
    saveMyDailyRecord: (entry, userName) => daily.save(entry, { dailyId: nextDaily() }, userName),
    updateMyDailyRecord: daily.update,
    listReviewDailyRecordPage: daily.received,
    listReviewDailyBYStaffName: daily.writers,
    getDailyRecordById: ({ dailyId }, userName) => daily.one(dailyId, userName),
    saveReviewComments: ({ dailyId, reviewComments }, userName) => daily.review([dailyId], userName, reviewComments),
    saveBatchReviewComments: ({ ids }, userName) => daily.review(ids, userName),

    getMyWeeklyDate: (_asked, userName) =>
      Object.fromEntries(offeredWeeks(userName).map(({ cycleDate, weeklyDate }) => [cycleDate, weeklyDate])),
    listMyWeeklyRecordPage: weekly.written,
    saveMyWeeklyRecord: (entry, userName) => {
      const week = [2, 1, 0].map(weekOf).find(({ weeklyDate }) => weeklyDate === entry.weeklyDate);
      weekly.save(entry, { weeklyId: nextWeekly(), ...week }, userName);
    },
    updateMyWeeklyRecord: weekly.update,
    listReviewWeeklyRecordPage: weekly.received,
    listReviewWeeklyByStaffName: weekly.writers,
    getWeeklyRecordById: ({ weeklyId }, userName) => weekly.one(weeklyId, userName),
    saveReviewCommentsWeek: ({ weeklyId, reviewComments }, userName) => weekly.review([weeklyId], userName, reviewComments),
    saveBatchReviewCommentsWeek: ({ ids }, userName) => weekly.review(ids, userName),
  },
} satisfies Handlers;
