import type { ActionBill } from './account';
import { change, get, group, json } from './endpoint';

export const lesCommon = group(
  'lesCommon',
  {
    getDataNumberSummary: get(),
    /** The pages that the user keeps at hand. Nothing before the first choice. */
    getActionBills: json<object, ActionBill[] | undefined>(),
    addActionBills: change<{ actionBills: ActionBill[] }>(),
    deleteActionBills: change<{ actionBillIds: (number | string)[] }>(),
  },
  'les/app/home/',
);
