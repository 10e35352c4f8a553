import React from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import { yavelCollection } from '@/api/yavelCollection';
import { initVodidiData, initYavelData, isNoYavelAccount } from '@/chat/initYavelData';
import { loadChat } from '@/chat/loadChat';
import { parseRecord } from '@/chat/previews';
import type { ChatMessageItem } from '@/chat/records';
import type { NewMessage } from '@/chat/send';
import { Header, HeaderIcon } from '@/components/base/Header';
import { type BarEntry, ChatInputBar, type ChatInput } from '@/components/chat/ChatInputBar';
import { GuardedRow } from '@/components/list/KtDataList';
import { KtListFooterView } from '@/components/list/KtListFooterView';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import { openFile } from '@/components/viewer/openFile';
import { config } from '@/core/config/config';
import { events } from '@/core/events';
import { catchSecondTap } from '@/core/overlay/OverlayHost';
import { readQrcodeUser } from '@/core/qrCodes';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { personId, personName } from '../people/people';
import type { ScreenProps } from '../screenProps';
import { fileMessage, imageMessage, selectCard, selectCollection } from './attachments';
import { Conversation, findByPhone, type Renaming } from './Conversation';
import { type BubbleActions, MessageBubble } from './MessageBubble';
import { menuOf, showMessageMenu } from './messageMenu';
import { MemberPicker } from './MemberPicker';
import { followed, NewestInView } from './NewestInView';
import { openBusiness } from './openBusiness';
import { type ShownMessage, toShown } from './shownMessage';
import { role, yavelColor } from '@/components/theme';
import { sendChange } from '@/documents/sendOnce';

const menu: BarEntry[] = [
  { name: '图片', icon: 'picture', type: 'image' },
  { name: '文件', icon: 'email-annex', type: 'file' },
  { name: '名片', icon: 'people', type: 'card' },
  { name: '收藏', icon: 'fav', type: 'collection' },
];
const envelopeMenu: BarEntry[] = [...menu, { name: '发红包', icon: 'packets', type: 'envelope' }];

const anyGroup = '群聊';

/** News about the connection, or about a renamed group. */
type News = Renaming & { type?: string };

interface Params {
  /** The id of a user or a group, or "99" for notices. */
  id?: string;
  type?: number;
  title?: string;
  name?: string;
  avatar?: string;
  groupType?: number | '';
  /** The kind of notices. All kinds are stored in one conversation. */
  busType?: number | string;
  /** The peer's phone number, if the `id` is unknown. */
  phone?: string;
  refresh?: boolean;
}

/** A conversation with a person or a group, or a list of notices. */
export default class YavelChatDetail extends React.Component<ScreenProps<Params>, { title: string }> {
  private params = this.props.route.params ?? {};
  override state = { title: this.params.title || this.params.name || '' };
  /** Undefined while the peer is being looked up by the phone number. */
  private conversation = this.params.phone ? undefined : this.createConversation(String(this.params.id ?? ''));
  private list = React.createRef<FlatList>();
  private picker = new MemberPicker();
  private subscriptions: (() => void)[] = [];
  private hasLeft = false;
  private newest = new NewestInView(
    () => this.props.navigation.isFocused(),
    () => void this.attempt(() => this.conversation?.readNews()),
  );

  private createConversation(id: string, { name = '', avatar = '', groupType } = this.params): Conversation {
    // A notification uses this name for a group whose name is unknown or empty.
    const peer = name === anyGroup ? undefined : { name, avatar, groupType: Number(groupType) || 0 };
    return new Conversation(id, Number(this.params.type) || 1, this.params.busType ?? '', () => this.forceUpdate(), peer);
  }

  override componentDidMount(): void {
    if (this.conversation) this.start(this.conversation);
    else void this.initPage();
  }

  override componentWillUnmount(): void {
    this.hasLeft = true;
    this.subscriptions.forEach((end) => end());
    this.conversation?.messages.stop();
    this.picker.close();
  }

  private start(conversation: Conversation): void {
    this.subscriptions = [
      this.newest.start(),
      events.subscribe('freshNewMessage', this.freshNewMessage),
      // The answered message may have been sent at an earlier visit.
      events.subscribe('messageAnswered', ({ isTaken }) => void conversation.afterAnswer(isTaken)),
      events.subscribe('friendsChanged', ({ uid, name }) => {
        if (name && !conversation.isGroup && String(uid) === conversation.id) this.setState({ title: name });
        void conversation.learnFriend();
      }),
    ];
    void conversation.refresh();
    if (conversation.isNotice) return;
    void conversation.learnFriend();
    this.findName(conversation);
  }

