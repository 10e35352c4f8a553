import type { ExpenseState } from '@/api/records/administration/expenses';
import type { Kind } from '@/documents/kind';

export const expenseStates = { waiting: 'Wait_Audit', passed: 'Already_Ratify', failed: 'Already_Fail' } as const;

/** The tabs. "all" is for documents that were opened from an approval and have moved on since: it shows how much is booked and paid. */
export type ExpenseTab = ExpenseState | 'all';

const decided: unknown[] = ['Already_Ratify', 'Already_Account', 'Already_Expense'] satisfies ExpenseState[];

export const openedInFull = <Doc extends object>(kind: Kind<Doc>): Kind<Doc> => ({
  ...kind,
  tabOf: (_doc, { _sourceType }, usual) => (_sourceType === 'approval' && decided.includes(usual) ? ('all' satisfies ExpenseTab) : usual),
});
