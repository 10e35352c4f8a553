import { switchPoints } from '@/components/page/permissions';
import { type ApprovalRules, bySwitch } from '@/documents/approvedKind';

/** Submitting needs the permission to change records. Cancelling, approving and sending back need the one to switch. */
export const adminRules: ApprovalRules = { canReject: true, steps: { ...bySwitch, submit: { point: '修改' } } };

/** The rules for servers that expect the permission to switch for submissions, too. The buttons need the same permissions as usual. */
export const submittedBySwitch: ApprovalRules = {
  ...adminRules,
  steps: { ...adminRules.steps, submit: { point: switchPoints, buttonPoint: '修改' } },
};

/** For `steps`: the server takes deletions, or verdicts, under another permission than their buttons need. */
export const deletedBySwitch = { remove: { point: switchPoints, buttonPoint: '删除' } } as const;
export const approvedBySearch = { approve: { point: '查询', buttonPoint: switchPoints } } as const;

/** Renews something from the end that the user has read. Once a colleague has renewed it, it would be renewed and paid twice. */
export const prolonging = { point: '修改', isVerdict: true } as const;
