import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { Header } from '@/components/base/Header';
import { Icon } from '@/components/base/Icon';
import { SearchBar } from '@/components/base/SearchBar';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { KtDataList } from '@/components/list/KtDataList';
import { ListLoader } from '@/components/list/ListLoader';
import { role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { pagedAs } from '@/api/endpoint';
import { MallBasePage } from './MallBasePage';
import { mallRecord, type MallSupplier } from './mallRecord';
import { getConnectSupplier } from './mallTerms';

/** The suppliers whose shops can be visited. */
export default class VodidiMallSupplierList extends MallBasePage {
  private suppliers = new ListLoader<MallSupplier>(
    { load: pagedAs(getConnectSupplier, (params) => getConnectSupplier(this.withRel(params))), onError: tellUnread },
    () => this.forceUpdate(),
  );

  override async getData(): Promise<void> {
    await super.getData();
    await this.suppliers.readAgain();
  }

  override componentWillUnmount(): void {
    super.componentWillUnmount();
    this.suppliers.stop();
  }

  private isShown({ companyId }: MallSupplier): boolean {
    return companyId === this.record.com?.companyId;
  }

  /** Opens a shop. If it was open already, it keeps its warehouse and the chosen class of goods. */
  private choose = async (com: MallSupplier): Promise<void> => {
    if (!this.isShown(com)) await mallRecord.updateStore({ com, classIndex: 0, payTermFlag: false, signInTrue: false });
    this.detailGoback(this.mallRoute);
  };

  private renderSupplier = ({ item }: { item: MallSupplier }): React.ReactElement => {
    const { companyName, companyLogoUrl } = item;
    const isShown = this.isShown(item);
    return (
      <Touch accessibilityRole="radio" aria-checked={isShown} onPress={() => void this.choose(item)} style={styles.row}>
        <UserAvatar url={companyLogoUrl} title={companyName} width={40} height={40} />
        <Text style={styles.name}>{companyName}</Text>
        {isShown && <Icon name="choose" style={styles.icon} />}
      </Touch>
    );
  };

  override renderContent(): React.ReactNode {
    const { rows, paging, phase, reload } = this.suppliers;
    return (
      <>
        <Header title="供应商列表" onBack={this.props.navigation.goBack} />
        <SearchBar placeholder="供应商名称" onSearch={(shortname: string) => void this.suppliers.search(shortname ? { shortname } : {})} />
        <KtDataList
          data={rows}
          {...paging}
          emptyText={unit.emptyData(phase)}
          onRefresh={() => void reload()}
          renderItem={this.renderSupplier}
        />
      </>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 60,
    paddingHorizontal: 12,
    backgroundColor: role.surface,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  name: { flex: 1, fontSize: 16, color: role.ink },
  icon: { fontSize: 20, color: role.action },
});
