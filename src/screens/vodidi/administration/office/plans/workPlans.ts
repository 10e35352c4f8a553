import { isYes } from '@/core/flags';
import { call, type Endpoint, type PageOf } from '@/api/endpoint';
import type { MonthlyPlanEntry, PlanVerdict, ProjectPlanEntry, WorkPlan } from '@/api/records/administration/office';
import type { Department } from '@/api/records/people/departments';
import type { NamedStaff, RecordQuery } from '@/api/records/people/hrRecord';
import { vodidiControl } from '@/api/vodidiControl';
import { departmentField, staffChoice } from '@/components/business/staffFields';
import { namedChoice, textOf } from '@/components/form/entries';
import type { Chosen, DateRange, FormField, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { periodField } from '@/components/form/periodField';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { waitToOpen } from '@/components/overlay/waitFor';
import { unit } from '@/core/unit';
import { approvedKind, type Verdict } from '@/documents/approvedKind';
import { type Approval, approval, approvalOperate, form, type Question } from '@/documents/ask';
import type { Fact, Tab } from '@/documents/kind';
import type { Operation, Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { anybodyField, recordTabs } from '@/screens/vodidi/people/kit/staffRecords';
import { denied } from '../../kit/denied';
import { adminRules } from '../../kit/adminRules';
import { between } from '../../kit/validity';
import { allLines, dayOf, viewing } from './planLines';

// Settings of both kinds of plans

/** The states after the approval. Before it, a plan has the number of its application. */
export const planStates = { 已批准: 'RATIFY', 进行中: 'DOING', 已结束: 'FINISH', 已评价: 'EVALUATED' };

const planTabs = <IdName extends 'monthlyPlanId' | 'projectPlanId'>(
  id: IdName,
  list: Endpoint<RecordQuery<IdName>, PageOf<WorkPlan>>,
  approvalType: string,
  facts: (plan: WorkPlan) => Fact[],
  search?: (value: string) => Tab<WorkPlan>['search'],
): Tab<any>[] =>
  recordTabs<WorkPlan, IdName>({
    id,
    list,
    approvalType,
    facts,
    search,
    isOfMaker: true,
    searchNames: { staffName: 'staffId', department: 'departmentId' },
    tabs: { 待提交: 'WAIT_SUBMIT', 待审批: 'CONDUCT', ...planStates, 已失效: 'ABATE' },
    numberOf: ({ status = '', billNo, planNo }) =>
      Object.values(planStates).includes(status) ? ['计划单号', planNo] : ['申请单号', billNo],
  });

const common = {
  ...adminRules,
  canReject: false,
  stateName: 'status' as const,
  states: { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' } as const,
};

/** The operations in each state. The tasks of a plan can be seen as soon as it is submitted. */
const offering =
  (view: Operation<WorkPlan>) =>
  ({ cancel, approve, remove }: { [Step in 'cancel' | 'approve' | 'remove']?: Operation<WorkPlan> }) => ({
    CONDUCT: [view, cancel, approve],
    RATIFY: [view],
    DOING: [view],
    FINISH: [view],
    EVALUATED: [view],
    ABATE: [view, remove],
  });

const verdictOf = ({ id }: WorkPlan, { result, remark }: Verdict<string>): PlanVerdict => ({
  ids: [id!],
  approvalOperate: approvalOperate[result],
  approvalRemark: remark,
});

// Monthly plans of departments

interface MonthForm {
  m1_d_month: Choice;
  m1_s_department: Chosen<Department>;
}

const monthRows = (): FormField<MonthForm>[] => [
  { type: 'month', title: '月度', name: 'm1_d_month', required: true },
  departmentField('部门名称', 'm1_s_department'),
];

const monthEntry = ({ m1_d_month: month, m1_s_department: department }: MonthForm, { pageId }: Page): MonthlyPlanEntry => ({
  moduleId: pageId,
  departmentId: department.value,
  departmentName: department.label,
  monthly: month.value,
});

/** Asks for a decision. If some of the department's staff have no plan yet, or this cannot be checked, approving asks once more. */
const askOnceMore =
  ({ monthlyPlanId }: WorkPlan, page: Page): Question<Approval> =>
  ({ onSubmit, close }) => {
    const check = call(vodidiControl.judgeSetAllDepartmentEmployees, { monthlyPlanId });
    const isComplete = (): Promise<boolean | void> => waitToOpen('正在加载中...', () => page.read(check).catch(unit.Toast.show));
    const submit = async (verdict: Approval): Promise<void> => {
      if (verdict.result !== 'Already_Ratify' || isYes(await isComplete())) return onSubmit(verdict);
      return ktOperateBtn.confirm('部门员工月度计划未完全制定，是否确认提交?', [
        { text: '取消' },
        { text: '确认', onPress: () => onSubmit(verdict) },
      ]);
    };
    return approval()({ onSubmit: (verdict) => void submit(verdict).catch(unit.Toast.show), close });
  };

const monthlyId = ({ monthlyPlanId }: WorkPlan) => ({ monthlyPlanId });

export const monthlyPlans = approvedKind({
  ...common,
  steps: { ...adminRules.steps, approve: { ...adminRules.steps?.approve, ask: askOnceMore } },
  title: '部门月度计划',
  subject: { value: 'MONTHLY_PLAN', approvalType: 'DepartmentMonthlyPlan' },
  tabs: planTabs(
    ...(['monthlyPlanId', vodidiControl.monthlyPlanPage, 'DepartmentMonthlyPlan'] as const),
    ({ departmentName, monthly }) => [
      ['部门名称', departmentName],
      ['月度', monthly],
    ],
    () => () => [departmentField('部门名称', 'department'), periodField],
  ),
  add: adding({
    denied,
    ask: () => form<MonthForm>('新增', monthRows()),
    send: (entered, page) => call(vodidiControl.monthlyPlanAdd, monthEntry(entered, page)),
  }),
  edit: editing({
    ask: ({ monthly, departmentId, departmentName }: WorkPlan) =>
      form<MonthForm>('修改', monthRows(), { m1_d_month: monthly, m1_s_department: namedChoice(departmentName, departmentId) }),
    send: (plan, entered, page) => call(vodidiControl.monthlyPlanEdit, { ...monthEntry(entered, page), ...monthlyId(plan) }),
  }),
  submit: ({ monthlyPlanId }, { pageId }) => call(vodidiControl.monthlyPlanSubmit, { ids: [monthlyPlanId], moduleId: pageId }),
  cancel: (plan) => call(vodidiControl.monthlyPlanCancel, monthlyId(plan)),
  approve: (plan, verdict) => call(vodidiControl.monthlyPlanApproval, verdictOf(plan, verdict)),
  remove: (plan) => call(vodidiControl.monthlyPlanDelete, monthlyId(plan)),
  operations: offering(
    viewing(async ({ monthlyPlanId }, page) => {
      const asked = allLines('MONTHLY_PLAN', { monthlyProjectPlanId: monthlyPlanId });
      return (await page.read(call(vodidiControl.monthlyPlanInspect, asked)))?.workPlanProjectDTOPage;
    }),
  ),
});

// Plans of projects

interface ProjectForm {
  m2_i_projectName: Choice;
  m2_s_projectStaff: Chosen<NamedStaff>;
  m2_d_projectCycle: DateRange;
}

const projectRows = (): FormField<ProjectForm>[] => [
  { type: 'input', title: '项目名称', name: 'm2_i_projectName', required: true, attr: { maxLen: 50 } },
  { ...anybodyField('m2_s_projectStaff'), title: '项目负责人' },
  { type: 'daterange', title: '项目周期', name: 'm2_d_projectCycle', required: true },
];

function projectValues({ projectName, planStartTime, planEndTime, staffId, staffName, staffNo }: WorkPlan): GivenValues<ProjectForm> {
  const period = [planStartTime, planEndTime].map(dayOf);
  return {
    m2_i_projectName: projectName,
    m2_s_projectStaff: staffChoice({ staffId, staffName, staffNo }),
    // The server would take a single day for the first one, so an incomplete period isn't sent.
    ...(period.every(Boolean) && { m2_d_projectCycle: period }),
  };
}

const projectEntry = (entered: ProjectForm, { pageId }: Page): ProjectPlanEntry => {
  const { m2_i_projectName: name, m2_s_projectStaff: person, m2_d_projectCycle: period } = entered;
  return {
    moduleId: pageId,
    projectName: textOf(name),
    planStartTime: period.startTime,
    planEndTime: period.endTime,
    staffId: person.value,
    staffName: person.staffName,
    staffNo: person.staffNo,
  };
};

const projectId = ({ projectPlanId }: WorkPlan) => ({ projectPlanId });

export const projectPlans = approvedKind({
  ...common,
  title: '项目计划',
  subject: { value: 'PROJECT_PLAN', approvalType: 'DepartmentProjectPlan' },
  tabs: planTabs('projectPlanId', vodidiControl.projectPlanPage, 'DepartmentProjectPlan', (plan) => [
    ['项目名称', plan.projectName],
    ['项目周期', between(plan.planStartTime, plan.planEndTime)],
    ['项目负责人', plan.staffName],
  ]),
  add: adding({
    denied,
    ask: () => form<ProjectForm>('新增', projectRows()),
    send: (entered, page) => call(vodidiControl.projectPlanAdd, projectEntry(entered, page)),
  }),
  edit: editing({
    ask: (plan: WorkPlan) => form<ProjectForm>('修改', projectRows(), projectValues(plan)),
    send: (plan, entered, page) => call(vodidiControl.projectPlanEdit, { ...projectEntry(entered, page), ...projectId(plan) }),
  }),
  submit: ({ projectPlanId }, { pageId }) => call(vodidiControl.projectPlanSubmit, { ids: [projectPlanId], moduleId: pageId }),
  cancel: (plan) => call(vodidiControl.projectPlanCancel, projectId(plan)),
  approve: (plan, verdict) => call(vodidiControl.projectPlanApproval, verdictOf(plan, verdict)),
  remove: (plan) => call(vodidiControl.projectPlanDelete, projectId(plan)),
  operations: offering(
    viewing(async ({ projectPlanId }, page) => {
      const asked = allLines('PROJECT_PLAN', { monthlyProjectPlanId: projectPlanId });
      return (await page.read(call(vodidiControl.projectPlanInspect, asked)))?.page;
    }),
  ),
});
