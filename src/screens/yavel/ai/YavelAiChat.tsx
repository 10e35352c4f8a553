import React from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import type { Agent } from '@/api/vodidiAi';
import { Header, HeaderIcon } from '@/components/base/Header';
import { LoadingView } from '@/components/base/LoadingView';
import { TopMenuLayer } from '@/components/base/TopMenuLayer';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { type BarEntry, type ChatInput, ChatInputBar } from '@/components/chat/ChatInputBar';
import { unsentIn } from '@/components/chat/UnsentText';
import { KtListFailedView } from '@/components/list/KtListFailedView';
import { KtListFooterView } from '@/components/list/KtListFooterView';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import { role, yavelColor } from '@/components/theme';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { voiceService } from '@/screens/yavel/ai/voiceService';
import { upload } from '../chat/attachments';
import type { ScreenProps } from '../screenProps';
import { AiBubble } from './AiBubble';
import type { AiInput } from './AiConversation';
import { type AiMessage, formatMsg } from './aiRecords';
import { conversationWith } from './lastConversations';

const menu: BarEntry[] = [{ name: '图片', icon: 'picture', type: 'image' }];

interface Params extends Agent {
  /** An earlier conversation that is continued, and the record from which it is read. */
  sessionId?: string;
  chatId?: string;
}

interface State {
  voice?: 'listening' | 'recognising';
  /** The answer that is being read aloud. At first, the server converts it into speech, which can take a while. */
  heard?: string;
}

/** A conversation with an agent of the AI service. Questions can be typed or spoken, and answers can be read aloud. */
export default class YavelAiChat extends React.Component<ScreenProps<Params>, State> {
  override state: State = {};
  private params = this.props.route.params ?? {};
  private agent: Agent = { agentType: this.params.agentType, name: this.params.name ?? 'AI助手', avatar: this.params.avatar };
  private chat = conversationWith(this.agent, this.params.sessionId, this.params.chatId);
  private unsent = unsentIn(String(this.agent.agentType));
  private list = React.createRef<FlatList<AiMessage>>();
  /** The latest reading. */
  private reading?: Promise<void>;
  private hasLeft = false;
  private unfollow?: () => void;

  private follow(): void {
    this.unfollow?.();
    this.unfollow = this.chat.pages.add(() => this.forceUpdate());
  }

  override componentDidMount(): void {
    this.follow();
    if (this.params.sessionId) void this.chat.open();
  }

  override componentWillUnmount(): void {
    this.hasLeft = true;
    this.unfollow?.();
    if (this.state.voice === 'listening') voiceService.dropVoiceInput();
    this.stopReading();
  }

  private stopReading(): void {
    voiceService.stopProcess();
    voiceService.stopReadAloud();
  }

  private restart = (): void => {
    if (this.chat.isSend && this.chat.isInDoubt) {
      unit.Toast.show('订单还在提交，请等待回复');
      return;
    }
    this.chat.stop();
    this.stopReading();
    this.chat = conversationWith(this.agent);
    this.follow();
    this.setState({ heard: undefined });
  };

  private ask = async (input: AiInput, onTaken?: () => void): Promise<void> => {
    const { chat, unsent } = this;
    try {
      const isAnswered = await chat.onSend(input, () => {
        onTaken?.();
        this.list.current?.scrollToOffset({ offset: 0, animated: false });
      });
      // A question without an answer returns to the input, so that the user need not type it again.
      if (onTaken && !isAnswered && chat === this.chat && !unsent.text) unsent.putBack({ content: input.content, aitList: [] });
    } catch (message) {
      unit.Toast.show(message);
    }
  };

  private send = async ({ type, content }: ChatInput): Promise<void> => {
    // A text stays in the input until it is accepted.
    if (type !== 'image') return this.ask({ type, content }, () => this.unsent.take());
    try {
      await this.ask({ type, content: await upload(content, 'image') });
    } catch (message) {
      unit.Toast.show(message);
    }
  };

  /** The first press starts listening. The second press adds the spoken text to the input. */
  private listen = async (): Promise<void> => {
    if (!this.state.voice) {
      // The microphone would hear it.
      this.stopReading();
      this.setState({ heard: undefined });
      const isListening = await voiceService.voiceInput();
      if (isListening && this.hasLeft) voiceService.dropVoiceInput();
      else if (isListening) this.setState({ voice: 'listening' });
      return;
    }
    this.setState({ voice: 'recognising' });
    try {
      this.unsent.add(await voiceService.stopVoiceInput());
    } catch (message) {
      unit.Toast.show(message || '没有听清，请再说一次');
    }
    this.setState({ voice: undefined });
  };

