import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { yavelGroup } from '@/api/yavelGroup';
import { Header } from '@/components/base/Header';
import { Icon } from '@/components/base/Icon';
import { Input } from '@/components/base/Input';
import { KtListFooterView } from '@/components/list/KtListFooterView';
import type { PageProps } from '@/components/page/pageProps';
import { surface, yavelColor } from '@/components/theme';
import { unit } from '@/core/unit';
import { friendList } from './friendList';
import { LetterList } from './LetterList';
import { chatUser, namesOf, type Person, personId, toSections } from './people';
import { PersonRow } from './PersonRow';

interface State {
  checked: string[];
  searched: string;
  /** A change is on its way. */
  disabled: boolean;
}

interface NewGroup {
  id: string;
  name?: string;
  groupUserNames?: string[];
  headPortrait?: string;
}

type Mode = 'create' | 'add' | 'delete' | 'email' | 'card';

const contains =
  (text: string) =>
  (person: Person): boolean =>
    (person.friendsLabel || person.nikeName || person.groupNickName || '').includes(text);

/** Chooses people: for a new group, to join or leave one, as the receivers of a mail, or the one whose card is sent. */
export default class YavelContactSelect extends React.Component<PageProps, State> {
  private params = this.props.route.params ?? {};
  private mode: Mode = this.params['tag'] ?? 'create';
  // Who is looked for must be among them, so they come in large pages.
  private friends = friendList(() => this.forceUpdate(), this.mode === 'add' ? { groupId: this.params['groupId'] } : {}, 500);
  override state: State = { checked: (this.params['userIds'] ?? []).map(String), searched: '', disabled: false };

  override componentDidMount(): void {
    if (this.mode !== 'delete') void this.friends.reload();
  }

  override componentWillUnmount(): void {
    this.friends.stop();
  }

  private get people(): Person[] {
    if (this.mode !== 'delete') return this.friends.rows;
    const members = (this.params['userArr'] ?? []) as Person[];
    return members.filter((member) => personId(member) !== String(chatUser().chatUserId));
  }

  private press = (person: Person): void => {
    if (this.mode === 'card') {
      this.params['cb']?.(person);
      this.props.navigation.goBack();
      return;
    }
    const id = personId(person);
    this.setState(({ checked }) => ({ checked: checked.includes(id) ? checked.filter((other) => other !== id) : [...checked, id] }));
  };

  private complete = async (): Promise<void> => {
    const chosen = this.people.filter((person) => this.state.checked.includes(personId(person)));
    if (this.mode === 'email') {
      this.params['cb']?.({
        userIds: chosen.map(personId),
        emailIds: chosen.map(({ mailNo }) => mailNo),
        nikeNames: chosen.map(({ nikeName }) => nikeName),
      });
      this.props.navigation.goBack();
      return;
    }
    this.setState({ disabled: true });
    try {
      if (this.mode === 'create') await this.createGroup(chosen.map(personId));
      else await this.changeGroup(chosen.map(personId));
    } catch (message) {
      this.setState({ disabled: false });
      unit.Toast.show(message);
    }
  };

  private async changeGroup(chatUserIds: string[]): Promise<void> {
    const groupUserStatus = this.mode === 'add' ? '1' : '0';
    await yavelGroup.managerGroupUser({
      groupId: this.params['groupId'],
      chatUserIds,
      groupUserStatus,
      operationUserId: chatUser().chatUserId,
    });
    this.props.navigation.goBack();
    (this.params['refresh'] as unknown as (() => void) | undefined)?.();
  }

  private async createGroup(chatUserIds: string[]): Promise<void> {
    const owner = chatUser().chatUserId;
    const group = (await yavelGroup.createCommonGroup({
      chatUserIds: [...chatUserIds, owner],
      groupImage: 'image/head/',
      groupOwnerUser: owner,
    })) as NewGroup;
    const name = group.name || namesOf(group.groupUserNames);
    this.props.navigation.replace('YavelChatDetail', { title: '群聊', type: 2, id: group.id, name, avatar: group.headPortrait });
  }

  private renderDone(): React.ReactNode {
    const { disabled, checked } = this.state;
    if (this.mode === 'card') return null;
    return (
      <Text
        accessibilityRole="button"
        disabled={disabled}
        onPress={() => void this.complete()}
        style={[styles.done, disabled && styles.disabled]}
      >
        完成{checked.length ? `(${checked.length})` : ''}
      </Text>
    );
  }

  override render(): React.ReactNode {
    const { searched, checked } = this.state;
    const { paging, reloading, reload } = this.friends;
    const shown = searched ? this.people.filter(contains(searched)) : this.people;
    return (
      <View style={styles.page}>
        <Header title={this.params['title']} onBack={this.props.navigation.goBack} right={this.renderDone()} />
        <View style={styles.search}>
          <Icon name="search" style={styles.searchIcon} />
          <Input
            accessibilityLabel="搜索"
            placeholder="搜索"
            value={searched}
            onChangeText={(text) => this.setState({ searched: text })}
            returnKeyType="search"
            clearButtonMode="while-editing"
            style={styles.input}
          />
        </View>
        <LetterList
          sections={this.mode === 'delete' ? [{ sortKey: '', data: shown }] : toSections(shown)}
          footer={<KtListFooterView isLoading={paging.loading} data={this.people} hasMore onRetry={paging.onRetry} />}
          refreshing={reloading && this.people.length > 0}
          onRefresh={this.mode === 'delete' ? undefined : () => void reload()}
          onEndReached={paging.onEndReached}
          renderItem={(person) => (
            <PersonRow
              person={person}
              checked={this.mode === 'card' ? undefined : checked.includes(personId(person))}
              onPress={() => this.press(person)}
            />
          )}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: surface.page },
  done: { paddingHorizontal: 14, paddingVertical: 12, fontSize: 14, color: yavelColor.white },
  disabled: { color: yavelColor.black1 },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 48,
    paddingHorizontal: 16,
    backgroundColor: yavelColor.white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: surface.line,
  },
  searchIcon: { fontSize: 18, color: yavelColor.black3 },
  input: { flex: 1, height: 44 },
});
