import React from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { TextTips } from '@/components/base/TextTips';
import { role } from '@/components/theme';
import type { Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';

/** The first of several names. On a detail, a press shows all of them. On a card only the whole card can be pressed. */
export function namesFact(label: string, names: (string | undefined)[], { isDetail }: Page): Fact {
  const known = [...new Set(names.filter(Boolean))];
  if (known.length < 2) return [label, known[0]];
  const text = `${known[0]} 等${known.length}个`;
  if (!isDetail) return [label, text];
  return {
    label,
    render: () => (
      <TextTips
        value={text}
        placement="bottom-end"
        textStyle={styles.link}
        style={styles.inRow}
        TipsComponent={() => (
          <ScrollView keyboardShouldPersistTaps="handled">
            <Text style={styles.names}>{known.join('\n')}</Text>
          </ScrollView>
        )}
      />
    ),
  };
}

const styles = StyleSheet.create({
  inRow: { marginVertical: -7 },
  link: { fontSize: 14, color: role.action },
  names: { fontSize: 14, lineHeight: 24, color: role.ink },
});
