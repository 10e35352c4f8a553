import { type ApprovalRules, bySwitch } from '@/documents/approvedKind';

/** Whoever may change an administrative record submits it; whoever may start and stop them withdraws and approves it, or sends it back. */
export const adminRules: ApprovalRules = { canReject: true, steps: { ...bySwitch, submit: { point: '修改' } } };
