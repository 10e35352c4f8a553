import React from 'react';
import { ScrollView, View } from 'react-native';
import { yavelBusiness } from '@/api/yavelBusiness';
import { Header, HeaderIcon } from '@/components/base/Header';
import { KtHeaderMenu } from '@/components/base/KtHeaderMenu';
import { PullControl } from '@/components/base/PullControl';
import { SearchBar } from '@/components/base/SearchBar';
import type { ListPhase } from '@/components/list/ListLoader';
import { PhaseView } from '@/components/list/PhaseView';
import { KtTabList, type Tab } from '@/components/list/KtTabList';
import type { PageProps } from '@/components/page/pageProps';
import { role, yavelColor } from '@/components/theme';
import { unit } from '@/core/unit';
import { appStore } from '@/core/store/appStore';
import { categoriesOf, type Category } from './categories';
import { YavelMicroClassList } from './YavelMicroClassList';

interface State {
  navIndex: number;
  tabs: Tab[];
  phase: ListPhase;
  isSearching: boolean;
  /** The searched title, which is the same for all tabs. */
  title: string;
}

/** Short lessons about the systems that the user works with. */
export default class YavelMicroClass extends React.Component<PageProps, State> {
  override state: State = { navIndex: 0, tabs: [], phase: 'before', isSearching: false, title: '' };
  private categories = categoriesOf(appStore.getState().account.userInfo);

  override componentDidMount(): void {
    void this.loadTypes();
  }

  private loadTypes = async (): Promise<void> => {
    const { navIndex } = this.state;
    const platform = this.categories[navIndex]?.value;
    this.setState({ tabs: [], phase: 'before' });
    try {
      const answer = platform && (await yavelBusiness.selectAppTypePage({ currentPage: 1, pageSize: 999, platform }));
      const { records = [] } = answer || {};
      if (navIndex === this.state.navIndex)
        this.setState({ tabs: records.map(({ type }) => ({ title: String(type), value: String(type) })), phase: 'after' });
    } catch (message) {
      unit.Toast.show(message);
      this.setState({ phase: 'error' });
    }
  };

  private choose = ({ value }: Partial<Category>): void =>
    this.setState({ navIndex: this.categories.findIndex((category) => category.value === value) }, () => void this.loadTypes());

  private back = (): void => {
    if (this.state.isSearching) this.closeSearch();
    else this.props.navigation.goBack();
  };

  private closeSearch = (): void => this.setState({ isSearching: false, title: '' });

  private renderHeader = (): React.ReactNode => {
    const { isSearching, navIndex } = this.state;
    const search = <SearchBar placeholder="搜索" autoFocus onSearch={(title) => this.setState({ title })} onCancel={this.closeSearch} />;
    const menu = <KtHeaderMenu list={this.categories} index={navIndex} color={yavelColor.white} onPress={this.choose} />;
    return (
      <Header
        title="微课堂"
        onBack={this.back}
        center={isSearching ? search : this.categories.length > 1 ? menu : undefined}
        right={!isSearching && <HeaderIcon name="search" label="搜索" onPress={() => this.setState({ isSearching: true })} />}
      />
    );
  };

  override render(): React.ReactNode {
    const { tabs, navIndex, phase, title } = this.state;
    const subjectItem = this.categories[navIndex];
    if (!tabs.length || !subjectItem) {
      return (
        <View style={{ flex: 1, backgroundColor: role.page }}>
          {this.renderHeader()}
          <ScrollView
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={{ flexGrow: 1 }}
            refreshControl={<PullControl onRefresh={this.loadTypes} />}
          >
            <PhaseView phase={phase} style={{ flex: 1 }} />
          </ScrollView>
        </View>
      );
    }
    return (
      <KtTabList
        {...this.props}
        key={navIndex}
        tabs={tabs}
        HeaderComponent={this.renderHeader}
        ListComponent={(props) => <YavelMicroClassList {...props} subjectItem={subjectItem} title={title} />}
      />
    );
  }
}
