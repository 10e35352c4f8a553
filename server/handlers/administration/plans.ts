import type { PlanVerdict, WorkPlan } from '@/api/records/administration/office';
import {
  begin,
  carryPlans,
  isComplete,
  linesOf,
  monthlyPlans,
  monthlyRecords,
  projectPlans,
  projectRecords,
  staffPlans,
  type StoredStaffPlan,
} from '../../world/administration/plans';
import { approvedBills } from '../approvedBills';
import type { Body, Handlers } from '../handler';
import { listed } from '../people/hrLists';
import { page } from '../page';

const named = { billNo: 'billNo', state: 'status' } as const;
const states = { entered: 'WAIT_SUBMIT', waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' };

const staffPlanKind = (planType: string, type: string, name: string) => ({
  type,
  name,
  path: 'VodidiControlWorkPlanApproval',
  has: (plan: StoredStaffPlan) => plan.type === planType,
  isAudit: ({ isApprovalStaff, isAudit }: StoredStaffPlan & { isAudit?: boolean }) => isApprovalStaff !== false && isAudit,
});

const monthlyCourse = approvedBills({
  rows: monthlyPlans,
  id: 'monthlyPlanId',
  ...named,
  states,
  kind: { type: 'DepartmentMonthlyPlan', name: '部门月度计划', path: 'VodidiControlWorkPlan' },
});
const projectCourse = approvedBills({
  rows: projectPlans,
  id: 'projectPlanId',
  ...named,
  states,
  kind: { type: 'DepartmentProjectPlan', name: '项目计划', path: 'VodidiControlWorkPlan' },
});
const staffCourse = approvedBills({
  rows: staffPlans,
  id: 'id',
  ...named,
  states,
  kind: [
    staffPlanKind('MONTHLY_PLAN', 'StaffMonthlyPlan', '员工月度计划'),
    staffPlanKind('PROJECT_PLAN', 'StaffProjectPlan', '员工项目计划'),
  ],
});

const decideIn =
  (course: { find: (id: unknown) => WorkPlan; decide: (ids: unknown, next: string, userName: string, remark?: string) => void }) =>
  ({ ids, approvalOperate, approvalRemark }: PlanVerdict, userName: string): void => {
    course.decide(ids, approvalOperate === 'Agree' ? 'RATIFY' : 'ABATE', userName, approvalRemark);
    ids.forEach((id) => begin(course.find(id)));
  };

/** Lists plans after updating their states. */
const listing = (rows: Parameters<typeof listed>[0]) => (asked: Body) => {
  carryPlans();
  return listed(rows)(asked) as ReturnType<typeof page<any>>;
};

export const departmentPlans = {
  vodidiControl: {
    monthlyPlanPage: listing(monthlyPlans),
    monthlyPlanAdd: ({ moduleId: _moduleId, ...body }, userName) => {
      const plan = monthlyRecords.enter(body, userName);
      monthlyCourse.add(Object.assign(plan, { id: plan.monthlyPlanId }));
    },
    monthlyPlanEdit: ({ moduleId: _moduleId, ...body }) => monthlyCourse.change(body),
    monthlyPlanSubmit: ({ ids }) => monthlyCourse.submit(ids),
    monthlyPlanCancel: ({ monthlyPlanId }) => monthlyCourse.cancel(monthlyPlanId),
    monthlyPlanApproval: decideIn(monthlyCourse),
    monthlyPlanInspect: (asked) => ({ workPlanProjectDTOPage: page(linesOf(asked), asked) }),
    monthlyPlanDelete: ({ monthlyPlanId }) => monthlyCourse.remove(monthlyPlanId),
    judgeSetAllDepartmentEmployees: ({ monthlyPlanId }) => isComplete(monthlyPlanId),

    projectPlanPage: listing(projectPlans),
    projectPlanAdd: ({ moduleId: _moduleId, ...body }, userName) => {
      const plan = projectRecords.enter(body, userName);
      projectCourse.add(Object.assign(plan, { id: plan.projectPlanId }));
    },
    projectPlanEdit: ({ moduleId: _moduleId, ...body }) => projectCourse.change(body),
    projectPlanSubmit: ({ ids }) => projectCourse.submit(ids),
    projectPlanCancel: ({ projectPlanId }) => projectCourse.cancel(projectPlanId),
    projectPlanApproval: decideIn(projectCourse),
    projectPlanInspect: (asked) => ({ page: page(linesOf(asked), asked) }),
    projectPlanDelete: ({ projectPlanId }) => projectCourse.remove(projectPlanId),

    staffPlanPage: listing(staffPlans),
    inspectPage: (asked) => page(linesOf(asked), asked),
    approve: decideIn(staffCourse),
  },
} satisfies Handlers;
