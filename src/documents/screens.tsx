import React from 'react';
import { HeaderIcon } from '@/components/base/Header';
import { KtHeaderMenu } from '@/components/base/KtHeaderMenu';
import { createTabScreen } from '@/components/list/createTabScreen';
import { leadTo } from '@/components/page/granted';
import type { PageProps, RouteParams, TabPageProps } from '@/components/page/pageProps';
import { DocumentDetail } from './DocumentDetail';
import { DocumentList } from './DocumentList';
import { type Kind, valueOf } from './kind';
import { titleOf } from './run';

/** A kind may have a list of its own below the shared one. */
type ListClass = new (props: any) => DocumentList;

const listOfOne = (kind: Kind, List: ListClass) =>
  createTabScreen({
    title: kind.title,
    tabs: kind.tabs.filter(({ isUnlisted }) => !isUnlisted).map((tab) => ({ title: tab.title, value: valueOf(tab) })),
    tabCount: kind.tabCount,
    Tab: ({ ref, ...props }: TabPageProps & { ref?: React.Ref<DocumentList> }) => <List {...props} ref={ref} kind={kind} />,
    search: ({ value }) => Boolean(kind.tabs.find((tab) => valueOf(tab) === value)?.search),
    searchesApart: kind.searchesTabsApart,
    add: ({ value }) => Boolean(kind.add ?? kind.tabs.find((tab) => valueOf(tab) === value)?.add),
    right: (list: () => DocumentList | null, { navigation, route }) => (
      <>
        {kind.scanRoute && (
          <HeaderIcon
            name="scan"
            label="扫码"
            // The scanning screen has permissions of its own.
            onPress={() => leadTo(kind.scanRoute!, (page) => navigation.navigate(kind.scanRoute!, { ...page, path: route.name }))}
          />
        )}
        {kind.others?.map((operation) => (
          <HeaderIcon key={operation.icon} name={operation.icon} label={titleOf(operation)} onPress={() => void list()?.begin(operation)} />
        ))}
      </>
    ),
  });

/** The kind that a route means: the first, unless the route names another. Approvals call the subject a type. */
const kindOf = (
  kinds: readonly Kind[],
  { type, _type = type, subject = _type, approvalType }: RouteParams & { type?: string; _type?: string } = {},
): Kind =>
  kinds.find((kind) => subject && kind.subject?.value === subject) ??
  kinds.find((kind) => approvalType && [kind.subject?.approvalType].flat().includes(approvalType)) ??
  kinds[0]!;

/**
 * The list screen of a kind, with a tab for each state. For several kinds, a menu in the header switches between them. It keeps to the tab
 * with the same title, if the next kind has one, since the same value may mean something else there.
 */
export function listOf(kinds: Kind | readonly Kind[], OwnList: ListClass = DocumentList): React.ComponentType<PageProps> {
  const all = [kinds].flat() as Kind[];
  const screens = all.map((kind) => listOfOne(kind, OwnList));
  if (screens.length === 1) return screens[0]!;
  return function ListOfSeveral(props: PageProps): React.ReactNode {
    const [index, choose] = React.useState(() => all.indexOf(kindOf(all, props.route.params)));
    const [seen] = React.useState<{ tab?: string }>({});
    const List = screens[index]!;
    const menu = <KtHeaderMenu list={all} index={index} onPress={(_kind, place) => choose(place)} />;
    return <List {...props} firstTab={seen.tab} onChangeTab={({ title }) => void (seen.tab = title)} center={menu} />;
  };
}

/**
 * The detail screen of a kind. If it is opened for another document while it is there, it begins anew. It is a class so that the development
 * server can put a changed kind in the place of the old one: otherwise it would have to load the whole page again.
 */
export function detailOf(kinds: Kind | readonly Kind[]): React.ComponentType<PageProps> {
  const all = [kinds].flat() as Kind[];
  return class DetailScreen extends React.Component<PageProps> {
    override render(): React.ReactNode {
      const { refresh: _refresh, ...named } = this.props.route.params ?? {};
      return <DocumentDetail key={JSON.stringify(named)} {...this.props} kind={kindOf(all, this.props.route.params)} kinds={all} />;
    }
  };
}
