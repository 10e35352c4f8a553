import React from 'react';
import { Header, HeaderIcon } from '../base/Header';
import type { PageProps } from '../page/pageProps';
import { KtTabList, type KtTabListProps, type Tab } from './KtTabList';
import { TabSearch } from './TabSearch';

interface TabListHandle {
  showSearch?: () => void;
  showAdd?: () => void;
}

interface TabScreen<AnyTab extends Tab> {
  title: string | ((props: PageProps) => string);
  tabs: readonly AnyTab[];
  /** Draws one tab; it gets the tab's value as `tabValue`. */
  Tab: React.ComponentType<any>;
  tabCount?: number;
  /** False if the tabs have no search conditions. It may differ from tab to tab. */
  search?: boolean | ((tab: AnyTab) => boolean);
  /** Each tab is searched for itself. */
  searchesApart?: boolean;
  /** Shows the button that adds a record, in all tabs or in some. */
  add?: boolean | ((tab: AnyTab) => boolean);
  /** False for a screen that stands in a main tab. */
  back?: boolean;
  /** Further icons in the header. `list` returns the list on screen, when an icon is pressed. */
  right?: (list: () => any, props: PageProps) => React.ReactNode;
}

interface Props extends PageProps, Pick<KtTabListProps, 'firstTab' | 'onChangeTab'> {
  /** Takes the title's place in the header. */
  center?: React.ReactNode;
}

/** A list screen: title, search button, tabs, and a list under each. */
export function createTabScreen<AnyTab extends Tab>(screen: TabScreen<AnyTab>): React.ComponentType<Props> {
  const { title, tabs, Tab: TabList, tabCount, search = true, searchesApart, add = false, back = true, right } = screen;
  return class TabListScreen extends React.Component<Props> {
    listRef: TabListHandle | null = null;
    private search = searchesApart ? undefined : new TabSearch();

    private renderHeader = ({ tab }: { tab: AnyTab }): React.ReactNode => (
      <Header
        isWhole
        title={typeof title === 'function' ? title(this.props) : title}
        center={this.props.center}
        onBack={back ? () => this.props.navigation.goBack() : undefined}
        right={
          <>
            {right?.(() => this.listRef, this.props)}
            {(typeof add === 'function' ? add(tab) : add) && (
              <HeaderIcon name="add" label="新增" onPress={() => this.listRef?.showAdd?.()} />
            )}
            {(typeof search === 'function' ? search(tab) : search) && (
              <HeaderIcon name="search" label="搜索" onPress={() => this.listRef?.showSearch?.()} />
            )}
          </>
        }
      />
    );

    private renderList = (props: object): React.ReactElement => (
      <TabList {...props} ref={(list: TabListHandle | null) => void (this.listRef = list)} />
    );

    override render(): React.ReactNode {
      return (
        <KtTabList
          {...this.props}
          tabs={tabs}
          tabCount={tabCount}
          tabIndex={this.props.route.params?.tabIndex}
          tabSearch={this.search}
          HeaderComponent={this.renderHeader}
          ListComponent={this.renderList}
        />
      );
    }
  };
}
