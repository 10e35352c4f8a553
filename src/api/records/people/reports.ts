import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Staff } from './staff';

type List<Item> = Item[];

export type ReviewState = 'PENDING_REVIEW' | 'REVIEWED';

/** An employee's report for a day or a week. */
export interface Report {
  createDate?: WrittenDate;
  /** The author's login name. */
  createUser?: string;
  staff?: Staff;
  reviewStatus?: ReviewState;
  /** The reviewer's comments. */
  reviewComments?: string;
}

export interface DailyReport extends Report {
  dailyId?: Id;
  /** "YYYY-MM-DD" */
  dailyDate?: WrittenDate;
  dailyFocusList?: List<{ focus?: string; completeStatus?: 'PENDING' | 'PARTIALLY_COMPLETED' | 'COMPLETED' }>;
  dailyWorkSummaryList?: List<string>;
  tomorrowWorkOutlookList?: List<string>;
  recommendationList?: List<string>;
}

export interface WeeklyReport extends Report {
  weeklyId?: Id;
  weeklyDate?: string;
  /** The week in words. `createCycleDate` has its days. */
  cycleDate?: string;
  createCycleDate?: string;
  workItemList?: List<{
    workTasks?: string;
    tasksTime?: WrittenDate;
    actualPerformance?: string;
    existingProblems?: string;
    improvementMeasures?: string;
  }>;
  myExperienceSummaryList?: List<string>;
  workPlanList?: List<{ expectWorkTasks?: string; expectTasksTime?: string }>;
  recommendationList?: List<string>;
}

/** The fields that the author sends. */
export type DailyEntry = Omit<DailyReport, keyof Report>;
export type WeeklyEntry = Omit<WeeklyReport, keyof Report | 'cycleDate' | 'createCycleDate'>;
