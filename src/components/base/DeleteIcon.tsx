import React from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { removing } from '@/core/overlay/OverlayHost';
import { role } from '../theme';
import { Icon } from './Icon';
import { Touch } from './Touch';

interface Props {
  /** The name of what is removed, for screen readers. */
  name?: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Removes a line that was entered. */
export const DeleteIcon = ({ name, onPress, style }: Props): React.ReactNode => (
  <Touch accessibilityRole="button" accessibilityLabel={`删除${name ?? ''}`} onPress={removing(onPress)} style={style}>
    <Icon name="del" style={styles.delete} />
  </Touch>
);

const styles = StyleSheet.create({ delete: { fontSize: 20, textAlign: 'center', color: role.danger } });
