import React from 'react';
import { StyleSheet, View } from 'react-native';
import { LineInput } from '@/components/base/LineInput';
import type { ControlProps } from '@/components/form/formField';
import type { ShipName } from './exportLines';

const nothing: ShipName = { value: '', voyage: '' };

/** The name of a ship, and beside it the number of the voyage. */
export const ShipNameInput = ({ entry = nothing, onAnswer }: ControlProps<ShipName>): React.ReactNode => (
  <View style={styles.row}>
    {(
      [
        ['船名', 'value'],
        ['航次', 'voyage'],
      ] as const
    ).map(([title, name]) => (
      <LineInput
        key={name}
        accessibilityLabel={title}
        placeholder={title}
        value={entry[name]}
        maxLength={64}
        onEnter={(text) => onAnswer({ ...entry, [name]: text.trim() })}
        style={styles.input}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  // A field is as high as a fingertip needs, in one line with its title.
  row: { flexDirection: 'row', gap: 8, marginVertical: -7 },
  input: { flex: 1, minHeight: 44 },
});
