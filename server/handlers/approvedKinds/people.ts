/*
 * Lists what concerns the staff as bills to approve: leave, overtime, schedules, training, pay,
 * contracts, trips and meetings. Five builders cover tables of like shape, and overtime, study
 * materials, trips and meetings are written out. The builders differ in how they find the id and
 * in what they do with a state they don't know: some take it for approved, others hand it on.
 * Tables are read when `bills` is called, so a listing shows the rows as they are then.
 */
import type { HrRecord } from '@/api/records/people/hrRecord';
import { leaves, rests } from '../../world/people/leave';
import { overtimes } from '../../world/people/overtime';
import { schedulings, shiftSystems, type Stored as StoredSchedule, workDates } from '../../world/people/schedule';
import { agreements, borrowings, probations, resignations } from '../../world/people/employment';
import type { Stored } from '../../world/people/hrRecords';
import { agencyUnits, assessments, deductions, grants, staffSubsidies } from '../../world/people/pay';
import { meetings } from '../../world/people/meetings';
import { currentTrips } from '../../world/people/trips';
import { rules as overtimeRules, standards as overtimeStandards } from '../../world/people/overtimePay';
import { materials } from '../../world/people/studyMaterials';
import { repunches, systemAssessments } from '../../world/people/staffReviews';
import { paymentRequests, purchaseRequests } from '../../world/people/spendings';
import { researchTrainings, staffTrainings } from '../../world/people/training';
import type { ApprovedKind } from './kind';

/** Shifts, working days, and who works when. */
const scheduleKind = (
  approvalType: string,
  approvalTypeName: string,
  path: string,
  id: string,
  rows: () => StoredSchedule[],
): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path,
  // `id` is a plain string, because shifts, dates and schedulings name theirs differently.
  // `Reflect.get` reads it without a check by the compiler, so a misspelt name would go unnoticed
  // and give the id 'undefined'. CONDUCT becomes Wait_Audit, and a state without an entry counts
  // as approved.
  bills: () =>
    rows().map((row) => ({
      billNo: row.billNo,
      [id]: String(Reflect.get(row, id)),
      isAudit: row.isAudit,
      status:
        { CONDUCT: 'Wait_Audit', ABATE: 'Already_Fail', WAIT_SUBMIT: 'Wait_Submit', ALREADY_REJECT: 'ALREADY_REJECT' }[
          row.status as string
        ] ?? 'Already_Ratify',
    })),
});

/** What staff ask for, or the system finds about them. */
const reviewKind = (
  approvalType: string,
  approvalTypeName: string,
  path: string,
  records: typeof repunches | typeof systemAssessments,
): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path,
  // Repunches and system assessments share this shape. WAIT and CONDUCT both mean waiting, ABATE
  // means failed, and every other word counts as approved, so a further waiting state must be
  // entered here.
  bills: () =>
    records.map(({ billNo, id, isAudit, createUser, status }) => ({
      billNo,
      id: String(id),
      isAudit,
      createUser,
      status: { WAIT: 'Wait_Audit', CONDUCT: 'Wait_Audit', ABATE: 'Already_Fail' }[status as string] ?? 'Already_Ratify',
    })),
});

/** Of what the company keeps about its staff. Approved are all that stand here under no name. */
const recordStates: Record<string, string | undefined> = {
  WAIT_SUBMIT: 'Wait_Submit',
  SELF_REVIEW: 'Wait_Submit',
  MARK: 'Wait_Submit',
  ALREADY_REJECT: 'ALREADY_REJECT',
  CONDUCT: 'Wait_Audit',
  ABATE: 'Already_Fail',
};

/** `more` are fields that the details need to know whose screen they are on. */
const recordKind = <Row extends HrRecord<string>>(
  [approvalType, approvalTypeName, path]: [string, string, string],
  rows: Stored<Row>[],
  id: keyof Row,
  more: (row: Row) => object = () => ({}),
): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path,
  // `more` is spread after the id and `isAudit` but before `status`: it can replace the former,
  // never the latter. An assessment, for instance, gains `subject` from its `examineType`. A
  // record without a state is looked up as an empty string and counts as approved.
  bills: () =>
    rows.map((row) => ({
      billNo: row.billNo,
      [id]: String(row[id]),
      isAudit: row.isAudit,
      ...more(row),
      status: recordStates[row.status ?? ''] ?? 'Already_Ratify',
    })),
});

/**
 * The least a table needs for `requestKind`. The id isn't among the fields, since each table names
 * it differently and `idOf` supplies it.
 */