  /** Takes the peer's name from this device. A notification has no name, and may come before the message that brings it. */
  private findName(conversation: Conversation): void {
    if (!this.state.title) void conversation.storedName().then((title) => this.setState({ title }));
  }

  /** Opened from another system with a phone number. The messaging side must be started first. */
  private initPage = async (): Promise<void> => {
    try {
      const key = await initYavelData();
      const { chatMessage, socket } = await loadChat();
      chatMessage.secretKey = key;
      void socket.conn().catch(() => undefined);
      const person = await findByPhone(String(this.params.phone), config.yavel.chatName);
      if (this.hasLeft) return;
      this.conversation = this.createConversation(personId(person), { name: personName(person), avatar: person.headPortrait });
      this.setState({ title: personName(person) });
      this.start(this.conversation);
      this.onFocus();
    } catch (message) {
      unit.warn(['initPage', message]);
      unit.Toast.show(message);
      if (isNoYavelAccount(message)) initVodidiData();
      this.props.navigation.goBack();
    }
  };

  private onFocus = (): void => {
    if (this.newest.isSeen) void this.attempt(() => this.conversation?.setRead());
    // The same chat may have been open above this one.
    void this.conversation?.refresh();
    // Also without new messages: what was sent today may be of yesterday by now.
    this.forceUpdate();
  };

  private freshNewMessage = (event: object | string): void => {
    const record = (typeof event === 'string' ? parseRecord<News>(event) : event) as News | undefined;
    if (this.conversation?.isRenamedBy(record)) this.setState({ title: record!.message! });
    if (record?.type === 'socket') return;
    this.newest.look();
    if (!this.conversation) return;
    void this.conversation.refresh();
    this.findName(this.conversation);
  };

  // Writing

  private showNewest = (): void => this.list.current?.scrollToOffset({ offset: 0, animated: false });

  private showGroupUser = ({ id, isGroup, unsent }: Conversation): void => {
    if (isGroup) void this.picker.show(id, this.props.navigation.isFocused, unsent);
  };

  private sendPress = async ({ type, content }: ChatInput): Promise<void> => {
    const { navigate } = this.props.navigation;
    const send = (message: NewMessage): void => void this.send(message);
    try {
      if (type === 'card') selectCard(navigate, send);
      else if (type === 'collection') selectCollection(navigate, send);
      else if (type === 'envelope') {
        // It comes with the news once it is sent.
        this.showNewest();
        navigate('YavelRedEnvelopeSend', this.conversation?.receiver);
      } else if (type === 'image') send(await imageMessage(content));
      else if (type === 'file') {
        const message = await fileMessage();
        if (message) send(message);
      } else await this.sendText();
    } catch (message) {
      unit.Toast.show(message);
    }
  };

  private async sendText(): Promise<void> {
    const { unsent } = this.conversation!;
    const written = unsent.take();
    const isSent = await this.send(written.aitList.length ? { type: 'reminder', ...written } : { type: 'text', content: written.content });
    if (!isSent) unsent.putBack(written);
  }

  private async send(message: NewMessage): Promise<boolean> {
    const { conversation } = this;
    if (!conversation) return false;
    try {
      const cid = await conversation.send(message);
      this.showNewest();
      void this.attempt(() => conversation.checkReceiver(cid));
      return true;
    } catch (refusal) {
      unit.Toast.show(refusal);
      return false;
    }
  }

  // One message

  private attempt = async (step: () => Promise<unknown> | undefined, done = ''): Promise<void> => {
    try {
      await step();
      unit.Toast.show(done);
    } catch (message) {
      unit.Toast.show(message);
    }
  };

  /** The ids of messages that are being taken back. */
  private recalled = new Set<number>();

  private recall = async ({ id, sid }: ShownMessage['message']): Promise<void> => {
    const { conversation, recalled } = this;
    if (!conversation || recalled.has(id)) return;
    recalled.add(id);
    await this.attempt(async () => {
      if (sid) {
        // The server's notice comes through the chat connection, which may be down for half a minute.
        if (await sendChange({}, conversation.recalling(sid))) await conversation.remove(id);
      } else if (await conversation.withdraw(id)) unit.Toast.show('消息发出后会自动撤回');
      await conversation.refresh();
    });
    recalled.delete(id);
  };

  private renderTips = (shown: ShownMessage): void =>
    showMessageMenu(
      menuOf(shown, {
        collect: ({ sid }) => void sendChange({}, call(yavelCollection.addCollection, { msgId: sid || 0 }), { done: '已收藏' }),
        recall: (message) => void this.recall(message),
        remove: ({ id }) => void this.attempt(() => this.conversation?.remove(id)),
      }),
    );

