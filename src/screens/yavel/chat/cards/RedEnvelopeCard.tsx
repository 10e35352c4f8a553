import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Template } from '@/chat/records';
import { Icon } from '@/components/base/Icon';
import { Touch, type TouchProps } from '@/components/base/Touch';
import { role, yavelColor } from '@/components/theme';

interface Props {
  item: Template;
  user: { name?: string };
  onBtnPress: () => void;
  held?: Pick<TouchProps, 'onLongPress' | 'delayLongPress'>;
}

/** A red envelope. It looks different once it is empty. */
export function RedEnvelopeCard({ item, user, onBtnPress, held }: Props): React.ReactNode {
  const isEmpty = item.body?.some(({ key, value }) => key === 'isFinishReceived' && String(value) === '1');
  return (
    <Touch
      {...held}
      accessibilityRole="button"
      accessibilityLabel={`${user.name ?? ''}的红包`}
      onPress={onBtnPress}
      style={[styles.card, isEmpty && styles.empty]}
    >
      <View style={styles.row}>
        <Icon name="packets" style={styles.icon} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.title}>
            {item.title || item.mainContent || '恭喜发财，大吉大利'}
          </Text>
          <Text style={styles.text}>{isEmpty ? '已被领完' : '查看红包'}</Text>
        </View>
      </View>
      <Text style={styles.foot}>红包</Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  card: { width: 230, borderRadius: 10, overflow: 'hidden', backgroundColor: role.danger },
  empty: { opacity: 0.6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 14 },
  icon: { fontSize: 34, color: yavelColor.gold },
  texts: { flex: 1 },
  title: { fontSize: 16, lineHeight: 21, color: yavelColor.white },
  text: { fontSize: 12, lineHeight: 18, color: yavelColor.white },
  foot: { paddingHorizontal: 14, paddingVertical: 4, fontSize: 12, color: role.quiet, backgroundColor: yavelColor.white },
});