interface StaffRequest {
  status?: string;
  /**
   * Used when `sqBillNo` is undefined or null.
   */
  billNo?: string;
  /**
   * Comes first if a row has both numbers. Even an empty string here keeps `billNo` from being
   * used.
   */
  sqBillNo?: string;
  createUser: string;
  isAudit?: boolean;
}

/** What one of the staff enters about themselves or others. */
const requestKind = <Row extends StaffRequest>(
  approvalType: string,
  approvalTypeName: string,
  path: string,
  records: Row[],
  idOf: (row: Row) => { [id: string]: string },
): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path,
  // `idOf` gives the key as well as the value, so the name may differ from the field: a staff
  // training with the id 7 yields `staffTrainingId`. Its result is spread before `isAudit`,
  // `createUser` and `status`, which it therefore can't replace. With neither number set, `billNo`
  // is empty.
  bills: () =>
    records.map((row) => ({
      billNo: row.sqBillNo ?? row.billNo ?? '',
      ...idOf(row),
      isAudit: row.isAudit,
      createUser: row.createUser,
      status:
        { CONDUCT: 'Wait_Audit', ABATE: 'Already_Fail', WAIT_SUBMIT: 'Wait_Submit', ALREADY_REJECT: 'ALREADY_REJECT' }[
          row.status as string
        ] ?? 'Already_Ratify',
    })),
});

/** What the company is to pay for. */
const spendingKind = (
  approvalType: string,
  approvalTypeName: string,
  path: string,
  records: typeof purchaseRequests | typeof paymentRequests,
): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path,
  // A request whose money was already paid out has been approved before, so Already_Expense is
  // reported as Already_Ratify. Other states go out as they are and must already be words that
  // approvals know.
  bills: () =>
    records.map(({ billNo, id, isAudit, createUser, status }) => ({
      billNo,
      id,
      isAudit,
      createUser,
      status: status === 'Already_Expense' ? 'Already_Ratify' : status,
    })),
});

