import { monthlyPlans, projectPlans, staffPlans } from '../../world/administration/plans';
import { events, passes, supplies } from '../../world/administration/gate';
import { delayRules, notices, recharges } from '../../world/administration/office';
import type { ApprovedKind } from './kind';

/** Approved are all that stand here under no name. */
const states: Record<string, string | undefined> = {
  WAIT_SUBMIT: 'Wait_Submit',
  ALREADY_REJECT: 'ALREADY_REJECT',
  CONDUCT: 'Wait_Audit',
  PENDING: 'Wait_Audit',
  ABATE: 'Already_Fail',
  EXPIRED: 'Already_Fail',
};

interface OfficeBill {
  billNo: string;
  status?: string;
  isAudit?: boolean;
}

const officeKind = <Row extends OfficeBill>(
  [approvalType, approvalTypeName, path]: [string, string, string],
  rows: () => Row[],
  id: keyof Row & string,
): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path,
  bills: () =>
    rows().map((row) => ({
      billNo: row.billNo,
      [id]: String(row[id]),
      isAudit: row.isAudit,
      status: states[row.status ?? ''] ?? 'Already_Ratify',
    })),
});

const noticesOf = (type: string) => () => notices.filter(({ noticeType }) => noticeType === type);
const plansOf = (type: string) => () =>
  staffPlans.filter((plan) => plan.type === type).map((plan) => ({ ...plan, isAudit: plan.isApprovalStaff !== false && plan.isAudit }));

/** Of the office and the gate. */
export const officeKinds: ApprovedKind[] = [
  officeKind(['CompanyNotice', '公司通知', 'VodidiControlCompanyNotice'], noticesOf('COMPANY_NOTICE'), 'noticeId'),
  officeKind(['DepartmentNotice', '部门通知', 'VodidiControlDepartmentNotice'], noticesOf('DEPARTMENT_NOTICE'), 'noticeId'),
  officeKind(['DELAYED_OR_MISSING', '汇报延误规则', 'VodidiControlReportDelayAttr'], () => delayRules, 'delayRuleId'),
  officeKind(['ConsumptionCardRecharge', '消费卡充值', 'VodidiControlCardRecharge'], () => recharges, 'rechargeId'),
  officeKind(['DepartmentMonthlyPlan', '部门月度计划', 'VodidiControlWorkPlan'], () => monthlyPlans, 'monthlyPlanId'),
  officeKind(['DepartmentProjectPlan', '项目计划', 'VodidiControlWorkPlan'], () => projectPlans, 'projectPlanId'),
  officeKind(['StaffMonthlyPlan', '员工月度计划', 'VodidiControlWorkPlanApproval'], plansOf('MONTHLY_PLAN'), 'id'),
  officeKind(['StaffProjectPlan', '员工项目计划', 'VodidiControlWorkPlanApproval'], plansOf('PROJECT_PLAN'), 'id'),
  officeKind(['StaffTurnover', '员工出厂', 'VodidiSafeStaffTurnover'], () => passes, 'staffTurnoverId'),
  officeKind(['SafetyEvent', '安全事件', 'VodidiSafeEvent'], () => events, 'safeEventId'),
  officeKind(['SafeUse', '安全用品领用', 'VodidiSafeUse'], () => supplies, 'safeUseId'),
];
