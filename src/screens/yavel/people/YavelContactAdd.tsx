import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { yavelAccount } from '@/api/yavelAccount';
import type { Person } from '@/api/yavelFriend';
import { Header } from '@/components/base/Header';
import { Icon } from '@/components/base/Icon';
import { SearchBar } from '@/components/base/SearchBar';
import { Touch } from '@/components/base/Touch';
import { KtDataList } from '@/components/list/KtDataList';
import { ListLoader } from '@/components/list/ListLoader';
import type { PageProps } from '@/components/page/pageProps';
import { listRow, role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { personId } from './people';
import { PersonRow } from './PersonRow';

/** Finds people by their mobile number or by their number in the messaging product. */
export default class YavelContactAdd extends React.Component<PageProps, { text: string }> {
  override state = { text: '' };
  // The search runs while the user types, so no wait may block the screen.
  private people = new ListLoader<Person>(
    {
      params: () => ({ condition: this.state.text }),
      load: async ({ condition }) => [(await yavelAccount.searchFriendAdd({ condition: String(condition) })) ?? []].flat(),
      onError: tellUnread,
    },
    () => this.forceUpdate(),
  );

  override componentWillUnmount(): void {
    this.people.stop();
  }

  private search = (text: string): void => this.setState({ text }, () => (text ? void this.people.reload() : this.people.clear()));

  private showPerson = (person: Person): void => {
    const source = /^1\d{10}$/.test(this.state.text) ? 2 : 3;
    this.props.navigation.navigate('YavelContactUserInfo', { uid: personId(person), source });
  };

  private renderWay = (icon: string, name: string, route: string): React.ReactNode => (
    <Touch accessibilityRole="button" onPress={() => this.props.navigation.navigate(route)} style={styles.way}>
      <Icon name={icon} style={styles.icon} />
      <Text style={styles.name}>{name}</Text>
    </Touch>
  );

  override render(): React.ReactNode {
    const { rows, paging } = this.people;
    return (
      <View style={styles.page}>
        <Header title="添加朋友" onBack={this.props.navigation.goBack} />
        <SearchBar placeholder="手机号或账号" onSearch={(text: string) => this.search(text.replace(/\s/g, ''))} />
        {this.state.text ? (
          <KtDataList
            data={rows}
            {...paging}
            emptyText="没有找到这个用户"
            keyExtractor={personId}
            renderItem={({ item }) => <PersonRow person={item} onPress={() => this.showPerson(item)} />}
          />
        ) : (
          <>
            {this.renderWay('scan', '扫一扫', 'YavelScanCode')}
            {this.renderWay('qrcode', '我的二维码', 'YavelUserQrcode')}
          </>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  way: { ...listRow, minHeight: 54 },
  icon: { fontSize: 22, color: role.action },
  name: { fontSize: 16, color: role.ink },
});
