import { REJECT } from '@/components/page/approvalRows';
import type { ApprovalRules } from '@/documents/approvedKind';
import { adminRules } from '../kit/adminRules';

/** At the gate the record alone says what can be done with it, not the page's permissions. */
export const gateRules: ApprovalRules = { ...adminRules, steps: { ...adminRules.steps, all: { needed: 'never' } } };

/** What the server calls the verdicts here. */
export const gateVerdicts = { Already_Ratify: 'AGREE', Already_Fail: 'REFUSE', [REJECT]: REJECT } as const;
