import React from 'react';
import { HeaderIcon } from '@/components/base/Header';
import { KtHeaderMenu } from '@/components/base/KtHeaderMenu';
import { createTabScreen } from '@/components/list/createTabScreen';
import type { PageProps, TabPageProps } from '@/components/page/pageProps';
import { DocumentPage } from './DocumentPage';
import { type Kind, valueOf } from './kind';

/** A kind may have a page of its own below the shared one. */
type PageClass = new (props: any) => DocumentPage;

/** Offers the other kinds that share the screen. */
const SubjectMenu = React.createContext<React.ReactNode>(null);

/** The list screen of a kind: a tab for each state. */
export const listOf = (kind: Kind, Page: PageClass = DocumentPage): React.ComponentType<PageProps> =>
  createTabScreen({
    title: kind.title,
    tabs: kind.tabs.map((tab) => ({ title: tab.title, value: valueOf(tab) })),
    tabCount: kind.tabCount,
    Tab: ({ ref, ...props }: TabPageProps & { ref?: React.Ref<DocumentPage> }) => <Page {...props} ref={ref} kind={kind} />,
    search: kind.tabs.some(({ search }) => search),
    add: Boolean(kind.add),
    right: (_list, { navigation, route }) => (
      <>
        <SubjectMenu.Consumer>{(menu) => menu}</SubjectMenu.Consumer>
        {kind.scanRoute && (
          <HeaderIcon name="scan" label="扫码" onPress={() => navigation.navigate(kind.scanRoute!, { path: route.name })} />
        )}
      </>
    ),
  });

/** The details of one of its documents. */
export const detailOf =
  (kind: Kind, Page: PageClass = DocumentPage) =>
  (props: PageProps): React.ReactNode => <Page {...props} kind={kind} />;

/** One list screen for several kinds, of which it shows one at a time. Its header says which. */
export function listOfSubjects(kinds: readonly Kind[]): React.ComponentType<PageProps> {
  const subjects = kinds.flatMap(({ subject = [] }) => subject);
  const screens = kinds.map((kind) => listOf(kind));
  return (props) => {
    const [index, setIndex] = React.useState(0);
    const Screen = screens[index]!;
    const menu = <KtHeaderMenu list={subjects} index={index} onPress={(_subject, place) => setIndex(place)} />;
    return (
      <SubjectMenu.Provider value={menu}>
        <Screen {...props} />
      </SubjectMenu.Provider>
    );
  };
}

/** The details of documents from such a list. */
export const detailOfSubjects =
  (kinds: readonly Kind[]) =>
  (props: PageProps): React.ReactNode => {
    const chosen = props.route.params?.subjectItem?.value;
    return <DocumentPage {...props} kind={kinds.find(({ subject }) => subject?.value === chosen) ?? kinds[0]!} />;
  };