  private callFun = ({ msgType, chatUserId, address = '', fileName = '' }: ShownMessage['message']): void => {
    if (msgType === 'card') this.showPerson(chatUserId ?? '', 5);
    else void this.attempt(() => openFile([{ url: address, fileNameOptional: fileName }], { ofAnyKind: true }));
  };

  private showPerson = (uid: string, source = 4): void => this.props.navigation.navigate('YavelContactUserInfo', { uid, source });

  private onReadQrcode = (text: string): void => {
    const uid = readQrcodeUser(text);
    if (uid) this.showPerson(uid, 1);
    else this.props.navigation.navigate('YavelScanResult', { type: 'pic', content: text });
  };

  /** Sends the question of a card. A quick second press doesn't send it again. */
  private ask = (content: string): void => {
    void unlessBusy(this, () => this.send({ type: 'text', content }));
    catchSecondTap();
  };

  actions: BubbleActions = {
    callFun: this.callFun,
    showMenu: this.renderTips,
    showPerson: (uid) => this.showPerson(uid),
    onSend: this.ask,
    onBtnPress: (busType, item) => openBusiness(busType, item, this.props.navigation.navigate),
    onReadQrcode: this.onReadQrcode,
  };

  private renderMessages(conversation: Conversation): React.ReactNode {
    const { rows, phase, paging } = conversation.messages;
    const draw = ({ item, index }: { item: ChatMessageItem; index: number }): React.ReactElement => (
      <MessageBubble
        {...this.actions}
        shown={toShown(item, rows[index + 1])}
        showName={conversation.isGroup}
        isStranger={conversation.isWithStranger}
      />
    );
    return (
      <FlatList
        ref={this.list}
        inverted
        maintainVisibleContentPosition={{ minIndexForVisible: 0, autoscrollToTopThreshold: followed }}
        onScroll={this.newest.onScroll}
        data={rows}
        keyExtractor={({ chat_id }) => String(chat_id)}
        renderItem={({ item, index }) => <GuardedRow row={{ item, index }} draw={draw} />}
        onEndReached={paging.onEndReached}
        onEndReachedThreshold={0.3}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        contentContainerStyle={styles.messages}
        ListFooterComponent={<KtListFooterView data={rows} hasMore onRetry={paging.onRetry} />}
        ListEmptyComponent={phase === 'after' ? <Text style={styles.empty}>还没有消息</Text> : null}
      />
    );
  }

  override render(): React.ReactNode {
    const { conversation } = this;
    const { navigation } = this.props;
    return (
      <View style={styles.page}>
        <Header
          center={
            // Names of branches only differ at their end.
            <Text accessibilityRole="header" numberOfLines={2} style={styles.title}>
              {this.state.title}
            </Text>
          }
          headerStyle={styles.header}
          onBack={navigation.goBack}
          right={
            conversation?.isGroup &&
            !conversation.isReadOnly && (
              <HeaderIcon
                name="more"
                label="群聊设置"
                onPress={() => navigation.navigate('YavelGroupSetting', { groupId: conversation.id })}
              />
            )
          }
        />
        {conversation?.isWithStranger && <Text style={styles.stranger}>对方还不是你的好友，收不到你的消息</Text>}
        {conversation?.isGroup && conversation.isFriend === false && <Text style={styles.stranger}>你已不在这个群里</Text>}
        {conversation ? this.renderMessages(conversation) : <View style={styles.page} />}
        {conversation && !conversation.isReadOnly && (
          <ChatInputBar
            unsent={conversation.unsent}
            showVoice={false}
            bottomMenu={conversation.isFriend === false ? menu : envelopeMenu}
            onMention={() => this.showGroupUser(conversation)}
            sendPress={(input) => void this.sendPress(input)}
          />
        )}
        <FocusRefresh onUpdate={this.onFocus} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  header: { height: 'auto', minHeight: 48 },
  title: { fontSize: 18, lineHeight: 22, fontWeight: '600', textAlign: 'center', color: yavelColor.white },
  messages: { paddingVertical: 10, flexGrow: 1 },
  empty: { padding: 32, textAlign: 'center', color: role.quiet },
  stranger: {
    paddingVertical: 8,
    paddingHorizontal: 16,
    fontSize: 14,
    textAlign: 'center',
    color: role.quiet,
    backgroundColor: yavelColor.warning,
  },
});
