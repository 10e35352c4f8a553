import { switchPoints } from '@/components/page/permissions';
import { type ApprovalRules, bySwitch } from '@/documents/approvedKind';

/** Whoever may change an administrative record submits it; whoever may start and stop them withdraws and approves it, or sends it back. */
export const adminRules: ApprovalRules = { canReject: true, steps: { ...bySwitch, submit: { point: '修改' } } };

/** The same buttons, where the server takes submissions under the permission to start and stop, too. */
export const submittedBySwitch: ApprovalRules = {
  ...adminRules,
  steps: { ...adminRules.steps, submit: { point: switchPoints, buttonPoint: '修改' } },
};

/** For `steps`: the server takes deletions, or verdicts, under another permission than their buttons need. */
export const deletedBySwitch = { remove: { point: switchPoints, buttonPoint: '删除' } } as const;
export const approvedBySearch = { approve: { point: '查询', buttonPoint: switchPoints } } as const;
