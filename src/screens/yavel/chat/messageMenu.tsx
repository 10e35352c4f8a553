import { setStringAsync } from 'expo-clipboard';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { Layer } from '@/core/overlay/Layer';
import { role, yavelColor } from '@/components/theme';
import { unit } from '@/core/unit';
import type { ShownMessage } from './shownMessage';

export interface MenuEntry {
  name: string;
  icon: string;
  onPress: () => void;
}

interface Actions {
  collect: (message: ShownMessage['message']) => void;
  recall: (message: ShownMessage['message']) => void;
  remove: (message: ShownMessage['message']) => void;
}

/** How long a message can be taken back, in minutes. */
const RecallTime = 2;

const collectable = ['text', 'image', 'file'];

/** The operations that are possible with a message now. */
export function menuOf({ message, user, status }: ShownMessage, { collect, recall, remove }: Actions, now = unit.timestamp()): MenuEntry[] {
  const { msgType, date, content, sid } = message;
  const isRecent = Math.floor((now - date) / 60) <= RecallTime;
  // The server has not accepted the message, so it can't be taken back.
  const isRefused = status === 2 && !sid;
  return [
    ...(msgType === 'text' ? [{ name: '复制', icon: 'copy', onPress: () => void setStringAsync(content) }] : []),
    ...(collectable.includes(msgType) ? [{ name: '收藏', icon: 'fav', onPress: () => collect(message) }] : []),
    user.self && isRecent && !isRefused
      ? { name: '撤回', icon: 'revoke', onPress: () => recall(message) }
      : { name: '删除', icon: 'msg-del', onPress: () => remove(message) },
  ];
}

const Sheet = ({ entries, onClose }: { entries: MenuEntry[]; onClose: () => void }): React.ReactNode => (
  <View style={styles.shade}>
    <Touch accessibilityLabel="关闭" style={styles.rest} onPress={onClose} />
    <View style={[styles.sheet, { paddingBottom: 12 + useSafeAreaInsets().bottom }]}>
      {entries.map(({ name, icon, onPress }) => (
        <Touch
          key={name}
          accessibilityRole="button"
          onPress={() => {
            onPress();
            onClose();
          }}
          style={styles.entry}
        >
          <Icon name={icon} style={styles.icon} />
          <Text style={styles.name}>{name}</Text>
        </Touch>
      ))}
    </View>
  </View>
);

export function showMessageMenu(entries: MenuEntry[]): void {
  const layer = Layer.show(() => <Sheet entries={entries} onClose={() => layer.close()} />);
}

const styles = StyleSheet.create({
  shade: { flex: 1, backgroundColor: role.shade },
  rest: { flex: 1 },
  sheet: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    paddingTop: 12,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: yavelColor.white,
  },
  entry: { minWidth: 72, minHeight: 72, alignItems: 'center', justifyContent: 'center', gap: 8 },
  icon: { fontSize: 24, color: role.quiet },
  name: { fontSize: 14, color: role.ink },
});
