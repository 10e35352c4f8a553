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
import type {
  OtherMatter,
  OtherMatterEntry,
  OtherMatterQuery,
  OtherMatterState,
  OtherMatterVerdict,
} from './records/administration/otherMatters';
import type { DailyEntry, DailyReport, ReviewState, WeeklyEntry, WeeklyReport } from './records/people/reports';
import type { StaffRecord } from './records/people/staff';

interface LinkedMatterQuery extends PageQuery<'current' | 'size'> {
  workflowFlag?: string;
  moduleState?: string;
  otherNo?: string;
  /** Whose approvals are left out. */
  filterApprovalUserId?: string | number;
}

type ReportQuery = PageQuery<'current' | 'size'> & { reviewStatus?: ReviewState };

export const vodidiPersonal = group('vodidiPersonal', {
  getAllOverLoad: json<LinkedMatterQuery, Page<{ approvalNo?: string }> | undefined>(),
  deleteApproval: json<Pick<OtherMatter, 'id'> & { deleteFlag: 'INVALID' }, void>(),
  updateApproval: json<OtherMatterEntry & Pick<OtherMatter, 'id'>, void>(),
  getArrangeTaskById: json<{ arrangeTaskId?: string | number }, ArrangedTask | undefined>(),
  listArrangeTask: json<TaskQuery, Page<ArrangedTask>>(),
  saveArrangeTask: json<NewTask, void>(),
  updateArrangeTaskCheck: json<Pick<ArrangedTask, 'arrangeTaskId' | 'checkScore' | 'acceptanceInstructions'>, void>(),
  cancel: json<Pick<OtherMatter, 'id' | 'approveNo' | 'workflowFlag'>, void>(),
  countTaskByStatus: json<TaskCountQuery, TaskCounts | undefined>(),
  countNotCompletedNumber: json<TaskCountQuery & { dateInterval: 'THIS_WEEK' }, number | undefined>(),
  approveList: json<OtherMatterVerdict[], void>(),
  /** The days, with commas between them. */
  getMyDailyDate: json<object, string | undefined>(),
  listMyDailyRecordPage: json<ReportQuery, Page<DailyReport>>(),
  saveMyDailyRecord: json<DailyEntry, void>(),
  updateMyDailyRecord: json<DailyEntry, void>(),
  /** The weeks by their names. */
  getMyWeeklyDate: json<object, Record<string, string> | undefined>(),
  listMyWeeklyRecordPage: json<ReportQuery, Page<WeeklyReport>>(),
  saveMyWeeklyRecord: json<WeeklyEntry, void>(),
  updateMyWeeklyRecord: json<WeeklyEntry, void>(),
  getOtherApprovalByBusinessNo: json<{ businessNo?: string }, OtherMatter | undefined>(),
  listOtherApproval: json<OtherMatterQuery, Page<OtherMatter>>(),
  addOtherData: json<OtherMatterEntry, void>(),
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
  getStatusByBusinessNo: json<{ businessNo: string }, OtherMatterState | undefined>(),
  updateBatchSubmit: json<{ ids: OtherMatter['id'][]; moduleId: number }, void>(),
  listSystemTask: json<TaskQuery, Page<SystemTask>>(),
  listTaskClassification: json<object, TaskClass[] | undefined>(),
  removeTaskClassification: json<Pick<TaskClass, 'classificationId'>, void>(),
  saveTaskClassification: json<Pick<TaskClass, 'classificationName'>, void>(),
  saveTaskReportRecordList: json<{ arrangeTaskId: string | number; taskReportRecordList: TaskReport[] }, void>(),
  /** Where the page is that was filled in from the template. */
  viewApplication: json<Pick<OtherMatter, 'id'>, string | undefined>(),
});
