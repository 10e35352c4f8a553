import React from 'react';
import type { Call } from '@/api/endpoint';
import { behindWait } from '@/components/overlay/waitFor';
import { documentsChanged } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { type Entered, sendOnce } from '@/documents/sendOnce';

/**
 * Sends the reports of a page that stays open for the next one. All of them are one: after a lost answer, nothing of the page is sent
 * unasked.
 */
export function useReports(page: Page): (wait: string, report: Call) => Promise<boolean> {
  const [entered] = React.useState<Entered>({});
  return async (wait, report) => {
    try {
      return await sendOnce(entered, () => behindWait(wait, () => page.read(report)));
    } catch (refusal) {
      documentsChanged();
      throw refusal;
    }
  };
}
