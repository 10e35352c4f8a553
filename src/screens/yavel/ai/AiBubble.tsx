import React from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { ChatImageBubble } from '@/components/chat/ChatImageBubble';
import { ChatNoticeBubble } from '@/components/chat/ChatNoticeBubble';
import { Html, plainText } from '@/components/extras/Html';
import { role, tint, yavelColor } from '@/components/theme';
import { isPicture } from '@/components/viewer/attachments';
import type { AiMessage } from './aiRecords';

interface Props {
  item: AiMessage;
  /** The name of the agent, which is also shown while the agent thinks. */
  name?: string;
  /** Whether the answer is being read aloud. */
  isHeard: boolean;
  onButton: (name: string) => void;
  /** Is given the answer, and the same without its markup. */
  onRead: (content: string, text: string) => void;
}

const looksLikeHtml = (text: string): boolean => /<\w+[^>]*>/.test(text);
/** Whether a question is a picture. Pictures are sent by their addresses. */
const isSentPicture = (text: string): boolean => /^https?:\S+$/.test(text) && isPicture(text);

function Words({ item, onButton }: Pick<Props, 'item' | 'onButton'>): React.ReactNode {
  const { message, user, btnList, tableMerge } = item;
  const { content, thinking } = message;
  const shown = btnList.filter(({ show }) => show);
  return (
    <View style={[styles.bubble, user.self && styles.ownBubble]}>
      {thinking ? (
        <ActivityIndicator color={yavelColor.main} accessibilityLabel="思考中" />
      ) : looksLikeHtml(content) && !user.self ? (
        <Html html={content} mergesTables={tableMerge} />
      ) : (
        <Text selectable style={styles.text}>
          {content}
        </Text>
      )}
      {shown.length > 0 && (
        <View style={styles.buttons}>
          {shown.map(({ name, active, disabled }) => (
            <Touch
              key={name}
              accessibilityRole="button"
              disabled={disabled}
              onPress={() => onButton(name)}
              style={[styles.button, active && styles.active, disabled && styles.disabled]}
            >
              <Text style={[styles.buttonText, active && styles.activeText, disabled && styles.disabledText]}>{name}</Text>
            </Touch>
          ))}
        </View>
      )}
    </View>
  );
}

/** A question, or an answer with its buttons. */
export function AiBubble({ item, name: agent, isHeard, onButton, onRead }: Props): React.ReactNode {
  const { message, user } = item;
  const { content, thinking } = message;
  const reading = isHeard ? '停止朗读' : '朗读';
  return (
    <View>
      {message.showTime && <ChatNoticeBubble content={message.date} />}
      <View style={[styles.row, user.self && styles.own]}>
        {!user.self && <UserAvatar url={user.avatar} title={agent} width={36} height={36} />}
        <View style={styles.content}>
          {!user.self && <Text style={styles.name}>{user.showName}</Text>}
          {user.self && isSentPicture(content) ? <ChatImageBubble msg={{ message, user }} /> : <Words item={item} onButton={onButton} />}
          {!user.self && !thinking && (
            <Touch
              accessibilityRole="button"
              accessibilityLabel={reading}
              onPress={() => void plainText(content).then((text) => onRead(content, text))}
              style={styles.read}
            >
              <Icon name="voice" style={styles.readIcon} />
              <Text style={styles.readText}>{reading}</Text>
            </Touch>
          )}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, paddingHorizontal: 12, paddingVertical: 8 },
  own: { justifyContent: 'flex-end' },
  content: { flexShrink: 1, maxWidth: '84%' },
  name: { marginBottom: 4, fontSize: 12, color: role.quiet },
  bubble: {
    minWidth: 48,
    paddingHorizontal: 12,
    paddingVertical: 12,
    borderRadius: 12,
    borderTopLeftRadius: 3,
    backgroundColor: role.surface,
  },
  ownBubble: { borderTopLeftRadius: 12, borderTopRightRadius: 3, backgroundColor: tint(yavelColor.main) },
  text: { fontSize: 16, lineHeight: 24, color: role.ink },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 8,
    marginTop: 12,
    paddingTop: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  button: { paddingHorizontal: 16, borderRadius: 22, borderWidth: 1, borderColor: role.action },
  active: { backgroundColor: role.action },
  buttonText: { fontSize: 14, color: role.action },
  activeText: { color: yavelColor.white },
  disabled: { backgroundColor: role.line, borderColor: role.line },
  disabledText: { color: role.quiet },
  read: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingVertical: 8 },
  readIcon: { fontSize: 14, color: role.quiet },
  readText: { fontSize: 12, color: role.quiet },
});
