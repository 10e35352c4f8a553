import React from 'react';
import type { Call } from '@/api/endpoint';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { behindWait } from '@/components/overlay/waitFor';
import { documentsChanged } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { type Entered, sendOnce } from '@/documents/sendOnce';

/** By the row: until its list was read again, nobody sees there what has become of a report without an answer. */
const reported = new WeakMap<LineProcedureRow, Entered>();

function enteredFor(row: LineProcedureRow): Entered {
  const entered = reported.get(row) ?? {};
  reported.set(row, entered);
  return entered;
}

/**
 * Sends the reports of a page that stays open for the next one. All of them are one: after a lost answer, nothing of the row is sent
 * unasked, also by a page that was opened again. What outlives the row hands in its own `given`.
 */
export function useReports(page: Page, row: LineProcedureRow, given?: Entered): (wait: string, report: Call) => Promise<boolean> {
  const [entered] = React.useState(() => given ?? enteredFor(row));
  return async (wait, report) => {
    try {
      return await sendOnce(entered, () => behindWait(wait, () => page.read(report)));
    } catch (refusal) {
      // Somebody may have been faster, or it was done after all.
      documentsChanged();
      throw refusal;
    }
  };
}
