import { group, json, type Page, type PageQuery } from './endpoint';
import type {
  ArrangedTask,
  NewTask,
  SystemTask,
  TaskClass,
  TaskCountQuery,
  TaskCounts,
  TaskQuery,
  TaskReport,
} from './records/people/tasks';
import type { DailyEntry, DailyReport, ReviewState, WeeklyEntry, WeeklyReport } from './records/people/reports';
import type { StaffRecord } from './records/people/staff';

interface OtherMatterQuery extends PageQuery<'current' | 'size'> {
  workflowFlag?: string;
  moduleState?: string;
  otherNo?: string;
  /** Whose approvals are left out. */
  filterApprovalUserId?: string | number;
}

type ReportQuery = PageQuery<'current' | 'size'> & { reviewStatus?: ReviewState };

export const vodidiPersonal = group('vodidiPersonal', {
  getAllOverLoad: json<OtherMatterQuery, Page<{ approvalNo?: string }> | undefined>(),
  deleteApproval: json(),
  updateApproval: json(),
  getArrangeTaskById: json<{ arrangeTaskId?: string | number }, ArrangedTask | undefined>(),
  listArrangeTask: json<TaskQuery, Page<ArrangedTask>>(),
  saveArrangeTask: json<NewTask, void>(),
  updateArrangeTaskCheck: json<Pick<ArrangedTask, 'arrangeTaskId' | 'checkScore' | 'acceptanceInstructions'>, void>(),
  cancel: json(),
  countTaskByStatus: json<TaskCountQuery, TaskCounts | undefined>(),
  countNotCompletedNumber: json<TaskCountQuery & { dateInterval: 'THIS_WEEK' }, number | undefined>(),
  approveList: json(),
  /** The days, with commas between them. */
  getMyDailyDate: json<object, string | null | undefined>(),
  listMyDailyRecordPage: json<ReportQuery, Page<DailyReport>>(),
  saveMyDailyRecord: json<DailyEntry, void>(),
  updateMyDailyRecord: json<DailyEntry, void>(),
  /** The weeks by their names. */
  getMyWeeklyDate: json<object, Record<string, string> | null | undefined>(),
  listMyWeeklyRecordPage: json<ReportQuery, Page<WeeklyReport>>(),
  saveMyWeeklyRecord: json<WeeklyEntry, void>(),
  updateMyWeeklyRecord: json<WeeklyEntry, void>(),
  getOtherApprovalByBusinessNo: json(),
  addOtherData: json(),
  getDailyRecordById: json<Pick<DailyReport, 'dailyId'>, DailyReport | undefined>(),
  getWeeklyRecordById: json<Pick<WeeklyReport, 'weeklyId'>, WeeklyReport | undefined>(),
  saveReviewComments: json<Pick<DailyReport, 'dailyId' | 'reviewComments'>, void>(),
  saveReviewCommentsWeek: json<Pick<WeeklyReport, 'weeklyId' | 'reviewComments'>, void>(),
  saveBatchReviewComments: json<{ ids: DailyReport['dailyId'][] }, void>(),
  saveBatchReviewCommentsWeek: json<{ ids: WeeklyReport['weeklyId'][] }, void>(),
  listReviewDailyBYStaffName: json<ReportQuery & { staffName?: string }, Page<StaffRecord>>(),
  listReviewDailyRecordPage: json<ReportQuery, Page<DailyReport>>(),
  listReviewWeeklyByStaffName: json<ReportQuery & { staffName?: string }, Page<StaffRecord>>(),
  listReviewWeeklyRecordPage: json<ReportQuery, Page<WeeklyReport>>(),
  getStatusByBusinessNo: json(),
  updateBatchSubmit: json(),
  listSystemTask: json<TaskQuery, Page<SystemTask>>(),
  listTaskClassification: json<object, TaskClass[] | undefined>(),
  removeTaskClassification: json<Pick<TaskClass, 'classificationId'>, void>(),
  saveTaskClassification: json<Pick<TaskClass, 'classificationName'>, void>(),
  saveTaskReportRecordList: json<{ arrangeTaskId: string | number; taskReportRecordList: TaskReport[] }, void>(),
  viewApplication: json(),
});
