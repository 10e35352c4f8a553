import { type ApprovalRules, bySwitch } from '@/documents/approvedKind';

/** Whoever may start and stop documents about fixed assets moves them on. They can be deleted unless the server forbids it. */
export const assetRules: ApprovalRules = { steps: bySwitch };
