import type { ActionBill } from './account';
import { get, group, type Id, json } from './endpoint';

export const lesCommon = group(
  'lesCommon',
  {
    getDataNumberSummary: get(),
    /** The user's chosen pages. Undefined before the first choice. */
    getActionBills: json<object, ActionBill[] | undefined>(),
    addActionBills: json<{ actionBills: ActionBill[] }, void>(),
    deleteActionBills: json<{ actionBillIds: Id[] }, void>(),
  },
  'les/app/home/',
);
