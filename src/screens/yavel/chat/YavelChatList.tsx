import React from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, Text, View } from 'react-native';
import { loadChat } from '@/chat/loadChat';
import { parseRecord } from '@/chat/previews';
import type { ChatListItem } from '@/chat/records';
import { Header, HeaderIcon } from '@/components/base/Header';
import { TopMenuLayer } from '@/components/base/TopMenuLayer';
import { KtDataList } from '@/components/list/KtDataList';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import type { PageProps } from '@/components/page/pageProps';
import { role, yavelColor } from '@/components/theme';
import { App } from '@/core/App';
import { events } from '@/core/events';
import { unit } from '@/core/unit';
import { noticeTypeMaps } from '@/vocabulary/noticeTypes';
import { SwipeRow } from '@/components/list/SwipeRow';
import { chatUser } from '../people/people';
import { conversationList } from './conversationList';
import { askToDelete } from './askToDelete';
import { ConversationRow, rowHeight } from './ConversationRow';

interface State {
  chatCount: number;
  /** The state of the connection, which is shown instead of the title. */
  showTitle: string;
}

const connecting = '连接中……';

const states: Record<string, string | undefined> = {
  'socket connecting': connecting,
  'socket connected': '',
  'socket failed': '连接失败',
  'offline receiving': '获取中……',
  'offline completed': '',
};

/** The user's conversations, the newest first. */
export default class YavelChatList extends React.Component<PageProps, State> {
  // Without a connection, what the device keeps would look complete.
  override state: State = { chatCount: 0, showTitle: !App.client && chatUser().chatUserId ? connecting : '' };
  /** The first conversation is out of sight. Whoever looks for an older one would press its neighbour if the order changed now. */
  private isScrolled = false;
  private chats = conversationList(
    () => this.forceUpdate(),
    () => this.isScrolled,
  );
  private subscriptions: (() => void)[] = [];

  override componentDidMount(): void {
    this.subscriptions = [
      events.subscribe('freshNewMessage', this.focusAndFreshNewMessage),
      events.subscribe('msgListRead', () => void this.getList()),
      events.subscribe('messageAnswered', () => void this.getList()),
    ];
  }

  override componentWillUnmount(): void {
    this.subscriptions.forEach((end) => end());
    this.chats.stop();
  }

  private getList = async (): Promise<void> => {
    await Promise.all([this.chats.readAgain(), this.msgListCount()]);
  };

  private onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void => {
    const wasScrolled = this.isScrolled;
    this.isScrolled = nativeEvent.contentOffset.y > rowHeight;
    if (wasScrolled && !this.isScrolled) void this.getList();
  };

  private focusAndFreshNewMessage = (event: object | string): void => {
    const record = (typeof event === 'string' ? parseRecord(event) : event) as { type?: string; value?: string } | undefined;
    const showTitle = states[`${record?.type} ${record?.value}`];
    if (showTitle !== undefined) this.setState({ showTitle });
    void this.getList();
  };

  private async msgListCount(): Promise<void> {
    try {
      const { chatDb } = await loadChat();
      this.setState({ chatCount: await chatDb.getMsgCount({ uid: String(chatUser().chatUserId) }) });
    } catch (error) {
      unit.warn(['getMsgCount', error]);
    }
  }

  private msgListDel = async ({ chat_lid: lid, chat_sid: friend, chat_type: msgType }: ChatListItem): Promise<void> => {
    try {
      const { chatDb } = await loadChat();
      await chatDb.delMsgList({ lid, friend, uid: String(chatUser().chatUserId), msgType });
      await this.getList();
    } catch {
      unit.Toast.show('操作 失败');
    }
  };

  private open = ({ chat_type: type, chat_sid: id, chat_avatar: avatar, chat_group_type: groupType }: ChatListItem, name: string): void =>
    this.props.navigation.navigate('YavelChatDetail', {
      title: name,
      name,
      type,
      id,
      avatar,
      groupType,
      busType: noticeTypeMaps.chatNoticeTypes[type] ?? '',
    });

  private showMenuList = (): void => {
    const entry = (name: string, icon: string, route: string, params?: object) => ({
      name,
      icon,
      onPress: () => this.props.navigation.navigate(route, params),
    });
    TopMenuLayer.show(
      [
        entry('发起群聊', 'chat-active', 'YavelContactSelect', { title: '发起群聊' }),
        entry('添加朋友', 'add-friend', 'YavelContactAdd'),
        entry('扫一扫', 'scan', 'YavelScanCode'),
      ],
      { type: 'black', sysType: 'yavel', width: 133, triangleOffset: 15 },
    );
  };

  private renderRow = ({ item }: { item: ChatListItem }): React.ReactElement => (
    <SwipeRow onDelete={() => askToDelete(() => void this.msgListDel(item))}>
      <ConversationRow row={item} onPress={(name) => this.open(item, name)} />
    </SwipeRow>
  );

  override render(): React.ReactNode {
    const { chatCount, showTitle } = this.state;
    const { rows, paging, phase } = this.chats;
    return (
      <View style={styles.page}>
        <Header
          title={chatCount ? `消息(${chatCount})` : '消息'}
          onBack={this.props.navigation.canGoBack() ? this.props.navigation.goBack : undefined}
          right={
            <>
              <HeaderIcon name="search" label="搜索会话" onPress={() => this.props.navigation.navigate('YavelChatListSearch')} />
              <HeaderIcon name="add" label="更多" onPress={this.showMenuList} />
            </>
          }
        />
        {showTitle !== '' && <Text style={styles.state}>{showTitle}</Text>}
        <KtDataList
          data={rows}
          {...paging}
          emptyText={phase === 'before' ? '加载中...' : '还没有消息'}
          onRefresh={() => void this.getList()}
          onScroll={this.onScroll}
          keyExtractor={(row) => String(row.chat_lid)}
          renderItem={this.renderRow}
        />
        <FocusRefresh onUpdate={() => void this.getList()} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  state: { paddingVertical: 8, fontSize: 14, textAlign: 'center', color: role.quiet, backgroundColor: yavelColor.gray2 },
});
