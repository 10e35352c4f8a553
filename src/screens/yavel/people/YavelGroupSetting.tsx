import React from 'react';
import { ScrollView, StyleSheet, Switch, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import { type GroupSetting, yavelGroup } from '@/api/yavelGroup';
import type { Person } from '@/api/yavelFriend';
import { loadChat } from '@/chat/loadChat';
import { Button } from '@/components/base/Button';
import { PullControl } from '@/components/base/PullControl';
import { Header } from '@/components/base/Header';
import { SafeBottom } from '@/components/base/SafeBottom';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { KtTextList } from '@/components/card/KtTextList';
import { RowItem } from '@/components/card/RowItem';
import { PhaseView } from '@/components/list/PhaseView';
import type { ListPhase } from '@/components/list/ListLoader';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { role } from '@/components/theme';
import { events } from '@/core/events';
import { isNo } from '@/core/flags';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { type Entered, sendChange } from '@/documents/sendOnce';
import type { ScreenProps } from '../screenProps';
import { chatUser, namesOf, personId, portrait } from './people';

interface State {
  userArr: Person[];
  setting: GroupSetting;
  phase: ListPhase;
}

type Flag = 'disturbFlag' | 'saveFlag';

const switches: { flag: Flag; title: string; done: string }[] = [
  { flag: 'disturbFlag', title: '消息免打扰', done: '消息免打扰设置成功！' },
  { flag: 'saveFlag', title: '保存到通讯录', done: '保存到通讯录设置成功！' },
];

/** The members of a group, and the user's own settings for it. */
export default class YavelGroupSetting extends React.Component<ScreenProps<{ groupId?: string }>, State> {
  override state: State = { userArr: [], setting: {}, phase: 'before' };
  private groupId = String(this.props.route.params?.groupId ?? '');
  private me = chatUser().chatUserId ?? '';

  override componentDidMount(): void {
    void this.load();
  }

  private get groupName(): string {
    const { setting, userArr } = this.state;
    if (setting.groupName || Number(setting.groupType) !== 5) return setting.groupName ?? '';
    return namesOf(userArr.map(({ groupNickName }) => groupNickName));
  }

  private get isOwner(): boolean {
    return String(this.state.setting.ownerUser) === String(this.me);
  }

  private load = async (): Promise<void> => {
    try {
      const answer = await yavelGroup.queryGroupUserList({ groupId: this.groupId, groupUserId: this.me });
      const { groupUserSetInfoBo: setting = {}, groupUserBos: userArr = [] } = answer ?? {};
      this.setState({ setting, userArr, phase: 'after' }, () => void this.keepName());
    } catch (message) {
      this.setState({ phase: 'error' });
      tellUnread(message);
    }
  };

  /** Stores the group's name on this device, where the conversations take it from. */
  private async keepName(): Promise<void> {
    const { chatDb } = await loadChat();
    await chatDb
      .updateFriend({ uid: this.groupId, name: this.groupName, type: 2 })
      .catch((error: unknown) => unit.warn(['updateFriend', error]));
  }

  private toggle = async (flag: Flag, isOn: boolean, done: string): Promise<void> => {
    const value = isOn ? '1' : '0';
    this.setState(({ setting }) => ({ setting: { ...setting, [flag]: value } }));
    try {
      await yavelGroup.modifyGroupUserAttr({ groupId: this.groupId, chatUserId: this.me, [flag]: value });
      unit.warn(done);
    } catch (message) {
      unit.Toast.show(message);
    }
  };

  private select(tag: 'add' | 'delete'): void {
    this.props.navigation.navigate('YavelContactSelect', {
      title: tag === 'add' ? '添加成员' : '移除成员',
      tag,
      groupId: this.groupId,
      userArr: this.state.userArr,
      refresh: () => void this.load(),
    });
  }

  private entered: Entered = {};

  private leave = (): void => {
    const question = this.isOwner ? '解散后所有成员都会离开，确定解散该群吗？' : '确定退出该群吗？';
    ktOperateBtn.confirm(question, [{ text: '取消' }, { text: '确定', onPress: () => void this.end() }]);
  };

  private async end(): Promise<void> {
    const { groupId, me } = this;
    const leaving = this.isOwner
      ? call(yavelGroup.dissolutionGroup, { groupId })
      : call(yavelGroup.managerGroupUser, { groupId, chatUserIds: [me], groupUserStatus: '0', operationUserId: me });
    if (!(await sendChange(this.entered, leaving))) return;
    const { chatDb } = await loadChat();
    await chatDb.delMsgList({ friend: groupId, msgType: 2, uid: String(me) });
    events.post('freshNewMessage', {});
    // Also closes the group's conversation, which lies below this screen.
    this.props.navigation.pop(2);
  }

  private renderMember = ({ item }: { item: Person | 'add' | 'delete' }): React.ReactNode => {
    if (typeof item === 'string') {
      return (
        <Touch
          accessibilityRole="button"
          accessibilityLabel={item === 'add' ? '添加成员' : '移除成员'}
          onPress={() => this.select(item)}
          style={styles.member}
        >
          <View style={styles.more}>
            <Text style={styles.moreIcon}>{item === 'add' ? '＋' : '－'}</Text>
          </View>
        </Touch>
      );
    }
    const open = (): void => this.props.navigation.navigate('YavelContactUserInfo', { uid: personId(item), source: 4 });
    return (
      <Touch accessibilityRole="button" onPress={open} style={styles.member}>
        <UserAvatar url={portrait(item.headPortrait)} title={item.groupNickName} width={44} height={44} />
        <Text numberOfLines={1} style={styles.memberName}>
          {item.groupNickName}
        </Text>
      </Touch>
    );
  };

  override render(): React.ReactNode {
    const { userArr, setting, phase } = this.state;
    const members = [...userArr, 'add' as const, ...(this.isOwner ? (['delete'] as const) : [])];
    const rows = [
      { label: '群聊名称', value: this.groupName || '未命名' },
      { label: '群公告', value: setting.groupNotice || '无' },
      { label: '我在本群的昵称', value: setting.groupNickName },
    ];
    return (
      <View style={styles.page}>
        <Header title={userArr.length ? `群聊设置(${userArr.length})` : '群聊设置'} onBack={this.props.navigation.goBack} />
        {userArr.length === 0 ? (
          <ScrollView keyboardShouldPersistTaps="handled" refreshControl={<PullControl onRefresh={this.load} />}>
            <PhaseView phase={phase} />
          </ScrollView>
        ) : (
          <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
            <RowItem dataSource={members} numColumns={5} renderItem={this.renderMember} style={styles.members} />
            <KtTextList list={rows} />
            <View>
              {switches.map(({ flag, title, done }) => (
                <View key={flag} style={styles.row}>
                  <Text style={styles.title}>{title}</Text>
                  <Switch
                    accessibilityLabel={title}
                    value={!isNo(setting[flag] ?? '0')}
                    onValueChange={(isOn) => void this.toggle(flag, isOn, done)}
                    trackColor={{ true: role.action, false: role.edge }}
                  />
                </View>
              ))}
            </View>
            <Button
              title={this.isOwner ? '解散该群' : '退出该群'}
              type="white"
              color={role.danger}
              onPress={this.leave}
              style={styles.leave}
            />
            <SafeBottom />
          </ScrollView>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  content: { gap: 12, paddingBottom: 32 },
  members: { paddingVertical: 12, paddingHorizontal: 8, backgroundColor: role.surface },
  member: { alignItems: 'center', paddingVertical: 8, paddingHorizontal: 4, gap: 8 },
  memberName: { fontSize: 12, color: role.quiet },
  more: {
    width: 44,
    height: 44,
    borderRadius: 22,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: role.edge,
    alignItems: 'center',
    justifyContent: 'center',
  },
  moreIcon: { fontSize: 20, color: role.quiet },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 52,
    paddingHorizontal: 16,
    backgroundColor: role.surface,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  title: { fontSize: 16, color: role.ink },
  leave: { marginHorizontal: 16, marginTop: 12 },
});
