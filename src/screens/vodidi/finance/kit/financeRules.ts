import { type ApprovalRules, bySwitch, onceSigned } from '@/documents/approvedKind';

/** Whoever enters a finance document also submits it; whoever may start and stop them cancels and approves it. */
export const financeRules: ApprovalRules = {
  steps: { ...bySwitch, submit: { point: '新增', ask: '您确认要提交吗?' }, remove: onceSigned },
};

/** An opinion is only sent when there is one. */
export const remarkOf = (approvalRemark: string) => (approvalRemark ? { approvalRemark } : {});
