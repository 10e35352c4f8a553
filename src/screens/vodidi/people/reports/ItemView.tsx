import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { labelOf } from '@/components/form/entries';
import { color, role, textOn } from '@/components/theme';
import { completeStates, type Item, type Section } from './sections';

interface BadgeProps {
  title: string;
  ground: string;
}

/** The progress of an item. */
export const Badge = ({ title, ground }: BadgeProps): React.ReactNode => (
  <Text style={[styles.badge, { backgroundColor: ground, color: textOn(ground) }]}>{title}</Text>
);

const completeGrounds: Record<string, string> = { PENDING: role.danger, PARTIALLY_COMPLETED: color.main2, COMPLETED: color.main };

/** One item of a report. */
export function ItemView({ section: { rows }, item }: { section: Section; item: Item }): React.ReactNode {
  const { completeStatus = '' } = item;
  const texts = rows.filter(({ type, name, missing }) => type === 'input' && (missing || item[name]));
  return (
    <View style={styles.item}>
      <View style={styles.dot} />
      <View style={styles.texts}>
        {texts.map(({ name, title }) => (
          <Text key={name} style={styles.text}>
            {texts.length > 1 && <Text style={styles.label}>{title}：</Text>}
            {item[name]}
          </Text>
        ))}
      </View>
      {completeGrounds[completeStatus] && (
        <Badge title={labelOf(completeStates, completeStatus)} ground={completeGrounds[completeStatus]} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { paddingHorizontal: 8, borderRadius: 6, overflow: 'hidden', fontSize: 12, lineHeight: 20 },
  item: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, paddingVertical: 8 },
  dot: { alignSelf: 'flex-start', width: 8, height: 8, marginTop: 12, borderRadius: 4, borderWidth: 2, borderColor: role.action },
  texts: { flex: 1 },
  text: { fontSize: 16, lineHeight: 24, color: role.ink },
  label: { fontSize: 14, color: role.quiet },
});
