import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { role } from '@/components/theme';
import type { CutBill } from './orderSide';

interface Props {
  cutBill: CutBill;
  onChange: (uses: boolean) => void;
}

const choices = [
  { label: '是', uses: true },
  { label: '否', uses: false },
];

/** Whether the partner's balance pays for the order. Without a balance it cannot. */
export function CutBillChoice({ cutBill: { disabled, checked }, onChange }: Props): React.ReactNode {
  return (
    <View style={styles.choices} accessibilityRole="radiogroup" accessibilityLabel="是否使用割账">
      {choices.map(({ label, uses }) => {
        const isChosen = uses === (checked && !disabled);
        return (
          <Touch
            key={label}
            accessibilityRole="radio"
            accessibilityState={{ checked: isChosen, disabled }}
            disabled={disabled || isChosen}
            onPress={() => onChange(uses)}
            style={styles.choice}
          >
            <Tick isChosen={isChosen} style={disabled && styles.disabled} />
            <Text style={[styles.label, disabled && styles.disabled]}>{label}</Text>
          </Touch>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', gap: 20 },
  choice: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { fontSize: 14, color: role.ink },
  disabled: { color: role.quiet },
});
