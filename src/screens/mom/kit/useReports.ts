import React from 'react';
import type { Call } from '@/api/endpoint';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { behindWait } from '@/components/overlay/waitFor';
import { documentsChanged } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { type Entered, enteredFor, sendOnce } from '@/documents/sendOnce';

/**
 * Sends the reports of a page that stays open for the next report. After a lost answer, no further report of the row is sent before the
 * user was asked, not even by a page that was opened again. A page that outlives its row hands in its own `given`.
 */
export function useReports(page: Page, row: LineProcedureRow, given?: Entered): (wait: string, report: Call) => Promise<boolean> {
  const [entered] = React.useState(() => given ?? enteredFor(row));
  return async (wait, report) => {
    try {
      return await sendOnce(entered, () => behindWait(wait, () => page.read(report)));
    } catch (refusal) {
      // A colleague may have been faster, or the report has arrived after all.
      documentsChanged();
      throw refusal;
    }
  };
}
