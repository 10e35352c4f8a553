import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { Touch } from '@/components/base/Touch';
import { yavelColor } from '@/components/theme';

interface Props {
  text: string;
  onPress: () => void;
  disabled?: boolean;
}

/** A text button at a side of the header. */
export const HeaderText = ({ text, onPress, disabled }: Props): React.ReactNode => (
  <Touch accessibilityRole="button" disabled={disabled} onPress={onPress} style={styles.target}>
    <Text style={[styles.text, disabled && styles.disabled]}>{text}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  target: { paddingHorizontal: 12 },
  text: { fontSize: 14, color: yavelColor.white },
  disabled: { color: yavelColor.black1 },
});
