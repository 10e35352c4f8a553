import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { role } from '@/components/theme';

interface Props {
  disabled?: boolean;
  onPress: () => void;
}

/** The button beside the user's chosen pages. It leads to their editor. */
export const ManageButton = ({ disabled, onPress }: Props): React.ReactNode => (
  <Touch accessibilityRole="button" disabled={disabled} onPress={onPress} style={styles.manage}>
    <Icon name="manage" style={[styles.icon, disabled && styles.disabled]} />
    <Text style={[styles.text, disabled && styles.disabled]}>管理</Text>
  </Touch>
);

const styles = StyleSheet.create({
  manage: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44 },
  icon: { fontSize: 16, color: role.action },
  text: { fontSize: 14, color: role.action },
  disabled: { color: role.quiet },
});
