import type { ActionBill } from './account';
import { get, group, type Id, json } from './endpoint';

export const lesCommon = group(
  'lesCommon',
  {
    getDataNumberSummary: get(),
    /** The pages that the user keeps at hand. Nothing before the first choice. */
    getActionBills: json<object, ActionBill[] | undefined>(),
    addActionBills: json<{ actionBills: ActionBill[] }, void>(),
    deleteActionBills: json<{ actionBillIds: Id[] }, void>(),
  },
  'les/app/home/',
);
