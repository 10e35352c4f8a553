import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { Touch } from '../base/Touch';
import { role } from '../theme';

/** The button below a picker that removes the choice. */
export const ClearButton = ({ title = '清除所选日期', onPress }: { title?: string; onPress: () => void }): React.ReactNode => (
  <Touch accessibilityRole="button" onPress={onPress} style={styles.button}>
    <Text style={styles.text}>{title}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  button: { minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 16, color: role.quiet },
});