/** Of the staff. */
export const peopleKinds: ApprovedKind[] = [
  {
    approvalType: 'OverTime',
    approvalTypeName: '加班申请',
    path: 'VodidiOvertimeManage',
    // Overtime without a number is still listed, with an empty `billNo`. Its id is made a string,
    // and states are read as in `requestKind`: CONDUCT waits, ABATE has failed, and what isn't
    // listed is approved.
    bills: () =>
      overtimes.map(({ sqBillNo = '', overTimeId, status, isAudit, createUser }) => ({
        billNo: sqBillNo,
        overTimeId: String(overTimeId),
        isAudit,
        createUser,
        status:
          { CONDUCT: 'Wait_Audit', ABATE: 'Already_Fail', WAIT_SUBMIT: 'Wait_Submit', ALREADY_REJECT: 'ALREADY_REJECT' }[
            status as string
          ] ?? 'Already_Ratify',
      })),
  },
  {
    approvalType: 'PROFILE_APPROVE',
    approvalTypeName: '学习资料',
    path: 'VodidiDailyStudyMaterial',
    // The number goes out both as `billNo` and under its own name, `approveNo`. The state is in
    // `profileStatus`, with WAIT_AUDIT for waiting and ALREADY_FAIL for failed, unlike the CONDUCT
    // and ABATE of overtime.
    bills: () =>
      materials.map(({ approveNo, id, profileStatus, isAudit }) => ({
        billNo: approveNo,
        approveNo,
        id: String(id),
        isAudit,
        status:
          { WAIT_AUDIT: 'Wait_Audit', ALREADY_FAIL: 'Already_Fail', WAIT_SUBMIT: 'Wait_Submit', ALREADY_REJECT: 'ALREADY_REJECT' }[
            profileStatus as string
          ] ?? 'Already_Ratify',
      })),
  },
  requestKind('StaffVacationApproval', '请假', 'VodidiUserLeave', leaves, ({ vacationId }) => ({ vacationId: String(vacationId) })),
  requestKind('EmployeeLeave', '调休申请', 'VodidiOvertimeRest', rests, ({ employeeLeaveId }) => ({
    employeeLeaveId: String(employeeLeaveId),
  })),
  requestKind('OVERTIME_STANDARD', '加班费标准', 'VodidiOvertimeStandard', overtimeStandards, ({ standardId }) => ({
    standardId: String(standardId),
  })),
  requestKind('OVERTIME_CALCULATE_RULE', '加班费取整规则', 'VodidiOvertimeStandard', overtimeRules, ({ ruleId }) => ({
    ruleId: String(ruleId),
  })),
  requestKind('StaffTraining', '员工培训', 'VodidiTrainingStaff', staffTrainings, ({ id }) => ({ staffTrainingId: id })),
  requestKind('ResearchTraining', '研发培训', 'VodidiTrainingResearch', researchTrainings, ({ id }) => ({ researchTrainingId: id })),
  spendingKind('PURCHASE_APPROVAL', '采购申请', 'VodidiDailyApprovalPurchaseList', purchaseRequests),
  spendingKind('PAY_APPROVAL', '付款申请', 'VodidiDailyApprovalPayList', paymentRequests),
  reviewKind('REPUNCH_APPROVAL', '补卡', 'VodidiDailyApprovalRepunchList', repunches),
  reviewKind('SYSTEM_ASSESSMENT', '系统考核', 'VodidiDailyApprovalAssessList', systemAssessments),
  scheduleKind('WorkShift', '班次设置', 'VodidiScheduleShift', 'workShiftId', () => shiftSystems),
  scheduleKind('WorkScheDate', '排班日程', 'VodidiScheduleDate', 'workScheDateId', () => workDates),
  ...(
    [
      ['WorkScheduling', '生产排班', 'PRODUCE'],
      ['WorkSchedulingNotProduct', '非生产排班', 'NOPRODUCE'],
      ['SpecialScheduling', '特殊排班', 'SPECIAL'],
    ] as const
  ).map(([approvalType, approvalTypeName, subject]) =>
    scheduleKind(approvalType, approvalTypeName, 'VodidiScheduleWork', 'workSchedulingId', () =>
      schedulings.filter((plan) => plan.subject === subject),
    ),
  ),
  recordKind(['ProbationApproval', '转正申请', 'VodidiEmployeeProbation'], probations, 'probationId'),
  recordKind(['ResignApproval', '离职申请', 'VodidiEmployeeResign'], resignations, 'resignId'),
  recordKind(['BorrowApproval', '物品借用', 'VodidiEmployeeBorrow'], borrowings, 'borrowId'),
  recordKind(['AgreementApproval', '劳动合同', 'VodidiEmployeeContract'], agreements, 'agreementId'),
  recordKind(['SpecialDeductionApproval', '专项扣除', 'VodidiSalaryDeduction'], deductions, 'specialDeductionId', ({ type }) => ({ type })),
  recordKind(['AgencyCompanyApproval', '代理企业', 'VodidiSalaryWithholdAgent'], agencyUnits, 'agencyCompanyId'),
  recordKind(['StaffSubsidyApproval', '员工补贴', 'VodidiSalarySubsidy'], staffSubsidies, 'staffSubsidyId'),
  recordKind(['StaffWealApproval', '福利发放', 'VodidiSalaryWelfare'], grants, 'staffWealId'),
  recordKind(['ExamineApproval', '考核奖惩', 'VodidiSalaryAssess'], assessments, 'examineId', ({ examineType }) => ({
    subject: examineType,
  })),
  {
    approvalType: 'BusinessTrip',
    approvalTypeName: '出差申请',
    path: 'VodidiUserTravelCost',
    // Trips are translated into other words than the rest: CONDUCT and Wait_Up_Audit both become
    // TWAIT_AUDIT, and ABATE becomes ALREADY_FAIL. States not listed stay as they are.
    // `currentTrips` is called for each listing instead of being read once.
    bills: () =>
      currentTrips().map(({ sqBillNo: billNo, businessTripId, status, isAudit }) => ({
        billNo,
        businessTripId,
        isAudit,
        status: { CONDUCT: 'TWAIT_AUDIT', Wait_Up_Audit: 'TWAIT_AUDIT', ABATE: 'ALREADY_FAIL' }[status as string] ?? status,
      })),
  },
  ...(
    [
      ['DAILY_CONFERENCE', '日常会议', 'VodidiMeetingDaily'],
      ['TEMPORARY_CONFERENCE', '临时会议', 'VodidiMeetingTemporary'],
      ['COMPANY_CONFERENCE', '公司会议', 'VodidiMeetingCompany'],
    ] as const
  ).map(([type, approvalTypeName, path]) => ({
    approvalType: 'Conference',
    approvalTypeName,
    path,
    // The three kinds of meeting share the type Conference and differ in name, path and the rows
    // picked here, so the type alone can't serve as a key. CONDUCT and INVALID are translated;
    // other states are passed on, not taken for approved.
    bills: () =>
      meetings
        .filter(({ conferenceType }) => conferenceType === type)
        .map(({ billNo, conferenceId, status, isAudit }) => ({
          billNo,
          conferenceId,
          isAudit,
          status: { CONDUCT: 'Wait_Audit', INVALID: 'Already_Fail' }[status as string] ?? status,
        })),
  })),
];
