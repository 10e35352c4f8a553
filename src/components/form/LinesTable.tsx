import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DeleteIcon } from '../base/DeleteIcon';
import { KtPolicyTable } from '../card/KtPolicyTable';
import type { TableColumn } from '../card/KtTable';
import { role } from '../theme';

interface Props<Line> {
  title?: string;
  columns: TableColumn<Line>[];
  lines: readonly Line[];
  /** Without it, lines can't be removed. */
  onRemove?: (index: number) => void;
}

/** The entered lines as a table. Draws nothing if there are none. */
export function LinesTable<Line>({ title, columns, lines, onRemove }: Props<Line>): React.ReactNode {
  if (!lines.length) return null;
  const bin: TableColumn<Line> = {
    width: 56,
    render: ({ index }) => <DeleteIcon name={`第${index + 1}行`} onPress={() => onRemove?.(index)} style={styles.bin} />,
  };
  return (
    <View style={styles.table}>
      {Boolean(title) && <Text style={styles.title}>{title}</Text>}
      <KtPolicyTable columns={onRemove ? [...columns, bin] : columns} data={lines} />
    </View>
  );
}

const styles = StyleSheet.create({
  table: { marginVertical: 8 },
  title: { paddingHorizontal: 12, paddingVertical: 8, fontSize: 14, fontWeight: '600', color: role.ink, backgroundColor: role.surface },
  bin: { alignItems: 'center', justifyContent: 'center' },
});
