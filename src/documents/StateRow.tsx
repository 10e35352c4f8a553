import React from 'react';
import { REJECT } from '@/components/page/approvalRows';
import { KtTextList } from '@/components/card/KtTextList';
import { toRow } from './facts';
import type { Kind, Tab } from './kind';
import type { Page } from './operation';
import { stateSaid } from './standing';

interface Props<Doc> {
  kind: Kind<Doc>;
  tab: Tab<Doc>;
  doc: Doc;
  page: Page;
}

/** The titles of the tabs with requests that were refused or taken back. */
const over = /失效|已取消|未通过/;

/**
 * Says at the top of a detail that the request is over, or was sent back. A list tells that by its tab, which nobody has seen who comes from
 * a message. Where a tab also has requests that were never submitted, `approvedKind` tells it on the cards.
 */
export function StateRow<Doc>({ kind, tab, doc, page }: Props<Doc>): React.ReactNode {
  const state = stateSaid(kind, doc) === REJECT ? '已驳回' : over.test(tab.title) && tab.title;
  if (!state) return null;
  const { headFacts, facts, caption } = { ...tab, ...tab.onDetail };
  const rows = [...(headFacts?.(doc, page) ?? []), ...(facts?.(doc, page) ?? [])].map(toRow);
  const isTold = caption?.(doc)?.right === state || rows.some(({ label, value }) => label === '状态' || value === state);
  return !isTold && <KtTextList list={[{ label: '状态', value: state, type: 'orderName' }]} />;
}
