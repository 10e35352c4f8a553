import React from 'react';
import type { ActionBill } from '@/api/account';
import type { ListPhase } from '@/components/list/ListLoader';
import { tellUnread } from '@/core/overlay/unread';
import type { OwnMenu } from './MenuEditor';
import { myPages } from './workMenus';

/** The user's chosen pages in a system. After a failure, the pages that were read before stay. */
export function useKeptPages(own: OwnMenu) {
  const [{ bills, phase }, keep] = React.useState<{ bills: ActionBill[]; phase: ListPhase }>({ bills: [], phase: 'before' });
  const load = React.useCallback(async (): Promise<void> => {
    const found = await own.load().catch(tellUnread);
    keep((last) => (found ? { bills: found, phase: 'after' } : { ...last, phase: last.phase === 'after' ? 'after' : 'error' }));
  }, [own]);
  return { pages: myPages(own.menu(), bills), phase, load };
}
