import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { role } from '@/components/theme';
import type { Result } from './judging';

/** The result of an inspection so far, above its buttons. Hidden before the first judgment. */
export const ResultLine = ({ result }: { result?: Result }): React.ReactNode =>
  Boolean(result) && (
    <View style={styles.row}>
      <Text style={styles.title}>检验判定：</Text>
      <Text style={[styles.result, result === '不合格' && styles.bad]}>{result}</Text>
    </View>
  );

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
    backgroundColor: role.surface,
    borderTopWidth: 1,
    borderColor: role.line,
  },
  title: { fontSize: 14, color: role.quiet },
  result: { fontSize: 16, fontWeight: '600', color: role.ink },
  bad: { color: role.danger },
});
