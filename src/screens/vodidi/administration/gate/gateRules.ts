import { REJECT } from '@/components/page/approvalRows';
import type { ApprovalRules } from '@/documents/approvedKind';
import { adminRules } from '../kit/adminRules';

/** At the gate, the page's permissions don't matter: the record itself tells what can be done with it. */
export const gateRules: ApprovalRules = { ...adminRules, steps: { ...adminRules.steps, all: { needed: 'never' } } };

/** The server's names for the verdicts. */
export const gateVerdicts = { Already_Ratify: 'AGREE', Already_Fail: 'REFUSE', [REJECT]: REJECT } as const;
