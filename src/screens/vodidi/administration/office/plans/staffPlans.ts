import { isNo } from '@/core/flags';
import { call } from '@/api/endpoint';
import type { StaffPlan } from '@/api/records/administration/office';
import type { PlanType } from '@/api/records/people/plans';
import { vodidiControl } from '@/api/vodidiControl';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { approvedKind } from '@/documents/approvedKind';
import { type Approval, approvalOperate, form, type Question } from '@/documents/ask';
import type { Fact, Kind } from '@/documents/kind';
import { recordTabs } from '@/screens/vodidi/people/kit/staffRecords';
import { approvedBySearch } from '../../kit/adminRules';
import { between } from '../../kit/validity';
import { allLines, viewing } from './planLines';
import { planStates } from './workPlans';

interface VerdictForm {
  approvalType: Choice;
  approvalRemark?: Choice;
}

/** There are only two verdicts here: an approver who does not agree sends the plan back. */
const verdictRows: FormField<VerdictForm>[] = [
  {
    type: 'picker',
    title: '审批结果',
    name: 'approvalType',
    required: true,
    attr: {
      items: [
        { label: '同意', value: 'Already_Ratify' },
        { label: '驳回', value: 'Already_Fail' },
      ],
    },
  },
  { type: 'input', title: '审批意见', name: 'approvalRemark', attr: { placeholder: '', numberOfLines: 2, maxLen: 50 } },
];

const askForVerdict = (): Question<Approval> => (asked) => {
  const submit = ({ approvalType, approvalRemark }: VerdictForm): void =>
    asked.onSubmit({ result: approvalType.value, remark: textOf(approvalRemark) });
  return form<VerdictForm>('审批', verdictRows)({ ...asked, onSubmit: submit });
};

const mayDecide = ({ isApprovalStaff, isAudit }: StaffPlan & { isAudit?: boolean }): boolean => !isNo(isApprovalStaff) && !isNo(isAudit);

/** The tasks that single members of the staff have in a plan. Their superiors decide on them. */
function staffPlans(title: string, type: PlanType, approvalType: string, facts: (plan: StaffPlan) => Fact[]): Kind<StaffPlan> {
  const view = viewing<StaffPlan>(({ monthlyProjectPlanId, planStaffId }, page) =>
    page.read(call(vodidiControl.inspectPage, allLines(type, { monthlyProjectPlanId, planStaffId }))),
  );
  return approvedKind({
    title,
    subject: { value: type, approvalType },
    tabs: recordTabs({
      list: vodidiControl.staffPlanPage,
      asked: { type },
      id: 'id',
      approvalType,
      tabs: { 待审批: 'CONDUCT', ...planStates },
      numberOf: ({ status, billNo, planNo }: StaffPlan): Fact => {
        if (status === 'CONDUCT') return ['申请单号', billNo];
        return status === 'RATIFY' ? ['批准单号', billNo] : ['计划单号', planNo];
      },
      facts: (plan) => [
        ...(['CONDUCT', 'RATIFY'].includes(plan.status!) ? [['计划单号', plan.planNo] satisfies Fact] : []),
        ...facts(plan),
      ],
    }),
    stateName: 'status',
    states: { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
    steps: { approve: { ...approvedBySearch.approve, allows: mayDecide, ask: askForVerdict } },
    approve: ({ id }, { result, remark }) =>
      call(vodidiControl.approve, { ids: [id!], approvalOperate: approvalOperate[result], approvalRemark: remark }),
    operations: ({ approve }) => ({ CONDUCT: [view, approve], RATIFY: [view], DOING: [view], FINISH: [view], EVALUATED: [view] }),
  });
}

export const staffMonthlyPlans = staffPlans('月度计划审批', 'MONTHLY_PLAN', 'StaffMonthlyPlan', ({ monthlyPlan }) => [
  ['部门名称', monthlyPlan?.departmentName],
  ['月度', monthlyPlan?.monthly],
]);

export const staffProjectPlans = staffPlans('项目计划审批', 'PROJECT_PLAN', 'StaffProjectPlan', (plan) => [
  ['项目名称', plan.projectPlan?.projectName],
  ['项目周期', between(plan.projectStartTime, plan.projectEndTime)],
]);
