import React from 'react';
import type { Call } from '@/api/endpoint';
import { behindWait } from '@/components/overlay/waitFor';
import { documentsChanged } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { type Entered, sendOnce } from '@/documents/sendOnce';

/**
 * Sends the reports of a page that stays open for the next one. All of them are one: after a lost answer, nothing of the page is sent
 * unasked. What outlives the page hands in its own `given`.
 */
export function useReports(page: Page, given?: Entered): (wait: string, report: Call) => Promise<boolean> {
  const [own] = React.useState<Entered>({});
  const entered = given ?? own;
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
