import React from 'react';
import { StyleSheet, Text, type StyleProp, type TextStyle } from 'react-native';
import { role } from '../theme';
import { Touch } from './Touch';

interface Props {
  title: string;
  onPress?: () => void;
  disabled?: boolean;
  accessibilityLabel?: string;
  style?: StyleProp<TextStyle>;
}

/** A word to press, as in the head of a sheet. */
export const TextButton = ({ title, onPress, disabled = false, accessibilityLabel, style }: Props): React.ReactNode => (
  <Touch
    accessibilityRole="button"
    accessibilityLabel={accessibilityLabel}
    accessibilityState={{ disabled }}
    disabled={disabled}
    onPress={onPress}
    style={styles.target}
  >
    <Text numberOfLines={1} style={[styles.text, style, disabled && styles.disabled]}>
      {title}
    </Text>
  </Touch>
);

const styles = StyleSheet.create({
  target: { alignItems: 'center', paddingHorizontal: 12, borderRadius: 6 },
  text: { fontSize: 16, color: role.action },
  disabled: { color: role.quiet },
});
