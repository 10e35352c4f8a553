import React from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { color } from '@/components/theme';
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
        const tint = { color: isChosen && !disabled ? color.main : color.gray };
        return (
          <Pressable
            key={label}
            accessibilityRole="radio"
            accessibilityState={{ checked: isChosen, disabled }}
            disabled={disabled || isChosen}
            hitSlop={10}
            onPress={() => onChange(uses)}
            style={styles.choice}
          >
            <Icon name={isChosen ? 'checkbox' : 'uncheckbox'} style={[styles.icon, tint]} />
            <Text style={[styles.label, disabled && styles.disabled]}>{label}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', gap: 20 },
  choice: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { fontSize: 20 },
  label: { fontSize: 14, color: color.black2 },
  disabled: { color: color.gray3 },
});
