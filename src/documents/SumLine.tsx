import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { role } from '@/components/theme';

/** What a document's goods come to, "合计：12" for example. The figure is what counts, most of all where it is money. */
export function SumLine({ text }: { text: string }): React.ReactNode {
  const start = text.indexOf('：') + 1;
  const figure = text.slice(start);
  return (
    <Text style={styles.line}>
      {text.slice(0, start)}
      <Text style={[styles.figure, figure.startsWith('¥') && styles.money]}>{figure}</Text>
    </Text>
  );
}

const styles = StyleSheet.create({
  line: { paddingHorizontal: 12, paddingBottom: 8, fontSize: 14, lineHeight: 24, textAlign: 'right', color: role.quiet },
  figure: { fontSize: 16, fontWeight: '600', color: role.ink },
  money: { fontSize: 18, color: role.amount },
});
