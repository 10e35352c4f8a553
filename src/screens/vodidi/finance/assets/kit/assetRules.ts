import { type ApprovalRules, bySwitch } from '@/documents/approvedKind';

/** Submitting, cancelling and approving need the permission to switch. Documents can be deleted unless the server forbids it. */
export const assetRules: ApprovalRules = { steps: bySwitch };
