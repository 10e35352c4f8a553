import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import { type AdvisoryCompany, yavelBusiness } from '@/api/yavelBusiness';
import { groupTypes } from '@/chat/chatTypes';
import { Button } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import { AboveBar, SafeBottom } from '@/components/base/SafeBottom';
import { SearchBar } from '@/components/base/SearchBar';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { KtDataList } from '@/components/list/KtDataList';
import { ListLoader } from '@/components/list/ListLoader';
import type { PageProps } from '@/components/page/pageProps';
import { listRow, role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { enteredFor, sendChange } from '@/documents/sendOnce';

interface State {
  companyId?: AdvisoryCompany['companyId'];
}

/** Chooses a company to ask for advice, and opens the group with that company. */
export default class YavelBusAdvisorySelect extends React.Component<PageProps, State> {
  override state: State = {};
  private companies = new ListLoader<AdvisoryCompany>({ load: yavelBusiness.queryAdvisoryCompany, onError: tellUnread }, () =>
    this.forceUpdate(),
  );

  override componentDidMount(): void {
    void this.companies.reload();
  }

  override componentWillUnmount(): void {
    this.companies.stop();
  }

  /** A company that another search doesn't show isn't chosen any more: the user would open a group that they don't see. */
  private get chosen(): AdvisoryCompany | undefined {
    return this.companies.rows.find(({ companyId }) => companyId === this.state.companyId);
  }

  private create = async (): Promise<void> => {
    const { chosen } = this;
    if (!chosen) return;
    const made = await sendChange(enteredFor(chosen), call(yavelBusiness.createAdvisoryGroup, { companyId: chosen.companyId }));
    if (!made) return;
    const { groupId: id, groupName: name = chosen.companyName } = made.answer;
    const { consultation: groupType } = groupTypes;
    this.props.navigation.replace('YavelChatDetail', { title: name, name, type: 2, id, avatar: chosen.logoUrl, groupType });
  };

  private renderCompany = ({ item }: { item: AdvisoryCompany }): React.ReactElement => {
    const { companyId } = item;
    const isChosen = companyId === this.state.companyId;
    return (
      <Touch accessibilityRole="radio" aria-checked={isChosen} onPress={() => this.setState({ companyId })} style={styles.row}>
        <Tick isChosen={isChosen} />
        <UserAvatar url={item.logoUrl && unit.getUploadUrl(item.logoUrl)} title={item.companyName} width={40} height={40} radius={4} />
        <Text numberOfLines={2} style={styles.name}>
          {item.companyName}
        </Text>
      </Touch>
    );
  };

  override render(): React.ReactNode {
    const { rows, paging, phase, reload, search } = this.companies;
    return (
      <View style={styles.page}>
        <Header title="选择客户" onBack={this.props.navigation.goBack} />
        <SearchBar placeholder="公司名称" onSearch={(companyName: string) => void search(companyName ? { companyName } : {})} />
        <AboveBar>
          <KtDataList
            data={rows}
            extraData={this.state}
            {...paging}
            emptyText={unit.emptyData(phase)}
            onRefresh={() => void reload()}
            renderItem={this.renderCompany}
          />
        </AboveBar>
        <Button title="开始咨询" disabled={!this.chosen} onPress={() => void unlessBusy(this, this.create)} style={styles.button} />
        <SafeBottom />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  row: { ...listRow, minHeight: 55, paddingVertical: 4 },
  name: { flex: 1, fontSize: 16, color: role.ink },
  button: { margin: 16 },
});
