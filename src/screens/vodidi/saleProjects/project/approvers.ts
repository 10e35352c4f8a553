import { isYes } from '@/core/flags';
import type { ApplicationApproval, ApprovalStage, ProjectApplication, ProjectApprover } from '@/api/records/saleProjects/saleProjects';
import type { ApprovalStep } from '@/api/vodidiControl';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import type { ProjectSide } from './sides';

/** What an approver decides. */
export interface Verdict {
  approvalType?: Choice;
  approvalRemark?: Choice;
  approvalConclusion?: Choice;
}

const results = [
  { label: '同意', value: 'AGREE' },
  { label: '不同意', value: 'NOT_AGREE' },
];

/** The user's parts in a stage, and whether the stage ends with them. Throws why it is not the user's turn. */
export function ownParts(
  { isDesigned }: Pick<ProjectSide, 'isDesigned'>,
  application: ProjectApplication,
  stage: ApprovalStage,
  userName: string,
): { own: [ProjectApprover, ...ProjectApprover[]]; isLast: boolean } {
  const approvers = (application.projectApplyApprovalDTOS ?? []).filter(({ approvalType }) => approvalType === stage);
  const parts = approvers.filter((approver) => approver.userName === userName);
  if (!parts.length) throw '您没有权限审批当前数据';
  // For services, the server may not say whose turn it is. A user with two parts then decides on both, or the second would stay open.
  const isUntold = !isDesigned && approvers.every(({ isApprove }) => isApprove === undefined);
  const [first, ...more] = isUntold ? parts : parts.filter(({ isApprove }) => isYes(isApprove)).slice(0, 1);
  if (!first) throw '未到本人审批';
  const own: [ProjectApprover, ...ProjectApprover[]] = [first, ...more];
  return { own, isLast: own.some((part) => Number(part.serialNo ?? approvers.indexOf(part) + 1) === approvers.length) };
}

const remark = { placeholder: '', numberOfLines: 2, maxLen: 50 };
const verdictRows: FormField<Verdict>[] = [
  { type: 'picker', title: '审批结果', name: 'approvalType', required: true, attr: { items: results } },
  { type: 'input', title: '审批意见', name: 'approvalRemark', attr: remark },
];
const conclusion: FormField<Verdict> = { type: 'input', title: '评审结论', name: 'approvalConclusion', required: true, attr: remark };

/** The fields for a decision. The last approver of a stage also writes the conclusion. */
export const verdictFields = (isLast: boolean): FormField<Verdict>[] => (isLast ? [...verdictRows, conclusion] : verdictRows);

/** The first values of the fields: an earlier decision, if there was one. */
export const verdictOf = ({ approvalResult, approvalContent, approvalConclusion }: ProjectApprover) => ({
  approvalType: approvalResult ?? 'AGREE',
  approvalRemark: approvalContent ?? '',
  approvalConclusion: approvalConclusion ?? '',
});

/** The whole course of the approval, with the user's decision on this stage. The application itself is not changed. */
export function approvalBody(
  side: Pick<ProjectSide, 'isDesigned'>,
  application: ProjectApplication,
  stage: ApprovalStage,
  userName: string,
  verdict: Verdict,
): ApplicationApproval {
  const { own } = ownParts(side, application, stage, userName);
  const decision: Partial<ProjectApprover> = {
    approvalResult: verdict.approvalType?.value,
    approvalContent: verdict.approvalRemark?.value ?? '',
    approvalConclusion: verdict.approvalConclusion?.value ?? '',
  };
  return {
    id: own[0].projectApplyBookId,
    projectApplyId: own[0].projectApplyId,
    projectApprovalType: stage,
    projectApplyApprovalDTOS: (application.projectApplyApprovalDTOS ?? []).map((approver) =>
      own.includes(approver) ? { ...approver, ...decision } : approver,
    ),
  };
}

/** The course of an application's approval, as details show it. */
export const stepsOf = ({ projectApplyApprovalDTOS }: ProjectApplication): ApprovalStep[] =>
  (projectApplyApprovalDTOS ?? [])
    .flatMap((approver) => approver ?? [])
    .map((approver) => ({
      staffName: approver.staffName ?? '',
      departmentName: approver.departmentName ?? '',
      auditTime: approver.approvalDate,
      auditState: approver.approvalResult ? { AGREE: 'Already_Ratify', NOT_AGREE: 'Already_Fail' }[approver.approvalResult] : undefined,
      approvalRemark: unit.getFormatShowName([approver.approvalContent, approver.approvalConclusion]),
    }));
