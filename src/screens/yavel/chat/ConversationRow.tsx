import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ChatListItem } from '@/chat/records';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { listRow, role, yavelColor } from '@/components/theme';
import { unit } from '@/core/unit';
import { chatUser, portrait } from '../people/people';
import { countText, getNoticeMsg, previewOf, splitMention, templateLines } from './conversationTexts';

export const Preview = ({ text }: { text: string }): React.ReactNode => {
  const [mention, rest] = splitMention(text);
  return (
    <Text numberOfLines={1} style={styles.preview}>
      {mention !== '' && <Text style={styles.mention}>{mention}</Text>}
      {rest}
    </Text>
  );
};

export const UnreadBadge = ({ text }: { text: string }): React.ReactNode => (
  <Text allowFontScaling={false} style={styles.badge}>
    {text}
  </Text>
);

/** A conversation in a list: the peer's name and the last message. */
export function ConversationRow({ row, onPress }: { row: ChatListItem; onPress: (name: string) => void }): React.ReactNode {
  const notice = getNoticeMsg(row);
  const name = notice?.name ?? row.chat_nickname ?? '';
  const lines = templateLines(row.chat_group_type, row);
  return (
    <Touch
      accessibilityRole="button"
      accessibilityLabel={`${name}${row.chat_num ? ` ${row.chat_num}条未读` : ''}`}
      onPress={() => onPress(name)}
      style={styles.row}
    >
      <View>
        {notice ? (
          <View style={[styles.square, { backgroundColor: notice.bgColor }]}>
            <Icon name={notice.icon} style={styles.icon} />
          </View>
        ) : (
          <UserAvatar url={portrait(row.chat_avatar)} title={name} width={50} height={50} radius={4} />
        )}
        {row.chat_num > 0 && <UnreadBadge text={countText(row.chat_num)} />}
      </View>
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Text style={styles.time}>{row.chat_waits ? '发送中' : unit.getChatTime(row.chat_last_msg_date)}</Text>
        </View>
        {lines ? (
          lines.map((line, index) => (
            <Text key={index} numberOfLines={1} style={styles.preview}>
              {line}
            </Text>
          ))
        ) : (
          <Preview text={notice?.content ?? previewOf(row, chatUser())} />
        )}
      </View>
    </Touch>
  );
}

export const rowHeight = 74;

const styles = StyleSheet.create({
  row: { ...listRow, minHeight: rowHeight, paddingVertical: 10 },
  square: { width: 50, height: 50, borderRadius: 4, alignItems: 'center', justifyContent: 'center' },
  icon: { fontSize: 30, color: yavelColor.white },
  badge: {
    position: 'absolute',
    right: -8,
    top: -7,
    minWidth: 20,
    height: 20,
    paddingHorizontal: 5,
    borderRadius: 10,
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 20,
    textAlign: 'center',
    color: yavelColor.white,
    backgroundColor: role.danger,
  },
  texts: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontSize: 16, lineHeight: 23, color: role.ink },
  time: { fontSize: 12, color: role.quiet },
  preview: { fontSize: 14, lineHeight: 20, color: role.quiet },
  mention: { color: role.danger },
});
