import React from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { color } from '../theme';

/** Takes a date back, at the foot of its picker. */
export const ClearButton = ({ title = '清除所选日期', onPress }: { title?: string; onPress: () => void }): React.ReactNode => (
  <Pressable accessibilityRole="button" onPress={onPress} style={styles.button}>
    <Text style={styles.text}>{title}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  button: { minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 15, color: color.gray2 },
});
