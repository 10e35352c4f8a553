import React from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { systemUser } from '@/chat/chatTypes';
import type { Template } from '@/chat/records';
import { Icon } from '@/components/base/Icon';
import { Touch, type TouchProps } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { ChatImageBubble } from '@/components/chat/ChatImageBubble';
import { ChatNoticeBubble } from '@/components/chat/ChatNoticeBubble';
import { EmoticonText } from '@/components/chat/EmoticonText';
import { fileTypeIcons } from '@/components/fileTypeIcons';
import { role, yavelColor } from '@/components/theme';
import { unit } from '@/core/unit';
import { BusinessMessageCard } from './cards/BusinessMessageCard';
import { CollectionCard } from './cards/CollectionCard';
import type { ShownMessage } from './shownMessage';

export interface BubbleActions {
  /** A card or file was pressed. */
  callFun: (message: ShownMessage['message']) => void;
  showMenu: (message: ShownMessage) => void;
  showPerson: (id: string) => void;
  onSend: (text: string) => void;
  onBtnPress: (busType: number, item: Template) => void;
  onReadQrcode: (text: string) => void;
}

interface Props extends BubbleActions {
  shown: ShownMessage;
  /** Whether the sender's name stands above the message, as in groups. */
  showName: boolean;
  /** Whether the server says that the peer is no friend. */
  isStranger: boolean;
}

/** Buttons within a message catch its long presses, so they must open the menu themselves. */
const opensMenu = ({ shown, showMenu }: Props): Pick<TouchProps, 'onLongPress' | 'delayLongPress'> => ({
  delayLongPress: 350,
  onLongPress: () => showMenu(shown),
});

function Content(props: Props): React.ReactNode {
  const { shown, callFun, onSend, onBtnPress, onReadQrcode } = props;
  const { message, user } = shown;
  const text = message.content;
  switch (message.msgType) {
    case 'image':
      return (
        <ChatImageBubble msg={{ message: { content: unit.getUploadUrl(text) }, user }} onReadQrcode={onReadQrcode} {...opensMenu(props)} />
      );
    case 'template':
      return <BusinessMessageCard msg={shown} onSend={onSend} onBtnPress={onBtnPress} held={opensMenu(props)} />;
    case 'collection':
      return <CollectionCard content={text} held={opensMenu(props)} />;
    case 'file':
    case 'card':
      return (
        <Touch {...opensMenu(props)} accessibilityRole="button" onPress={() => callFun(message)} style={styles.attached}>
          {message.msgType === 'file' ? (
            <Image source={fileTypeIcons.getFileIcon(text)} style={styles.file} />
          ) : (
            <UserAvatar title={text} width={40} height={40} />
          )}
          <View style={styles.attachedTexts}>
            <Text numberOfLines={2} style={styles.attachedName}>
              {text}
            </Text>
            <Text style={styles.kind}>{message.msgType === 'file' ? '文件' : '个人名片'}</Text>
          </View>
        </Touch>
      );
    default:
      return (
        <View style={[styles.bubble, user.self && styles.ownBubble]}>
          <EmoticonText selectable={false} style={styles.text}>
            {text}
          </EmoticonText>
        </View>
      );
  }
}

/** The state of a message that the receiver has not simply got: refused, waiting, or being taken back. */
function Status({ shown, isStranger }: Pick<Props, 'shown' | 'isStranger'>): React.ReactNode {
  const { status, isWaiting, message } = shown;
  if (status === 2 && isStranger) return <Icon name="warning" style={styles.refused} />;
  if (status === 3) return <Text style={styles.waiting}>撤回中</Text>;
  if (isWaiting) return <Text style={styles.waiting}>发送中</Text>;
  return status === 2 && !message.sid ? <Icon name="warning" style={styles.refused} /> : null;
}

/** One message of a conversation. A long press opens its menu. */
export function MessageBubble(props: Props): React.ReactNode {
  const { shown, showName, isStranger, showPerson } = props;
  const { message, user, status } = shown;
  const time = message.showTime && <ChatNoticeBubble content={unit.getChatTime(message.date)} />;
  if (message.msgType === 'system') {
    return (
      <View>
        {time}
        <ChatNoticeBubble content={message.content} />
      </View>
    );
  }
  return (
    <View>
      {time}
      <View style={[styles.row, user.self && styles.own]}>
        <Touch
          accessibilityRole="button"
          accessibilityLabel={user.name}
          disabled={user.id === systemUser.id}
          onPress={() => showPerson(user.id)}
        >
          <UserAvatar url={user.avatar} title={user.name} width={44} height={44} />
        </Touch>
        <View style={[styles.content, user.self && styles.ownContent]}>
          {showName && !user.self && <Text style={styles.name}>{user.name}</Text>}
          <Touch {...opensMenu(props)} accessibilityHint="长按打开菜单" style={styles.press}>
            <Content {...props} />
          </Touch>
          {user.self && status === 2 && isStranger && <Text style={styles.note}>对方还不是你的好友，没有收到这条消息</Text>}
        </View>
        {user.self && <Status shown={shown} isStranger={isStranger} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 10, paddingHorizontal: 12, paddingVertical: 7 },
  own: { flexDirection: 'row-reverse' },
  content: { flexShrink: 1, maxWidth: '76%', alignItems: 'flex-start' },
  ownContent: { alignItems: 'flex-end' },
  press: { maxWidth: '100%' },
  name: { marginBottom: 3, fontSize: 12, color: role.quiet },
  bubble: { paddingHorizontal: 12, paddingVertical: 9, borderRadius: 10, borderTopLeftRadius: 3, backgroundColor: yavelColor.white },
  ownBubble: { borderTopLeftRadius: 10, borderTopRightRadius: 3, backgroundColor: yavelColor.own },
  text: { fontSize: 16, lineHeight: 23, color: role.ink },
  attached: {
    width: 230,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 12,
    borderRadius: 10,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
    backgroundColor: yavelColor.white,
  },
  file: { width: 36, height: 40, resizeMode: 'contain' },
  attachedTexts: { flex: 1 },
  attachedName: { fontSize: 16, lineHeight: 21, color: role.ink },
  kind: { fontSize: 12, lineHeight: 18, color: role.quiet },
  refused: { marginTop: 10, fontSize: 18, color: yavelColor.red },
  waiting: { marginTop: 12, fontSize: 12, color: role.quiet },
  note: { marginTop: 4, fontSize: 12, color: role.quiet },
});
