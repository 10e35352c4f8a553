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

interface OtherMatterQuery extends PageQuery<'current' | 'size'> {
  workflowFlag?: string;
  moduleState?: string;
  otherNo?: string;
  /** Whose approvals are left out. */
  filterApprovalUserId?: string | number;
}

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
  getMyDailyDate: json(),
  listMyDailyRecordPage: json(),
  saveMyDailyRecord: json(),
  updateMyDailyRecord: json(),
  getMyWeeklyDate: json(),
  listMyWeeklyRecordPage: json(),
  saveMyWeeklyRecord: json(),
  updateMyWeeklyRecord: json(),
  getOtherApprovalByBusinessNo: json(),
  addOtherData: json(),
  saveBatchReviewComments: json(),
  saveBatchReviewCommentsWeek: json(),
  listReviewDailyBYStaffName: json(),
  listReviewDailyRecordPage: json(),
  listReviewWeeklyByStaffName: json(),
  listReviewWeeklyRecordPage: json(),
  getStatusByBusinessNo: json(),
  updateBatchSubmit: json(),
  listSystemTask: json<TaskQuery, Page<SystemTask>>(),
  listTaskClassification: json<object, TaskClass[] | undefined>(),
  removeTaskClassification: json<Pick<TaskClass, 'classificationId'>, void>(),
  saveTaskClassification: json<Pick<TaskClass, 'classificationName'>, void>(),
  saveTaskReportRecordList: json<{ arrangeTaskId: string | number; taskReportRecordList: TaskReport[] }, void>(),
  viewApplication: json(),
});
