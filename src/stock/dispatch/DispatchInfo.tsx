import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { role, textOn } from '@/components/theme';

interface Entry {
  /** The role's letter. */
  label: string;
  value?: string;
  color?: string;
  backgroundColor?: string;
}

interface Props {
  title: string;
  list: Entry[];
}

/** Badge colours by the letter of the role. */
const badges: Record<string, string | undefined> = { 叉: '#2e82dd', 装: '#e45f3a' };

/** Who was sent to work on a document. */
export const DispatchInfo = ({ title, list }: Props): React.ReactNode => (
  <View style={styles.block}>
    <Text style={styles.title}>{title}</Text>
    {list.map(({ label, value, color: own, backgroundColor }) => {
      const badge = own ?? backgroundColor ?? badges[label] ?? role.action;
      return (
        <View key={label} style={styles.row}>
          <View style={[styles.badge, { backgroundColor: badge }]}>
            <Text style={[styles.letter, { color: textOn(badge) }]}>{label}</Text>
          </View>
          <Text style={styles.value}>{value || '--'}</Text>
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  block: { marginBottom: 8, paddingHorizontal: 12, paddingVertical: 8, backgroundColor: role.surface },
  title: { marginBottom: 4, fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 32 },
  badge: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  letter: { fontSize: 12, lineHeight: 16 },
  value: { flex: 1, fontSize: 14, lineHeight: 20, color: role.ink },
});
