import React from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { ChatNoticeBubble } from '@/components/chat/ChatNoticeBubble';
import { Html } from '@/components/extras/Html';
import { role, yavelColor } from '@/components/theme';
import type { AiMessage } from './aiRecords';
import { mergeTables } from './mergeTables';

interface Props {
  item: AiMessage;
  onButton: (name: string) => void;
  onRead: (text: string) => void;
}

const looksLikeHtml = (text: string): boolean => /<\w+[^>]*>/.test(text);

/** A question, or an answer with what can be done about it. */
export function AiBubble({ item, onButton, onRead }: Props): React.ReactNode {
  const { message, user, btnList, tableMerge } = item;
  const { content, thinking } = message;
  const shown = btnList.filter(({ show }) => show);
  return (
    <View>
      {message.showTime && <ChatNoticeBubble content={message.date} />}
      <View style={[styles.row, user.self && styles.own]}>
        {!user.self && <UserAvatar url={user.avatar} title={user.showName} width={36} height={36} />}
        <View style={styles.content}>
          {!user.self && <Text style={styles.name}>{user.showName}</Text>}
          <View style={[styles.bubble, user.self && styles.ownBubble]}>
            {thinking ? (
              <ActivityIndicator color={yavelColor.main} accessibilityLabel="思考中" />
            ) : looksLikeHtml(content) && !user.self ? (
              <Html html={tableMerge ? mergeTables(content) : content} />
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
                    style={[styles.button, active && styles.active]}
                  >
                    <Text style={[styles.buttonText, active && styles.activeText]}>{name}</Text>
                  </Touch>
                ))}
              </View>
            )}
          </View>
          {!user.self && !thinking && (
            <Touch
              accessibilityRole="button"
              accessibilityLabel="朗读"
              onPress={() => onRead(content.replace(/<[^>]*>/g, ''))}
              style={styles.read}
            >
              <Icon name="voice" style={styles.readIcon} />
              <Text style={styles.readText}>朗读</Text>
            </Touch>
          )}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 10, paddingHorizontal: 12, paddingVertical: 7 },
  own: { justifyContent: 'flex-end' },
  content: { flexShrink: 1, maxWidth: '84%' },
  name: { marginBottom: 4, fontSize: 12, color: role.quiet },
  bubble: {
    minWidth: 48,
    paddingHorizontal: 13,
    paddingVertical: 10,
    borderRadius: 12,
    borderTopLeftRadius: 3,
    backgroundColor: yavelColor.white,
  },
  ownBubble: { borderTopLeftRadius: 12, borderTopRightRadius: 3, backgroundColor: '#b5ece6' },
  text: { fontSize: 16, lineHeight: 24, color: role.ink },
  buttons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 8,
    marginTop: 10,
    paddingTop: 10,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  button: { height: 36, paddingHorizontal: 14, borderRadius: 18, borderWidth: 1, borderColor: yavelColor.gray, justifyContent: 'center' },
  active: { borderColor: yavelColor.main, backgroundColor: yavelColor.main },
  buttonText: { fontSize: 14, color: role.ink },
  activeText: { color: yavelColor.white },
  read: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingVertical: 6 },
  readIcon: { fontSize: 14, color: role.quiet },
  readText: { fontSize: 12, color: role.quiet },
});
