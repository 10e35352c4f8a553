import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { yavelGroup } from '@/api/yavelGroup';
import type { Person } from '@/api/yavelFriend';
import { Header } from '@/components/base/Header';
import { Icon } from '@/components/base/Icon';
import { Input } from '@/components/base/Input';
import { KtListFooterView } from '@/components/list/KtListFooterView';
import { role, yavelColor } from '@/components/theme';
import { unit } from '@/core/unit';
import type { ScreenProps } from '../screenProps';
import { friendList } from './friendList';
import { LetterList } from './LetterList';
import { chatUser, namesOf, personId, toSections } from './people';
import { PersonRow } from './PersonRow';

interface State {
  checked: string[];
  searched: string;
  /** A change is on its way. */
  disabled: boolean;
}

/** The receivers of a mail. */
export interface ChosenPeople {
  userIds: string[];
  emailIds: (string | undefined)[];
  nikeNames: (string | undefined)[];
}

/** Without a tag, people are chosen for a new group. */
type Params = {
  title?: string;
  groupId?: string;
  /** The group's members. */
  userArr?: Person[];
  /** Who is ticked already. */
  userIds?: string[];
  /** Hears of a changed group. */
  refresh?: () => void;
} & ({ tag?: 'add' | 'delete' } | { tag: 'email'; cb?: (chosen: ChosenPeople) => void } | { tag: 'card'; cb?: (person: Person) => void });

const contains =
  (text: string) =>
  (person: Person): boolean =>
    (person.friendsLabel || person.nikeName || person.groupNickName || '').includes(text);

/** Chooses people: for a new group, to join or leave one, as the receivers of a mail, or the one whose card is sent. */
export default class YavelContactSelect extends React.Component<ScreenProps<Params>, State> {
  private params: Params = this.props.route.params ?? {};
  // Who is looked for must be among them, so they come in large pages.
  private friends = friendList(() => this.forceUpdate(), this.params.tag === 'add' ? { groupId: this.params.groupId } : {}, 500);
  override state: State = { checked: (this.params.userIds ?? []).map(String), searched: '', disabled: false };

  override componentDidMount(): void {
    if (this.params.tag !== 'delete') void this.friends.reload();
  }

  override componentWillUnmount(): void {
    this.friends.stop();
  }

  private get people(): Person[] {
    const { tag, userArr = [] } = this.params;
    if (tag !== 'delete') return this.friends.rows;
    return userArr.filter((member) => personId(member) !== String(chatUser().chatUserId));
  }

  private press = (person: Person): void => {
    if (this.params.tag === 'card') {
      this.params.cb?.(person);
      this.props.navigation.goBack();
      return;
    }
    const id = personId(person);
    this.setState(({ checked }) => ({ checked: checked.includes(id) ? checked.filter((other) => other !== id) : [...checked, id] }));
  };

  private complete = async (): Promise<void> => {
    const chosen = this.people.filter((person) => this.state.checked.includes(personId(person)));
    if (this.params.tag === 'email') {
      this.params.cb?.({
        userIds: chosen.map(personId),
        emailIds: chosen.map(({ mailNo }) => mailNo),
        nikeNames: chosen.map(({ nikeName }) => nikeName),
      });
      this.props.navigation.goBack();
      return;
    }
    this.setState({ disabled: true });
    try {
      if (!this.params.tag) await this.createGroup(chosen.map(personId));
      else await this.changeGroup(chosen.map(personId));
    } catch (message) {
      this.setState({ disabled: false });
      unit.Toast.show(message);
    }
  };

  private async changeGroup(chatUserIds: string[]): Promise<void> {
    const { tag, groupId = '', refresh } = this.params;
    const { chatUserId: operationUserId = '' } = chatUser();
    await yavelGroup.managerGroupUser({ groupId, chatUserIds, groupUserStatus: tag === 'add' ? '1' : '0', operationUserId });
    this.props.navigation.goBack();
    refresh?.();
  }

  private async createGroup(chatUserIds: string[]): Promise<void> {
    const { chatUserId: owner = '' } = chatUser();
    const group = await yavelGroup.createCommonGroup({
      chatUserIds: [...chatUserIds, owner],
      groupImage: 'image/head/',
      groupOwnerUser: owner,
    });
    const name = group.name || namesOf(group.groupUserNames);
    this.props.navigation.replace('YavelChatDetail', { title: '群聊', type: 2, id: group.id, name, avatar: group.headPortrait });
  }

  private renderDone(): React.ReactNode {
    const { disabled, checked } = this.state;
    if (this.params.tag === 'card') return null;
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
    const { tag, title } = this.params;
    const { paging, reloading, reload } = this.friends;
    const shown = searched ? this.people.filter(contains(searched)) : this.people;
    return (
      <View style={styles.page}>
        <Header title={title} onBack={this.props.navigation.goBack} right={this.renderDone()} />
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
          sections={tag === 'delete' ? [{ sortKey: '', data: shown }] : toSections(shown)}
          footer={<KtListFooterView isLoading={paging.loading} data={this.people} hasMore onRetry={paging.onRetry} />}
          refreshing={reloading && this.people.length > 0}
          onRefresh={tag === 'delete' ? undefined : () => void reload()}
          onEndReached={paging.onEndReached}
          renderItem={(person) => (
            <PersonRow
              person={person}
              checked={tag === 'card' ? undefined : checked.includes(personId(person))}
              onPress={() => this.press(person)}
            />
          )}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  done: { paddingHorizontal: 14, paddingVertical: 12, fontSize: 14, color: yavelColor.white },
  disabled: { color: role.ink },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 48,
    paddingHorizontal: 16,
    backgroundColor: yavelColor.white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  searchIcon: { fontSize: 18, color: role.quiet },
  input: { flex: 1, height: 44 },
});
