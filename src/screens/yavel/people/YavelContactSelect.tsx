import React from 'react';
import { StyleSheet, View } from 'react-native';
import { call } from '@/api/endpoint';
import { type MemberChange, yavelGroup } from '@/api/yavelGroup';
import type { Person } from '@/api/yavelFriend';
import { Header } from '@/components/base/Header';
import { Icon } from '@/components/base/Icon';
import { Input } from '@/components/base/Input';
import { KtListFooterView } from '@/components/list/KtListFooterView';
import { role } from '@/components/theme';
import { type Entered, sendChange } from '@/documents/sendOnce';
import { HeaderText } from '../HeaderText';
import type { ScreenProps } from '../screenProps';
import { friendList } from './friendList';
import { LetterList } from './LetterList';
import { chatUser, namesOf, personId, toSections } from './people';
import { PersonRow } from './PersonRow';

interface State {
  checked: string[];
  searched: string;
}

/** Without a `tag`, people are chosen for a new group. */
type Params = {
  title?: string;
  groupId?: string;
  /** The group's members. */
  userArr?: Person[];
  /** Hears that the group has changed. */
  refresh?: () => void;
} & (
  | { tag?: 'add' | 'delete' }
  | { tag: 'email'; receivers?: Person[]; cb?: (people: Person[]) => void }
  | { tag: 'card'; cb?: (person: Person) => void }
);

const contains =
  (text: string) =>
  (person: Person): boolean =>
    (person.friendsLabel || person.nikeName || person.groupNickName || '').includes(text);

/** Chooses people: for a new group, to add to a group or remove from it, as receivers of a mail, or to send their card. */
export default class YavelContactSelect extends React.Component<ScreenProps<Params>, State> {
  private params: Params = this.props.route.params ?? {};
  // The search only looks at loaded people, so they are loaded in large pages.
  private friends = friendList(() => this.forceUpdate(), this.params.tag === 'add' ? { groupId: this.params.groupId } : {}, 500);
  /** The key of a person. For receivers of a mail, it is the mail number. */
  private keyOf = (person: Person): string => (this.params.tag === 'email' && person.mailNo) || personId(person);
  /** The receivers of a mail, who are ticked at first. */
  private receivers = (this.params.tag === 'email' && this.params.receivers) || [];
  override state: State = { checked: this.receivers.map(this.keyOf), searched: '' };

  override componentDidMount(): void {
    if (this.params.tag !== 'delete') void this.friends.reload();
  }

  override componentWillUnmount(): void {
    this.friends.stop();
  }

  private get people(): Person[] {
    const { tag, userArr = [] } = this.params;
    if (tag === 'delete') return userArr.filter((member) => personId(member) !== String(chatUser().chatUserId));
    const { rows } = this.friends;
    // Some receivers are no friends.
    return [...this.receivers.filter(({ mailNo }) => !rows.some((friend) => friend.mailNo === mailNo)), ...rows];
  }

  private press = (person: Person): void => {
    const { params } = this;
    if (params.tag === 'card') {
      this.leaveWith(() => params.cb?.(person));
      return;
    }
    const id = this.keyOf(person);
    this.setState(({ checked }) => ({ checked: checked.includes(id) ? checked.filter((other) => other !== id) : [...checked, id] }));
  };

  /** Hands over the choice and closes the screen. A quick second press must not close the screen below as well. */
  private leaveWith(answer: () => void): void {
    const { navigation } = this.props;
    if (!navigation.isFocused()) return;
    answer();
    navigation.goBack();
  }

  private entered: Entered = {};

  private complete = async (): Promise<void> => {
    const chosen = this.people.filter((person) => this.state.checked.includes(this.keyOf(person)));
    const { params } = this;
    if (params.tag === 'email') {
      this.leaveWith(() => params.cb?.(chosen));
      return;
    }
    const ids = chosen.map(personId);
    await (params.tag ? this.changeGroup(ids) : this.createGroup(ids));
  };

  private async changeGroup(chatUserIds: string[]): Promise<void> {
    const { tag, groupId = '', refresh } = this.params;
    const { chatUserId: operationUserId = '' } = chatUser();
    const change: MemberChange = { groupId, chatUserIds, groupUserStatus: tag === 'add' ? '1' : '0', operationUserId };
    if (await sendChange(this.entered, call(yavelGroup.managerGroupUser, change))) this.props.navigation.goBack();
    refresh?.();
  }

  private async createGroup(chatUserIds: string[]): Promise<void> {
    const { chatUserId: owner = '' } = chatUser();
    const members = { chatUserIds: [...chatUserIds, owner], groupImage: 'image/head/', groupOwnerUser: owner };
    const made = await sendChange(this.entered, call(yavelGroup.createCommonGroup, members));
    if (!made) return;
    const group = made.answer;
    const name = group.name || namesOf(group.groupUserNames);
    this.props.navigation.replace('YavelChatDetail', { title: '群聊', type: 2, id: group.id, name, avatar: group.headPortrait });
  }

  private renderDone(): React.ReactNode {
    const { checked } = this.state;
    if (this.params.tag === 'card') return null;
    return <HeaderText text={checked.length ? `完成(${checked.length})` : '完成'} onPress={() => void this.complete()} />;
  }

  override render(): React.ReactNode {
    const { searched: typed, checked } = this.state;
    const searched = typed.trim();
    const { tag, title } = this.params;
    const { paging, phase, reloading, reload } = this.friends;
    const shown = searched ? this.people.filter(contains(searched)) : this.people;
    return (
      <View style={styles.page}>
        <Header title={title} onBack={this.props.navigation.goBack} right={this.renderDone()} />
        <View style={styles.search}>
          <Icon name="search" style={styles.searchIcon} />
          <Input
            accessibilityLabel="搜索"
            placeholder="搜索"
            value={typed}
            onChangeText={(text) => this.setState({ searched: text })}
            returnKeyType="search"
            clearButtonMode="while-editing"
            style={styles.input}
          />
        </View>
        <LetterList
          // Who was searched for begins with the first person.
          key={searched}
          sections={tag === 'delete' ? [{ sortKey: '', data: shown }] : toSections(shown)}
          phase={tag === 'delete' ? 'after' : phase}
          footer={<KtListFooterView isLoading={paging.loading} data={this.people} hasMore onRetry={paging.onRetry} />}
          refreshing={reloading && this.people.length > 0}
          onRefresh={tag === 'delete' ? undefined : () => void reload()}
          onEndReached={tag === 'delete' ? undefined : paging.onEndReached}
          renderItem={(person) => (
            <PersonRow
              person={person}
              checked={tag === 'card' ? undefined : checked.includes(this.keyOf(person))}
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
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 48,
    paddingHorizontal: 16,
    backgroundColor: role.surface,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  searchIcon: { fontSize: 18, color: role.quiet },
  input: { flex: 1, height: 44 },
});
