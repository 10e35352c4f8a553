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

/** The user's part in a stage, and whether it ends there. Throws why it is not the user's turn. */
export function ownPart(
  { isDesigned }: Pick<ProjectSide, 'isDesigned'>,
  application: ProjectApplication,
  stage: ApprovalStage,
  userName: string,
): { own: ProjectApprover; isLast: boolean } {
  const approvers = (application.projectApplyApprovalDTOS ?? []).filter(({ approvalType }) => approvalType === stage);
  const parts = approvers.filter((approver) => approver.userName === userName);
  if (!parts.length) throw '您没有权限审批当前数据';
  // Of services the server may not tell whose turn it is. Then it decides that by itself.
  const isUntold = !isDesigned && approvers.every(({ isApprove }) => isApprove === undefined);
  const own = parts.find(({ isApprove }) => isUntold || isYes(isApprove));
  if (!own) throw '未到本人审批';
  return { own, isLast: Number(own.serialNo ?? approvers.indexOf(own) + 1) === approvers.length };
}

const remark = { placeholder: '', numberOfLines: 2, maxLen: 50 };
const verdictRows: FormField<Verdict>[] = [
  { type: 'picker', title: '审批结果', name: 'approvalType', required: true, attr: { items: results } },
  { type: 'input', title: '审批意见', name: 'approvalRemark', attr: remark },
];
const conclusion: FormField<Verdict> = { type: 'input', title: '评审结论', name: 'approvalConclusion', required: true, attr: remark };

/** The last one of a stage sums it up. */
export const verdictFields = (isLast: boolean): FormField<Verdict>[] => (isLast ? [...verdictRows, conclusion] : verdictRows);

/** What was decided before stands there. */
export const verdictOf = ({ approvalResult, approvalContent, approvalConclusion }: ProjectApprover) => ({
  approvalType: approvalResult ?? 'AGREE',
  approvalRemark: approvalContent ?? '',
  approvalConclusion: approvalConclusion ?? '',
});

/** The whole course of the approval, with what the user has decided on this stage. The application itself stays as it is. */
export function approvalBody(
  side: Pick<ProjectSide, 'isDesigned'>,
  application: ProjectApplication,
  stage: ApprovalStage,
  userName: string,
  verdict: Verdict,
): ApplicationApproval {
  const { own } = ownPart(side, application, stage, userName);
  const decided: ProjectApprover = {
    ...own,
    approvalResult: verdict.approvalType?.value,
    approvalContent: verdict.approvalRemark?.value ?? '',
    approvalConclusion: verdict.approvalConclusion?.value ?? '',
  };
  return {
    id: own.projectApplyBookId,
    projectApplyId: own.projectApplyId,
    projectApprovalType: stage,
    projectApplyApprovalDTOS: (application.projectApplyApprovalDTOS ?? []).map((approver) => (approver === own ? decided : approver)),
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
