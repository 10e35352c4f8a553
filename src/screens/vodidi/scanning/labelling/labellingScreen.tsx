import React from 'react';
import { createTabScreen } from '@/components/list/createTabScreen';
import type { TabPageProps } from '@/components/page/pageProps';
import { DocumentList } from '@/documents/DocumentList';
import { valueOf } from '@/documents/kind';
import type { LabellingWork } from './labellingWork';
import { LabellingPage } from './LabellingPage';

const entry = { title: '入库作业', value: 'work' };

/** The screen on which goods come in with their labels: the work, and the records of finished work. */
export function labellingScreen(work: LabellingWork) {
  const { title, done } = work;
  return createTabScreen({
    title,
    tabs: [entry, ...done.tabs.map((tab) => ({ title: tab.title, value: valueOf(tab) }))],
    Tab: ({ ref: _ref, ...props }: TabPageProps & { ref?: unknown }) =>
      props.tabValue === entry.value ? <LabellingPage {...props} work={work} /> : <DocumentList {...props} kind={done} />,
    search: false,
  });
}
