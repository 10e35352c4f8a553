import React from 'react';
import { HeaderIcon } from '@/components/base/Header';
import { createTabScreen } from '@/components/list/createTabScreen';
import type { PageProps, TabPageProps } from '@/components/page/pageProps';
import { DocumentPage } from './DocumentPage';
import { type Kind, valueOf } from './kind';

/** A kind may have a page of its own below the shared one. */
type PageClass = new (props: any) => DocumentPage;

/** The list screen of a kind: a tab for each state. */
export const listOf = (kind: Kind, Page: PageClass = DocumentPage): React.ComponentType<PageProps> =>
  createTabScreen({
    title: kind.title,
    tabs: kind.tabs.map((tab) => ({ title: tab.title, value: valueOf(tab) })),
    tabCount: kind.tabCount,
    Tab: ({ ref, ...props }: TabPageProps & { ref?: React.Ref<DocumentPage> }) => <Page {...props} ref={ref} kind={kind} />,
    search: kind.tabs.some(({ search }) => search),
    add: Boolean(kind.add),
    right: (_list, { navigation, route }) =>
      kind.scanRoute && <HeaderIcon name="scan" label="扫码" onPress={() => navigation.navigate(kind.scanRoute!, { path: route.name })} />,
  });

/** The details of one of its documents. */
export const detailOf =
  (kind: Kind, Page: PageClass = DocumentPage) =>
  (props: PageProps): React.ReactNode => <Page {...props} kind={kind} />;
