import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { LineInput } from '../base/LineInput';
import { role } from '../theme';
import { type FormField, type NumberRange, settingsOf } from './formField';

interface Props {
  field: FormField;
  entry?: NumberRange;
  /** Gets undefined if both numbers are empty. */
  onChange: (range?: NumberRange) => void;
}

const none = { from: '', to: '' };

/** Two numbers with their unit, from and to. */
export function RangeInput({ field, entry, onChange }: Props): React.ReactNode {
  const { bounds = none, suffix } = settingsOf(field);
  const range = entry?.value ?? none;
  const enter = (changed: Partial<typeof range>): void => {
    const value = { ...range, ...changed };
    onChange(value.from || value.to ? { label: `${value.from} ~ ${value.to}`, value } : undefined);
  };
  const renderInput = (end: 'from' | 'to', name: string): React.ReactNode => (
    <LineInput
      accessibilityLabel={`${field.title ?? ''}${name}`}
      value={range[end]}
      placeholder={bounds[end]}
      keyboardType="decimal-pad"
      maxLength={12}
      disabled={field.disabled}
      onEnter={(text) => enter({ [end]: text.trim() })}
      isBoxed
      style={styles.input}
    />
  );
  return (
    <View style={styles.row}>
      {renderInput('from', '最小值')}
      <Text style={styles.text}>{suffix as string} ~</Text>
      {renderInput('to', '最大值')}
      <Text style={styles.text}>{suffix as string}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  input: { flex: 1, width: 0, minWidth: 0 },
  text: { fontSize: 14, color: role.quiet },
});
