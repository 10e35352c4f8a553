import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { yavelAccount } from '@/api/yavelAccount';
import type { Person } from '@/api/yavelFriend';
import { Header } from '@/components/base/Header';
import { Icon } from '@/components/base/Icon';
import { SearchBar } from '@/components/base/SearchBar';
import { Touch } from '@/components/base/Touch';
import type { PageProps } from '@/components/page/pageProps';
import { listRow, role } from '@/components/theme';
import { waitFor } from '@/components/overlay/waitFor';
import { personId } from './people';
import { PersonRow } from './PersonRow';

interface State {
  /** Absent until somebody was looked for. */
  found?: Person[];
  text: string;
}

/** Finds people by their mobile number or their number in the messaging product. */
export default class YavelContactAdd extends React.Component<PageProps, State> {
  override state: State = { text: '' };

  private search = async (text: string): Promise<void> => {
    this.setState({ text });
    if (!text) return;
    await waitFor('正在查找中...', async () => {
      const answer = await yavelAccount.searchFriendAdd({ condition: text });
      this.setState({ found: [answer ?? []].flat() });
    });
  };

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
    const { found } = this.state;
    return (
      <View style={styles.page}>
        <Header title="添加朋友" onBack={this.props.navigation.goBack} />
        <SearchBar placeholder="手机号或账号" onSearch={(text: string) => void this.search(text.trim())} />
        {found?.map((person) => (
          <PersonRow key={personId(person)} person={person} onPress={() => this.showPerson(person)} />
        ))}
        {found?.length === 0 && <Text style={styles.empty}>没有找到这个用户</Text>}
        {!found && this.renderWay('scan', '扫一扫', 'YavelScanCode')}
        {!found && this.renderWay('qrcode', '我的二维码', 'YavelUserQrcode')}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  way: { ...listRow, minHeight: 54 },
  icon: { fontSize: 22, color: role.action },
  name: { fontSize: 16, color: role.ink },
  empty: { padding: 32, textAlign: 'center', color: role.quiet },
});
