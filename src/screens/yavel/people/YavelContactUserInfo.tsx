import React from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { type Call, call } from '@/api/endpoint';
import { type Person, yavelFriend } from '@/api/yavelFriend';
import { PullControl } from '@/components/base/PullControl';
import { Header } from '@/components/base/Header';
import { SafeBottom } from '@/components/base/SafeBottom';
import { UserAvatar } from '@/components/base/UserAvatar';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { KtTextList } from '@/components/card/KtTextList';
import { InputDialogWrapper } from '@/components/form/InputDialogWrapper';
import { PhaseView } from '@/components/list/PhaseView';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { Layer } from '@/core/overlay/Layer';
import { role } from '@/components/theme';
import { events } from '@/core/events';
import { isYes } from '@/core/flags';
import { tellUnread } from '@/core/overlay/unread';
import { unlessBusy } from '@/core/unlessBusy';
import { type Entered, sendChange } from '@/documents/sendOnce';
import type { ScreenProps } from '../screenProps';
import { friendChanged } from './friendChanged';
import { chatUser, friendSources, personName, portrait } from './people';

interface State {
  /** Undefined until the server has answered. */
  person?: Person;
  isFriend: boolean;
  hasFailed: boolean;
}

interface Params {
  uid?: string;
  /** How the user came to know this person. */
  source?: number;
}

/** A person's card. The user can write to them, become their friend, or change the settings of the friendship. */
export default class YavelContactUserInfo extends React.Component<ScreenProps<Params>, State> {
  override state: State = { isFriend: false, hasFailed: false };
  private uid = String(this.props.route.params?.uid ?? '');
  private source = friendSources.find(({ sid }) => sid === Number(this.props.route.params?.source));
  private isSelf = this.uid === String(chatUser().chatUserId);

  private subscription?: () => void;

  override componentDidMount(): void {
    this.subscription = events.subscribe('friendsChanged', () => void this.load());
    void this.load();
  }

  override componentWillUnmount(): void {
    this.subscription?.();
  }

  private load = async (): Promise<void> => {
    try {
      const [people, isFriend] = await Promise.all([
        yavelFriend.queryUserBatch({ chatUserIds: [this.uid] }),
        this.isSelf ? false : yavelFriend.checkUserIsFriends({ chatUserId: this.uid }),
      ]);
      this.setState({ person: people?.[0] ?? {}, isFriend: isYes(isFriend), hasFailed: false });
    } catch (message) {
      this.setState({ hasFailed: true });
      tellUnread(message);
    }
  };

  private change = async (request: Call, done: string, changed: { name?: string; isFriend?: number }): Promise<boolean> => {
    const isChanged = Boolean(await sendChange({}, request, { done }));
    if (isChanged) await friendChanged({ uid: this.uid, ...changed });
    else void this.load();
    return isChanged;
  };

  /** The text stands there until the server has taken it. */
  private ask(title: string, defaultValue: string, send: (text: string) => Promise<unknown>): void {
    const layer = Layer.show(() => (
      <InputDialogWrapper
        title={title}
        defaultValue={defaultValue}
        maxLen={20}
        onClose={() => layer.close()}
        onSubmit={(text) =>
          void unlessBusy(this, async () => {
            if (await send(text.trim())) layer.close();
          })
        }
      />
    ));
  }

  private write = (): void => {
    const { person = {} } = this.state;
    const name = personName(person);
    this.props.navigation.navigate('YavelChatDetail', { title: name, name, type: 1, id: this.uid, avatar: person.headPortrait });
  };

  private application: Entered = {};

  private add = (): void =>
    this.ask('向对方介绍自己', `我是${chatUser().nikeName ?? ''}`, (message) => {
      const request = { friendsId: this.uid, applyMessage: message, friendSource: this.source?.name };
      return sendChange(this.application, call(yavelFriend.addToFriends, request), { done: '已发送申请' });
    });

  private rename = (): void =>
    this.ask('设置备注', this.state.person?.friendsLabel ?? '', (friendsLabel) => {
      const name = friendsLabel || this.state.person?.nikeName;
      return this.change(call(yavelFriend.modifyFriendSet, { friendsId: this.uid, friendsLabel }), '备注已修改', { name });
    });

  private remove = (): void =>
    ktOperateBtn.delete(() => void this.change(call(yavelFriend.removeFriend, { friendsId: this.uid }), '已删除好友', { isFriend: 0 }));

  private get buttons() {
    if (this.isSelf || !this.state.person) return [];
    if (!this.state.isFriend) return [{ title: '添加好友', onPress: this.add }];
    return [
      { title: '删除好友', type: 'white' as const, onPress: this.remove },
      { title: '发消息', onPress: this.write },
    ];
  }

  private renderPerson(person: Person): React.ReactNode {
    const name = personName(person);
    const rows = [
      { label: '昵称', value: person.nikeName },
      { label: '公司', value: person.companyName },
      { label: '手机号', value: person.phone },
      ...(this.source?.label ? [{ label: '来源', value: this.source.label }] : []),
      ...(this.state.isFriend ? [{ label: '备注', value: person.friendsLabel || '添加', edit: true, onPress: this.rename }] : []),
    ];
    return (
      <>
        <View style={styles.head}>
          <UserAvatar url={portrait(person.headPortrait)} title={name} width={64} height={64} />
          <Text style={styles.name}>{name}</Text>
        </View>
        <KtTextList list={rows.filter(({ value }) => value)} />
      </>
    );
  }

  override render(): React.ReactNode {
    const { person, hasFailed } = this.state;
    return (
      <View style={styles.page}>
        <Header title="个人信息" onBack={this.props.navigation.goBack} />
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.scroll} refreshControl={<PullControl onRefresh={this.load} />}>
          {person ? this.renderPerson(person) : <PhaseView phase={hasFailed ? 'error' : 'before'} />}
          {!this.buttons.length && <SafeBottom />}
        </ScrollView>
        {this.buttons.length > 0 && <KtDetailButton list={this.buttons} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  scroll: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16, marginBottom: 12, backgroundColor: role.surface },
  name: { flex: 1, fontSize: 18, fontWeight: '600', color: role.ink },
});
