import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { connect } from 'react-redux';
import type { Person } from '@/api/yavelFriend';
import { Header, HeaderIcon } from '@/components/base/Header';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { KtListFooterView } from '@/components/list/KtListFooterView';
import type { PageProps } from '@/components/page/pageProps';
import { listRow, role, yavelColor } from '@/components/theme';
import { Badge } from '@/components/base/EntryRow';
import { events } from '@/core/events';
import type { RootState } from '@/core/store/appStore';
import { friendList } from './friendList';
import { LetterList } from './LetterList';
import { toSections } from './people';
import { PersonRow } from './PersonRow';

const entries = [
  { name: '新的朋友', icon: 'add-friend', color: yavelColor.blue2, route: 'YavelContactNewList' },
  { name: '视频号', icon: 'box', color: yavelColor.yellow3, route: 'YavelVideoNumber' },
  { name: '微课堂', icon: 'study', color: yavelColor.green3, route: 'YavelMicroClass' },
];

/** The user's friends, by their initial letters. */
class YavelContacts extends React.Component<PageProps & { contactCount: number }> {
  private friends = friendList(() => this.forceUpdate());
  private subscription?: () => void;

  override componentDidMount(): void {
    this.subscription = events.subscribe('friendsChanged', () => void this.friends.readAgain());
    void this.friends.reload();
  }

  override componentWillUnmount(): void {
    this.subscription?.();
    this.friends.stop();
  }

  /** Loads friends up to a letter. The server sends them in alphabetical order. */
  private loadUpTo = async (letter: string): Promise<void> => {
    const { friends } = this;
    let known = -1;
    while (friends.hasMore && known < friends.rows.length && (friends.rows.at(-1)?.sortKey ?? '') < letter) {
      known = friends.rows.length;
      await friends.next();
    }
  };

  private showPerson = (person: Person): void =>
    this.props.navigation.navigate('YavelContactUserInfo', { uid: person.friendsId, source: 4 });

  private renderEntry = ({ name, icon, color, route }: (typeof entries)[0]): React.ReactNode => (
    <Touch key={name} accessibilityRole="button" onPress={() => this.props.navigation.navigate(route, {})} style={styles.entry}>
      <View style={[styles.tile, { backgroundColor: color }]}>
        <Icon name={icon} style={styles.icon} />
      </View>
      <Text style={styles.name}>{name}</Text>
      {name === '新的朋友' && <Badge count={this.props.contactCount} />}
    </Touch>
  );

  private renderFooter(): React.ReactElement | null {
    const { rows, total, phase, paging } = this.friends;
    const { loading, hasMore, onRetry } = paging;
    if (loading || onRetry) return <KtListFooterView isLoading={loading} data={rows} onRetry={onRetry} />;
    return hasMore || phase === 'before' ? null : <Text style={styles.total}>{total}位联系人及朋友</Text>;
  }

  override render(): React.ReactNode {
    const { rows, phase, reloading, reload, paging } = this.friends;
    return (
      <View style={styles.page}>
        <Header
          title="通讯录"
          right={<HeaderIcon name="add" label="添加朋友" onPress={() => this.props.navigation.navigate('YavelContactAdd')} />}
        />
        <LetterList
          sections={toSections(rows)}
          phase={phase}
          header={<View>{entries.map(this.renderEntry)}</View>}
          footer={this.renderFooter()}
          refreshing={reloading && rows.length > 0}
          onRefresh={() => void reload()}
          onEndReached={paging.onEndReached}
          onSought={this.loadUpTo}
          renderItem={(person) => <PersonRow person={person} onPress={() => this.showPerson(person)} />}
        />
      </View>
    );
  }
}

export default connect(({ yavel }: RootState) => ({ contactCount: yavel.contactCount }))(YavelContacts);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  entry: { ...listRow, minHeight: 56 },
  tile: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  icon: { fontSize: 20, color: yavelColor.white },
  name: { flex: 1, fontSize: 16, color: role.ink },
  total: { paddingVertical: 16, fontSize: 14, textAlign: 'center', color: role.quiet },
});
