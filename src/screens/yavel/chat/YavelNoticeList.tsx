import React from 'react';
import { AppState, StyleSheet, View } from 'react-native';
import { loadChat } from '@/chat/loadChat';
import type { ChatMessageItem } from '@/chat/records';
import { Header } from '@/components/base/Header';
import { ChatNoticeBubble } from '@/components/chat/ChatNoticeBubble';
import { KtDataList } from '@/components/list/KtDataList';
import { ListLoader } from '@/components/list/ListLoader';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import { role } from '@/components/theme';
import { events } from '@/core/events';
import { unit } from '@/core/unit';
import type { ScreenProps } from '../screenProps';
import { chatUser } from '../people/people';
import { BusinessMessageCard } from './cards/BusinessMessageCard';
import { UnreadBadge } from './ConversationRow';
import { NewestInView } from './NewestInView';
import { openBusiness } from './openBusiness';
import { toShown } from './shownMessage';

/** The notices of one category, the newest first. Those that are new say so until the user opens them or leaves the list. */
export default class YavelNoticeList extends React.Component<ScreenProps<{ title?: string; sourceType?: number }>> {
  private params = this.props.route.params ?? {};
  private subscriptions: (() => void)[] = [];
  /** The last message that had come when the newest notices were in view. */
  private seenUpTo = 0;
  /** Whoever decides on one after the other comes back to the list each time, and looks for the next one. */
  private opened = new Set<number>();
  private newest = new NewestInView(
    () => this.props.navigation.isFocused(),
    () => void this.noteSeen().catch((error: unknown) => unit.warn(['getLastId', error])),
  );
  private notices = new ListLoader<ChatMessageItem>(
    {
      load: async ({ current, size }) => {
        const { chatDb } = await loadChat();
        const { data, page, total } = await chatDb.getNoticeList({
          index: Number(current),
          size: Number(size),
          uid: String(chatUser().chatUserId),
          busType: Number(this.params.sourceType),
        });
        return { itemList: data, currentPage: page, totalPage: total };
      },
      onError: (message) => unit.warn(['getNoticeList', message]),
    },
    () => this.forceUpdate(),
  );

  override componentDidMount(): void {
    // The system may end an application in the background, and this list with it.
    const away = AppState.addEventListener('change', (state) => state === 'background' && this.leave());
    this.subscriptions = [events.subscribe('freshNewMessage', this.showNews), this.newest.start(), () => away.remove()];
  }

  override componentWillUnmount(): void {
    this.subscriptions.forEach((end) => end());
    this.notices.stop();
    this.leave();
  }

  private leave = (): void => void this.setRead().catch((error: unknown) => unit.warn(['setNoticesRead', error]));

  private showNews = (): void => {
    void this.notices.readAgain();
    this.newest.look();
  };

  private async noteSeen(): Promise<void> {
    const { chatDb } = await loadChat();
    this.seenUpTo = await chatDb.getLastId();
  }

  private async setRead(): Promise<void> {
    const { chatDb } = await loadChat();
    const busType = Number(this.params.sourceType);
    const hasRead = await chatDb.setNoticesRead({ uid: String(chatUser().chatUserId), busType, upTo: this.seenUpTo });
    if (hasRead) events.post('msgListRead', '');
  }

  private renderNotice = ({ item }: { item: ChatMessageItem }): React.ReactElement => (
    <View style={styles.notice}>
      <ChatNoticeBubble content={unit.getChatTime(item.chat_date)} />
      <View>
        <BusinessMessageCard
          msg={toShown(item)}
          onSend={() => undefined}
          onBtnPress={(busType, notice) => {
            this.opened.add(item.chat_id);
            this.forceUpdate();
            openBusiness(busType, notice, this.props.navigation.navigate);
          }}
        />
        {item.chat_read === 0 && !this.opened.has(item.chat_id) && <UnreadBadge text="未读" />}
      </View>
    </View>
  );

  override render(): React.ReactNode {
    const { rows, paging, phase, reload } = this.notices;
    return (
      <View style={styles.page}>
        <Header title={this.params.title} onBack={this.props.navigation.goBack} />
        <KtDataList
          data={rows}
          {...paging}
          emptyText={phase === 'before' ? '加载中...' : '暂无通知'}
          onRefresh={() => void reload()}
          keyExtractor={({ chat_id }) => String(chat_id)}
          renderItem={this.renderNotice}
          onScroll={this.newest.onScroll}
        />
        <FocusRefresh onUpdate={this.showNews} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: role.page }, notice: { paddingHorizontal: 16, paddingBottom: 6 } });
