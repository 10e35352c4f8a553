import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { role } from '@/components/theme';

/** A labelled value, or a drawing of its own. */
export interface Cell {
  label?: string;
  value?: React.ReactNode;
  /** No colon follows the label. */
  hideSuffix?: boolean;
  align?: 'right';
  render?: () => React.ReactNode;
}

const renderCell = (cell: Cell | undefined): React.ReactNode => {
  if (!cell) return null;
  const { label, value, hideSuffix, align, render } = cell;
  return (
    <View style={styles.cell}>
      {render?.() ?? (
        <Text style={[styles.text, align && { textAlign: align }]}>
          {Boolean(label) && `${label}${hideSuffix ? '' : '：'}`}
          <Text style={styles.value}>{value}</Text>
        </Text>
      )}
    </View>
  );
};

/** Labelled values in two columns. */
export const Items = ({ list }: { list: [left?: Cell, right?: Cell][] }): React.ReactNode =>
  list.map(
    ([left, right], index) =>
      (left ?? right) && (
        <View key={index} style={styles.row}>
          {renderCell(left)}
          {renderCell(right)}
        </View>
      ),
  );

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: 12, paddingVertical: 4 },
  cell: { flex: 1 },
  text: { fontSize: 14, lineHeight: 20, color: role.quiet },
  value: { color: role.ink },
});
