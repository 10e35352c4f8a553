import { change, group, type Id, json, type PageOf, type PageQuery } from './endpoint';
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
  /** The user whose approvals are left out. */
  filterApprovalUserId?: Id;
}

type ReportQuery = PageQuery<'current' | 'size'> & { reviewStatus?: ReviewState };

export const vodidiPersonal = group('vodidiPersonal', {
  getAllOverLoad: json<LinkedMatterQuery, PageOf<{ approvalNo?: string }> | undefined>(),
  deleteApproval: change<Pick<OtherMatter, 'id'> & { deleteFlag: 'INVALID' }>(),
  updateApproval: change<OtherMatterEntry & Pick<OtherMatter, 'id'>>(),
  getArrangeTaskById: json<{ arrangeTaskId?: Id }, ArrangedTask | undefined>(),
  listArrangeTask: json<TaskQuery, PageOf<ArrangedTask>>(),
  saveArrangeTask: change<NewTask>(),
  updateArrangeTaskCheck: change<Pick<ArrangedTask, 'arrangeTaskId' | 'checkScore' | 'acceptanceInstructions'>>(),
  cancel: change<Pick<OtherMatter, 'id' | 'approveNo' | 'workflowFlag'>>(),
  countTaskByStatus: json<TaskCountQuery, TaskCounts | undefined>(),
  countNotCompletedNumber: json<TaskCountQuery & { dateInterval: 'THIS_WEEK' }, number | undefined>(),
  approveList: change<OtherMatterVerdict[]>(),
  /** The days, separated by commas. */
  getMyDailyDate: json<object, string | undefined>(),
  listMyDailyRecordPage: json<ReportQuery, PageOf<DailyReport>>(),
  saveMyDailyRecord: change<DailyEntry>(),
  updateMyDailyRecord: change<DailyEntry>(),
  /** The weeks by their names. */
  getMyWeeklyDate: json<object, Record<string, string> | undefined>(),
  listMyWeeklyRecordPage: json<ReportQuery, PageOf<WeeklyReport>>(),
  saveMyWeeklyRecord: change<WeeklyEntry>(),
  updateMyWeeklyRecord: change<WeeklyEntry>(),
  getOtherApprovalByBusinessNo: json<{ businessNo?: string }, OtherMatter | undefined>(),
  listOtherApproval: json<OtherMatterQuery, PageOf<OtherMatter>>(),
  addOtherData: change<OtherMatterEntry>(),
  getDailyRecordById: json<Pick<DailyReport, 'dailyId'>, DailyReport | undefined>(),
  getWeeklyRecordById: json<Pick<WeeklyReport, 'weeklyId'>, WeeklyReport | undefined>(),
  saveReviewComments: change<Pick<DailyReport, 'dailyId' | 'reviewComments'>>(),
  saveReviewCommentsWeek: change<Pick<WeeklyReport, 'weeklyId' | 'reviewComments'>>(),
  saveBatchReviewComments: change<{ ids: DailyReport['dailyId'][] }>(),
  saveBatchReviewCommentsWeek: change<{ ids: WeeklyReport['weeklyId'][] }>(),
  listReviewDailyBYStaffName: json<ReportQuery & { staffName?: string }, PageOf<StaffRecord>>(),
  listReviewDailyRecordPage: json<ReportQuery, PageOf<DailyReport>>(),
  listReviewWeeklyByStaffName: json<ReportQuery & { staffName?: string }, PageOf<StaffRecord>>(),
  listReviewWeeklyRecordPage: json<ReportQuery, PageOf<WeeklyReport>>(),
  getStatusByBusinessNo: json<{ businessNo: string }, OtherMatterState | undefined>(),
  updateBatchSubmit: change<{ ids: OtherMatter['id'][]; moduleId: number }>(),
  listSystemTask: json<TaskQuery, PageOf<SystemTask>>(),
  listTaskClassification: json<object, TaskClass[] | undefined>(),
  removeTaskClassification: change<Pick<TaskClass, 'classificationId'>>(),
  saveTaskClassification: change<Pick<TaskClass, 'classificationName'>>(),
  saveTaskReportRecordList: change<{ arrangeTaskId: Id; taskReportRecordList: TaskReport[] }>(),
  /** The path of the page that was filled in from the template. */
  viewApplication: json<Pick<OtherMatter, 'id'>, string | undefined>(),
});
