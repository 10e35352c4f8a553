import type { ApprovalRules } from '@/documents/approvedKind';
import { financeRules } from '../../kit/financeRules';

/** Documents about fixed assets are moved on as all of finance are. They can be deleted unless the server forbids it. */
export const assetRules: ApprovalRules = {
  steps: { ...financeRules.steps, submit: { ...financeRules.steps?.submit, ask: '您确定提交吗?' }, remove: {} },
};
