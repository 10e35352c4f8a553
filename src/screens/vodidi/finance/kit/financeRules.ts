import { type ApprovalRules, bySwitch, onceSigned } from '@/documents/approvedKind';

/** Submitting a finance document needs the permission to enter one. Cancelling and approving need the permission to switch. */
export const financeRules: ApprovalRules = {
  steps: { ...bySwitch, submit: { point: '新增', ask: '您确认要提交吗?' }, remove: onceSigned },
};

/** A remark is only sent if it isn't empty. */
export const remarkOf = (approvalRemark: string) => (approvalRemark ? { approvalRemark } : {});
