import React from 'react';
import { StyleSheet, View } from 'react-native';
import { Pager } from '@/platform/Pager';
import type { TabPageProps } from '../page/pageProps';
import { role } from '../theme';
import { TabBar } from './TabBar';

export interface Tab {
  title: string;
  /** The tab's list gets it as `tabValue`. Usually a status as the server writes it. */
  value: any;
}

export interface KtTabListProps<AnyTab extends Tab = Tab> extends Partial<TabPageProps> {
  tabs: readonly AnyTab[];
  /** Draws the header for the tab on screen. */
  HeaderComponent?: (props: { tab: AnyTab }) => React.ReactNode;
  /** Draws one tab's list. A `ref` set here always points at the list on screen. */
  ListComponent: (props: any) => React.ReactElement;
  tabCount?: number;
  tabIndex?: number | string;
  /** The tab that is shown first, in place of `tabIndex`: the one in which the user has just been. */
  firstTab?: unknown;
  onChangeTab?: (tab: AnyTab) => void;
  locked?: boolean;
  [passedOn: string]: unknown;
}

/** A header, a row of tabs, and under each tab its list, built when first shown. */
export class KtTabList<AnyTab extends Tab = Tab> extends React.Component<KtTabListProps<AnyTab>, { index: number }> {
  override state = { index: this.indexOf(this.props.firstTab ?? this.props.tabIndex) };
  /** What each tab drew last. Hidden tabs are not drawn again: their refs would replace that of the shown tab. */
  private pages = new Map<number, React.ReactElement<{ isActive?: boolean }>>();

  override componentDidUpdate(previous: KtTabListProps<AnyTab>): void {
    const { tabIndex, tabs } = this.props;
    if (tabIndex !== previous.tabIndex) this.setTabIndex(tabIndex);
    else if (this.state.index >= tabs.length) this.setTabIndex(0);
  }

  /** The place of a tab that is named by its place, value or title. */
  private indexOf(tab: unknown): number {
    const { tabs } = this.props;
    if (typeof tab === 'number' && tabs[tab]) return tab;
    const named = tabs.findIndex(({ value, title }) => tab !== undefined && (value === tab || title === tab));
    return Math.max(0, named);
  }

  setTabIndex = (tab: unknown): void => this.show(this.indexOf(tab));

  private show = (index: number): void => {
    if (index === this.state.index) return;
    this.setState({ index });
    const tab = this.props.tabs[index];
    if (tab) this.props.onChangeTab?.(tab);
  };

  private drawPages(): React.ReactNode[] {
    const {
      tabs,
      HeaderComponent: _header,
      ListComponent,
      tabIndex: _index,
      firstTab: _first,
      onChangeTab: _onChange,
      ...passedOn
    } = this.props;
    const { index } = this.state;
    for (const [place, page] of this.pages) {
      if (place !== index && page.props.isActive) this.pages.set(place, React.cloneElement(page, { isActive: false }));
    }
    const tab = tabs[index];
    if (tab) {
      const props = { ...passedOn, tabValue: tab.value, isActive: true };
      this.pages.set(index, ListComponent(props) as React.ReactElement<{ isActive?: boolean }>);
    }
    return tabs.map((_tab, place) => this.pages.get(place) ?? null);
  }

  override render(): React.ReactNode {
    const { tabs, HeaderComponent, tabCount, locked } = this.props;
    const { index } = this.state;
    const tab = tabs[index];
    return (
      <View style={styles.screen}>
        {tab && HeaderComponent?.({ tab })}
        {tabs.length > 1 && <TabBar titles={tabs.map(({ title }) => title)} index={index} onPress={this.show} tabCount={tabCount} />}
        <Pager pages={this.drawPages()} index={index} onSwipe={this.show} locked={locked} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: role.page } });
