import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DeleteIcon } from '@/components/base/DeleteIcon';
import { role } from '@/components/theme';
import type { Piece } from './pieces';

interface Props {
  pieces: Piece[];
  unitName?: string;
  onRemove: (index: number) => void;
}

/** The pieces in which a plan line comes in, as they were entered. */
export function PieceRows({ pieces, unitName, onRemove }: Props): React.ReactNode {
  const hasBatches = pieces.some(({ batchNo }) => batchNo);
  return pieces.map(({ packageName = '', customValve, quantity, batchNo = '' }, index) => {
    const number = String(index + 1).padStart(2, '0');
    return (
      <View key={index} style={styles.row}>
        <View style={styles.texts}>
          <Text style={styles.text}>
            {number}
            {packageName}
          </Text>
          {customValve && <Text style={styles.text}>{customValve}</Text>}
          <Text style={styles.quantity}>
            {quantity} {unitName}
          </Text>
          {hasBatches && <Text style={styles.text}>批号： {batchNo}</Text>}
        </View>
        <DeleteIcon name={number} onPress={() => onRemove(index)} />
      </View>
    );
  });
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 12,
    backgroundColor: role.surface,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  texts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, paddingVertical: 8 },
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  quantity: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
});
