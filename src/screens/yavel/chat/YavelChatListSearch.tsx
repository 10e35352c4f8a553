import React from 'react';
import { View } from 'react-native';
import { loadChat } from '@/chat/loadChat';
import type { ChatListItem } from '@/chat/records';
import { Header } from '@/components/base/Header';
import { SearchBar } from '@/components/base/SearchBar';
import { KtDataList } from '@/components/list/KtDataList';
import { role } from '@/components/theme';
import { events } from '@/core/events';
import { unit } from '@/core/unit';
import type { ScreenProps } from '../screenProps';
import { chatUser } from '../people/people';
import { ConversationRow } from './ConversationRow';

interface State {
  found?: ChatListItem[];
  hasMore?: boolean;
}

/** Finds conversations by the peer's name, among all conversations or among the business groups of one kind. */
export default class YavelChatListSearch extends React.Component<ScreenProps<{ sourceType?: number }>, State> {
  override state: State = {};
  private newest = 0;
  private text = '';
  /** How many conversations are read at most. It grows when the user reaches the last one. */
  private most = 100;
  /** How many texts were searched for: what another one finds is shown from the top. */
  private searches = 0;
  private subscriptions: (() => void)[] = [];

  /** Searches again whenever messages are read or new ones come, so that the found conversations stay up to date. */
  override componentDidMount(): void {
    const searchAgain = (): void => void this.search();
    this.subscriptions = [events.subscribe('msgListRead', searchAgain), events.subscribe('freshNewMessage', searchAgain)];
  }

  override componentWillUnmount(): void {
    this.subscriptions.forEach((end) => end());
  }

  private search = async (text = this.text): Promise<void> => {
    if (text !== this.text) {
      this.most = 100;
      this.searches += 1;
    }
    this.text = text;
    const search = ++this.newest;
    const name = text.trim();
    const gourpType = Number(this.props.route.params?.sourceType) || 0;
    if (!name) {
      this.setState({ found: undefined });
      return;
    }
    try {
      const { chatDb } = await loadChat();
      const asked = { uid: String(chatUser().chatUserId), name, index: 1, size: this.most };
      const { data, total: pages } = gourpType ? await chatDb.getBusGroupList({ ...asked, gourpType }) : await chatDb.getMsgList(asked);
      const found = data.map((row) => ({ chat_nickname: '', chat_avatar: '', ...row }));
      if (search === this.newest) this.setState({ found, hasMore: pages > 1 });
    } catch (error) {
      unit.warn(['search', error]);
    }
  };

  private readMore = (): void => {
    const { found = [], hasMore } = this.state;
    if (!hasMore) return;
    this.most = found.length + 100;
    void this.search();
  };

  private open = ({ chat_type: type, chat_sid: id, chat_avatar: avatar, chat_group_type: groupType }: ChatListItem, name: string): void =>
    this.props.navigation.navigate('YavelChatDetail', { title: name, name, type, id, avatar, groupType });

  override render(): React.ReactNode {
    const { found, hasMore } = this.state;
    return (
      <View style={{ flex: 1, backgroundColor: role.page }}>
        <Header title="搜索会话" onBack={this.props.navigation.goBack} />
        <SearchBar autoFocus placeholder="会话名称" onSearch={(text: string) => void this.search(text)} />
        <KtDataList
          data={found ?? []}
          searches={this.searches}
          headerTotal={found && `找到${found.length}个${hasMore ? '以上' : ''}会话`}
          hasMore={hasMore}
          onEndReached={this.readMore}
          emptyText={found ? '没有找到会话，同事请在通讯录中查找' : '输入名称查找会话'}
          keyExtractor={(row) => String(row.chat_lid)}
          renderItem={({ item }) => <ConversationRow row={item} onPress={(name) => this.open(item, name)} />}
        />
      </View>
    );
  }
}
