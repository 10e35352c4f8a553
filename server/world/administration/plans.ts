import type { PlanLine, PlanLinesQuery, PlanState, StaffPlan, WorkPlan } from '@/api/records/administration/office';
import type { PlanType } from '@/api/records/people/plans';
import { type Carried, carry, moving } from '../carrying';
import { billNumber, daysAgo, inDays } from '../dates';
import { recordsOf } from '../people/hrRecords';
import { planItems } from '../people/plans';
import { findStaff, staffOf } from '../staff';

/** Plans of departments and projects, and the parts of single people. */

const month = (ahead: number): string => {
  const date = new Date();
  return new Date(date.getFullYear(), date.getMonth() + ahead, 15).toLocaleDateString('sv').slice(0, 7);
};

const planNo = (letters: string, days: number): Partial<WorkPlan> => ({ planNo: billNumber(letters, days, daysAgo(days)) });

const sales = { departmentId: findStaff('wangfang')!.departmentId, departmentName: '销售部' };
const head = { departmentId: findStaff('shenguoping')!.departmentId, departmentName: '总经办' };

export const monthlyRecords = recordsOf<WorkPlan>('YJSQ', 'monthlyPlanId', 7920);
const monthly = (status: PlanState, days: number, own: Partial<WorkPlan>) =>
  monthlyRecords.about('wangfang', status, days, { ...sales, ...own });

export const monthlyPlans = [
  monthly('WAIT_SUBMIT', 0, { monthly: month(1) }),
  // In this department, some people have no plan yet.
  monthly('CONDUCT', 1, { monthly: month(1) }),
  monthly('RATIFY', 4, { monthly: month(1), ...head, ...planNo('YJH', 4) }),
  monthly('DOING', 25, { monthly: month(0), ...planNo('YJH', 25) }),
  monthly('FINISH', 55, { monthly: month(-1), ...planNo('YJH', 55) }),
  monthly('EVALUATED', 85, { monthly: month(-2), ...planNo('YJH', 85) }),
  monthly('ABATE', 90, { monthly: month(-2), departmentName: undefined }),
];

export const projectRecords = recordsOf<WorkPlan>('XJSQ', 'projectPlanId', 7940);

export const projectPlans = [
  projectRecords.about('wangfang', 'WAIT_SUBMIT', 0, { projectName: '展厅改造', planStartTime: inDays(5), planEndTime: inDays(60) }),
  projectRecords.about('zhoujianguo', 'CONDUCT', 2, { projectName: '三号库货架更新', planStartTime: inDays(10), planEndTime: inDays(40) }),
  // The end of this project is unknown.
  projectRecords.about('wangfang', 'DOING', 20, { projectName: '经销商门户上线', planStartTime: inDays(-15), ...planNo('XJH', 20) }),
  projectRecords.about('linjianjun', 'ABATE', 50, { projectName: '年度供应商大会暨新产品推介与合作签约活动筹备' }),
];

/** Approvals name both kinds of plans by `id`. */
for (const plan of monthlyPlans) plan.id = plan.monthlyPlanId;
for (const plan of projectPlans) plan.id = plan.projectPlanId;

export type StoredStaffPlan = StaffPlan & { type: PlanType };
const staffRecords = recordsOf<StoredStaffPlan>('YGJH', 'id', 7960);

function staffPlan(type: PlanType, userName: string, status: PlanState, plan: WorkPlan, own: Partial<StaffPlan> = {}) {
  const { monthlyPlanId, projectPlanId, planNo: number, departmentName, monthly: planned, projectName } = plan;
  return staffRecords.about(userName, status, 3, {
    type,
    planNo: number,
    monthlyProjectPlanId: monthlyPlanId ?? projectPlanId,
    planStaffId: findStaff(userName)!.staffId,
    ...(type === 'MONTHLY_PLAN' ? { monthlyPlan: { departmentName, monthly: planned } } : { projectPlan: { projectName } }),
    projectStartTime: plan.planStartTime,
    projectEndTime: plan.planEndTime,
    ...own,
  });
}

export const staffPlans = [
  staffPlan('MONTHLY_PLAN', 'wangfang', 'CONDUCT', monthlyPlans[3]!),
  staffPlan('MONTHLY_PLAN', 'zhaomingxuan', 'CONDUCT', monthlyPlans[3]!),
  // This plan waits for another approver.
  staffPlan('MONTHLY_PLAN', 'sunjiayi', 'CONDUCT', monthlyPlans[3]!, { isApprovalStaff: false }),
  staffPlan('MONTHLY_PLAN', 'helina', 'RATIFY', monthlyPlans[3]!),
  staffPlan('MONTHLY_PLAN', 'xumengqi', 'EVALUATED', monthlyPlans[5]!),
  staffPlan('PROJECT_PLAN', 'wangfang', 'CONDUCT', projectPlans[2]!),
  staffPlan('PROJECT_PLAN', 'zhoujianguo', 'DOING', projectPlans[2]!, { projectPlan: undefined }),
];

const onwards = { RATIFY: 'DOING', DOING: 'FINISH', FINISH: 'EVALUATED' } as const;
type Moving = Carried<PlanState>;

/** Moves approved plans on: they are carried out, and assessed at the end. */
export const carryPlans = (): void => carry([...monthlyPlans, ...projectPlans, ...staffPlans] as Moving[], onwards);

/** Gives an approved plan its number. It begins soon. */
export function begin(plan: WorkPlan | StaffPlan): void {
  if (plan.status !== 'RATIFY') return;
  plan.planNo ??= billNumber('JH', String(plan.id).slice(-4));
  Object.assign(plan, moving());
}

/** The parts of a plan: for a whole department, for one person, or for everybody in a project. */
export function linesOf({ type, planStaffId, monthlyProjectPlanId }: PlanLinesQuery): PlanLine[] {
  const departmentId = monthlyPlans.find((plan) => plan.monthlyPlanId === String(monthlyProjectPlanId))?.departmentId;
  return planItems
    .filter((item) => item.type === type && (!planStaffId || item.staffId === String(planStaffId)))
    .filter(({ staffId }) => !departmentId || staffOf(departmentId).some((person) => person.staffId === staffId))
    .map(({ staffName, concreteTasksItem: { taskContent, startDate, endDate } }) => ({ staffName, taskContent, startDate, endDate }));
}

/** Whether everybody in the department has a part of the plan. */
export const isComplete = (monthlyPlanId: unknown): boolean => {
  const plan = monthlyPlans.find((each) => each.monthlyPlanId === String(monthlyPlanId));
  return staffOf(plan?.departmentId).every(({ staffId }) => planItems.some((item) => item.staffId === staffId));
};
