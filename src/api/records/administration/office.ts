import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { CommonState, HrRecord } from '../people/hrRecord';
import type { PlanItem, PlanType } from '../people/plans';

/** An approver's decision: the records, and their new state. */
export interface OfficeVerdict {
  ids: Id[];
  flag: string;
  approvalRemark: string;
}

export type OfficeState = CommonState | 'RATIFY';

// Notices

export type NoticeType = 'COMPANY_NOTICE' | 'DEPARTMENT_NOTICE';

export interface NoticeEntry {
  noticeName?: string;
  noticeContext?: string;
  departmentId?: Id;
  departmentName?: string;
}

export interface Notice extends HrRecord<OfficeState | 'RATIFY_STOP'>, NoticeEntry {
  noticeId?: Id;
  noticeType?: NoticeType;
}

// Reports that come late

export type ReportType = 'DAILY' | 'WEEKLY';

/** After how many days a report counts as late, and after how many as missing. */
export interface DelayRuleEntry {
  reportType?: ReportType;
  delayDate?: string;
  deletionDate?: string;
}

export interface DelayRule extends HrRecord<OfficeState>, DelayRuleEntry {
  delayRuleId?: Id;
}

// Cards with which the staff pay

export interface RechargeEntry {
  staffId?: Id;
  staffName?: string;
  staffNo?: string;
  cardNumber?: string;
  thisRechargeMoney?: Amount;
}

export interface Recharge extends HrRecord<OfficeState>, RechargeEntry {
  rechargeId?: Id;
  /** The number that the recharge gets with its approval. */
  approvalNo?: string;
}

// Plans

export type PlanState = OfficeState | 'DOING' | 'FINISH' | 'EVALUATED';

/** What a department does in a month, or what a project does from its start to its end. */
export interface WorkPlan extends HrRecord<PlanState> {
  id?: Id;
  monthlyPlanId?: Id;
  projectPlanId?: Id;
  planNo?: string;
  monthly?: string;
  projectName?: string;
  planStartTime?: WrittenDate;
  planEndTime?: WrittenDate;
}

export type MonthlyPlanEntry = Pick<WorkPlan, 'departmentId' | 'departmentName' | 'monthly'> & { moduleId: number };
export type ProjectPlanEntry = Pick<WorkPlan, 'staffId' | 'staffName' | 'staffNo' | 'planStartTime' | 'planEndTime' | 'projectName'> & {
  moduleId: number;
};

/** An employee's part of a work plan. */
export interface StaffPlan extends HrRecord<PlanState> {
  id?: Id;
  planNo?: string;
  monthlyProjectPlanId?: Id;
  planStaffId?: Id;
  /** Whether the user may decide on the plan. */
  isApprovalStaff?: boolean;
  monthlyPlan?: Pick<WorkPlan, 'departmentName' | 'monthly'>;
  projectPlan?: Pick<WorkPlan, 'projectName'>;
  projectStartTime?: WrittenDate;
  projectEndTime?: WrittenDate;
}

/** Asks for all lines of a plan at once. */
export interface PlanLinesQuery {
  current: 1;
  size: 2000;
  monthlyProjectPlanId?: Id;
  planStaffId?: Id;
  type: PlanType;
}

export type PlanLine = Pick<PlanItem, 'staffName' | 'taskContent' | 'startDate' | 'endDate'>;

export interface PlanVerdict {
  ids: Id[];
  approvalOperate: string;
  approvalRemark: string;
}
