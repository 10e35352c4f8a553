import { group, json, type Page, type PageQuery } from './endpoint';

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
  getArrangeTaskById: json(),
  listArrangeTask: json(),
  saveArrangeTask: json(),
  updateArrangeTaskCheck: json(),
  cancel: json(),
  countNotCompletedNumber: json(),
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
  listSystemTask: json(),
  listTaskClassification: json(),
  removeTaskClassification: json(),
  saveTaskClassification: json(),
  saveTaskReportRecordList: json(),
  viewApplication: json(),
});
