import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { connect } from 'react-redux';
import { groupTypes } from '@/chat/chatTypes';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { color, darker, role } from '@/components/theme';
import type { RootState } from '@/core/store/appStore';

interface Props extends Pick<RootState['yavel'], 'msgCount' | 'unread' | 'contactCount' | 'isFull'> {
  height?: number;
  onPress: () => void;
}

function notice({ msgCount, unread, contactCount, isFull }: Props): string {
  if (isFull) return '手机存储空间不足，收不到新消息';
  // What people have written would be lost among the notices, many of which are dealt with elsewhere and never opened.
  const written = (unread[0] ?? 0) + (unread[groupTypes.shipment] ?? 0);
  const notices = msgCount - written;
  // Small phones have just enough room for all three.
  const news = [
    written > 0 && `${written}条未读消息`,
    notices > 0 && `${notices}条通知`,
    contactCount > 0 && `${contactCount}个新的朋友`,
  ].filter(Boolean);
  return news.join('、') || '暂无新消息';
}

/** The numbers of unread messages, of notices and of new friends, or that the phone has no room for more. A press leads to the message centre. */
export const NoticeBar = connect(({ yavel: { msgCount, unread, contactCount, isFull } }: RootState) => ({
  msgCount,
  unread,
  contactCount,
  isFull,
}))((props: Props) => (
  // The area to press is higher than the visible bar, which is too low for a finger.
  <Touch accessibilityRole="button" onPress={props.onPress} style={styles.target} pressedStyle={styles.target}>
    {({ pressed }) => (
      <View style={[styles.bar, { height: props.height ?? 38 }, pressed && styles.pressed]}>
        <Icon name="notify" style={styles.icon} />
        <Text numberOfLines={1} style={styles.text}>
          {notice(props)}
        </Text>
        <Icon name="back" style={styles.forward} />
      </View>
    )}
  </Touch>
));

const styles = StyleSheet.create({
  target: { marginHorizontal: 8, marginVertical: 4 },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, borderRadius: 12, backgroundColor: role.surface },
  pressed: { backgroundColor: darker(role.surface) },
  icon: { fontSize: 18, color: color.menuBg1 },
  text: { flex: 1, fontSize: 14, color: role.ink },
  forward: { fontSize: 14, color: role.edge, transform: [{ rotate: '180deg' }] },
});
