import React from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { role } from '../theme';
import { Touch } from './Touch';

export interface ListItemProps {
  left?: React.ReactNode;
  center?: React.ReactNode;
  right?: React.ReactNode;
  onPress?: () => void;
  disabled?: boolean;
  showBorder?: boolean;
  touchType?: 'highlight' | 'opacity';
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

/** A row with something at its left, in the middle and at its right. */
export function ListItem(props: ListItemProps): React.ReactNode {
  const { left, center, right, onPress, disabled, showBorder = true, touchType = 'highlight', accessibilityLabel, style } = props;
  const content = (
    <>
      {left}
      <View style={styles.center}>{center}</View>
      {right}
    </>
  );
  const rowStyle = [styles.row, showBorder && styles.border, style];
  if (!onPress || disabled) return <View style={rowStyle}>{content}</View>;
  const pressedStyle = touchType === 'opacity' && styles.faded;
  return (
    <Touch
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={rowStyle}
      pressedStyle={pressedStyle}
    >
      {content}
    </Touch>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16, backgroundColor: role.surface },
  border: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  center: { flex: 1 },
  faded: { opacity: 0.6 },
});