  /** Reads an answer aloud. A second press on the same answer stops the reading. */
  private read = async (content: string, text: string): Promise<void> => {
    const isHeard = this.state.heard === content;
    this.stopReading();
    this.setState({ heard: isHeard ? undefined : content });
    if (isHeard) return;
    const parts = text.split(/(?<=[。！？\n])/).filter((part) => part.trim());
    const reading = (this.reading = voiceService.readAloud(parts, this.agent.agentType ?? ''));
    await reading;
    if (reading === this.reading) this.setState({ heard: undefined });
  };

  private showMenu = (): void =>
    TopMenuLayer.show([{ name: '新的对话', icon: 'chat-active', onPress: this.restart }], {
      type: 'black',
      sysType: 'yavel',
      width: 133,
      triangleOffset: 15,
    });

  /** Shown as long as there are no messages. */
  private renderStart(): React.ReactNode {
    const { name, avatar } = this.agent;
    const { phase } = this.chat;
    if (phase === 'before') return <LoadingView />;
    if (phase === 'error') {
      return (
        <Touch accessibilityRole="button" onPress={() => void this.chat.getList()}>
          <KtListFailedView desc="加载失败，点击重试" />
        </Touch>
      );
    }
    return (
      <>
        <UserAvatar url={avatar} title={name} width={64} height={64} />
        <Text style={styles.hello}>你好，我是{name}，有什么可以帮你？</Text>
      </>
    );
  }

  private renderItem = ({ item }: { item: AiMessage }): React.ReactElement => (
    <AiBubble
      item={item}
      name={this.agent.name}
      isHeard={item.message.content === this.state.heard}
      onButton={(name) => void this.ask({ type: 'text', content: name })}
      onRead={(content, text) => void this.read(content, text)}
    />
  );

  override render(): React.ReactNode {
    const { name, avatar } = this.agent;
    const { voice } = this.state;
    const { phase, getList } = this.chat;
    // The list is upside down, so that the newest message is always in view.
    const messages = formatMsg(this.chat.records, this.agent).reverse();
    return (
      <View style={styles.page}>
        <Header
          onBack={this.props.navigation.goBack}
          center={
            <View style={styles.agent}>
              <UserAvatar url={avatar} title={name} width={30} height={30} />
              <Text style={styles.name}>{name}</Text>
            </View>
          }
          right={<HeaderIcon name="more" label="更多" onPress={this.showMenu} />}
        />
        {messages.length ? (
          <FlatList
            ref={this.list}
            inverted
            data={messages}
            keyExtractor={({ _id, id }) => id ?? _id ?? ''}
            renderItem={this.renderItem}
            // This is called at each drawing. After a failure, it must not ask the server again: the user does that.
            onEndReached={() => phase !== 'error' && void this.chat.getList('up')}
            onEndReachedThreshold={0.2}
            // An answer may have come while the page was closed.
            onStartReached={() => void this.chat.getList('down')}
            onStartReachedThreshold={0.01}
            ListFooterComponent={
              <KtListFooterView data={messages} hasMore onRetry={phase === 'error' ? () => void getList() : undefined} />
            }
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.messages}
          />
        ) : (
          <View style={styles.start}>{this.renderStart()}</View>
        )}
        {voice && <Text style={styles.listening}>{voice === 'listening' ? '正在听，说完后再按一次话筒' : '正在识别…'}</Text>}
        <ChatInputBar
          unsent={this.unsent}
          placeholder="输入你的问题"
          bottomMenu={menu}
          isListening={voice === 'listening'}
          onVoice={() => void unlessBusy(this, this.listen)}
          sendPress={(input) => void this.send(input)}
        />
        {/* What was said today may be of yesterday by now. */}
        <FocusRefresh onUpdate={() => this.forceUpdate()} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  agent: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { fontSize: 18, fontWeight: '600', color: yavelColor.white },
  messages: { paddingVertical: 12 },
  start: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 32 },
  hello: { fontSize: 16, lineHeight: 23, textAlign: 'center', color: role.quiet },
  listening: { paddingVertical: 8, fontSize: 14, textAlign: 'center', color: role.action },
});
