import { dateText } from '@/core/unit/dates';
import { type Call, call, type Endpoint, type Id, type PageOf, type PageQuery } from '@/api/endpoint';
import type { DailyEntry, DailyReport, Report, ReviewState, WeeklyEntry, WeeklyReport } from '@/api/records/people/reports';
import type { StaffRecord } from '@/api/records/people/staff';
import { vodidiPersonal } from '@/api/vodidiPersonal';
import { namedChoice, knownText, textChoice } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { dailySections, type Section, weeklySections } from './sections';

type Query = PageQuery<'current' | 'size'> & { reviewStatus?: ReviewState };

/** The settings in which daily and weekly reports differ. */
export interface ReportType<Doc extends Report> {
  value: 'DAILY' | 'WEEKLY';
  name: string;
  sections: Section[];
  /** The field with a report's id. */
  id: keyof Doc & string;

  /** Reads the days or weeks for which the user can write a report now. */
  offered: () => Promise<Choice[]>;
  /** The day or week of a report, as a choice and as a text. */
  periodOf: (report: Doc) => Choice | undefined;
  /** The dates on a card: a short one in large letters, and two lines beside it. */
  datesOf: (report: Doc) => { mark?: string; above: string; below: string };

  /** The user's own reports, and those that they review. */
  written: Endpoint<Query, PageOf<Doc>>;
  received: Endpoint<Query, PageOf<Doc>>;
  writers: Endpoint<Query & { staffName?: string }, PageOf<StaffRecord>>;
  read: (id: Id) => Call<Doc | undefined>;
  /** `lists` are the entered items; `report` is the report that is changed. */
  save: (period: string, lists: object, report?: Doc) => Call;
  review: (id: Id, reviewComments: string) => Call;
  reviewAll: (ids: Id[]) => Call;
}

export const daily: ReportType<DailyReport> = {
  value: 'DAILY',
  name: '日报',
  sections: dailySections,
  id: 'dailyId',
  offered: async () => ((await vodidiPersonal.getMyDailyDate({})) ?? '').split(',').filter(Boolean).map(textChoice),
  periodOf: ({ dailyDate }) => knownText(dateText(dailyDate)),
  datesOf: ({ dailyDate, createDate }) => ({
    mark: unit.formatDate(dailyDate, 'DD'),
    above: unit.formatDate(createDate, 'YYYY年MM月DD日'),
    below: createDate ? `${unit.getWeek(createDate)} ${unit.formatDate(createDate, 'HH:mm')}` : '',
  }),
  written: vodidiPersonal.listMyDailyRecordPage,
  received: vodidiPersonal.listReviewDailyRecordPage,
  writers: vodidiPersonal.listReviewDailyBYStaffName,
  read: (dailyId) => call(vodidiPersonal.getDailyRecordById, { dailyId }),
  save: (dailyDate, lists, report) => {
    const entry: DailyEntry = { dailyDate, ...lists };
    return report
      ? call(vodidiPersonal.updateMyDailyRecord, { ...entry, dailyId: report.dailyId })
      : call(vodidiPersonal.saveMyDailyRecord, entry);
  },
  review: (dailyId, reviewComments) => call(vodidiPersonal.saveReviewComments, { dailyId, reviewComments }),
  reviewAll: (ids) => call(vodidiPersonal.saveBatchReviewComments, { ids }),
};

/** The number of a week: "51周" of "2026年第51周". */
const weekNumber = (week?: string): string => /(\d+)周/.exec(week ?? '')?.[0] ?? '';

export const weekly: ReportType<WeeklyReport> = {
  value: 'WEEKLY',
  name: '周报',
  sections: weeklySections,
  id: 'weeklyId',
  offered: async () => Object.entries((await vodidiPersonal.getMyWeeklyDate({})) ?? {}).map(([label, value]) => ({ label, value })),
  periodOf: ({ cycleDate, weeklyDate }) => namedChoice(cycleDate || weeklyDate, weeklyDate),
  datesOf: ({ cycleDate, createCycleDate, createDate }) => ({
    // The server's name for a week may have no number.
    ...(cycleDate && !weekNumber(cycleDate)
      ? { above: cycleDate }
      : { mark: weekNumber(cycleDate), above: unit.formatDate(createDate, 'YYYY年MM月') }),
    below: unit.getFormatShowName([createCycleDate, unit.formatDate(createDate, 'DD日 HH:mm')]),
  }),
  written: vodidiPersonal.listMyWeeklyRecordPage,
  received: vodidiPersonal.listReviewWeeklyRecordPage,
  writers: vodidiPersonal.listReviewWeeklyByStaffName,
  read: (weeklyId) => call(vodidiPersonal.getWeeklyRecordById, { weeklyId }),
  save: (weeklyDate, lists, report) => {
    const entry: WeeklyEntry = { weeklyDate, ...lists };
    return report
      ? call(vodidiPersonal.updateMyWeeklyRecord, { ...entry, weeklyId: report.weeklyId })
      : call(vodidiPersonal.saveMyWeeklyRecord, entry);
  },
  review: (weeklyId, reviewComments) => call(vodidiPersonal.saveReviewCommentsWeek, { weeklyId, reviewComments }),
  reviewAll: (ids) => call(vodidiPersonal.saveBatchReviewCommentsWeek, { ids }),
};
