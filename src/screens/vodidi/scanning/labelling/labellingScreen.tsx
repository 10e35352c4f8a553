import React from 'react';
import { createTabScreen } from '@/components/list/createTabScreen';
import type { TabPageProps } from '@/components/page/pageProps';
import { DocumentPage } from '@/documents/DocumentPage';
import { valueOf } from '@/documents/kind';
import type { LabellingWork } from './labellingWork';
import { LabellingPage } from './LabellingPage';

const work = '入库作业';

/** The screen on which goods come in with their labels: the work, and what has been done. */
export function labellingScreen(labelling: LabellingWork) {
  const { title, done } = labelling;
  return createTabScreen({
    title,
    tabs: [{ title: work, value: work }, ...done.tabs.map((tab) => ({ title: tab.title, value: valueOf(tab) }))],
    Tab: ({ ref: _ref, ...props }: TabPageProps & { ref?: unknown }) =>
      props.tabValue === work ? <LabellingPage {...props} labelling={labelling} /> : <DocumentPage {...props} kind={done} />,
    search: false,
  });
}
