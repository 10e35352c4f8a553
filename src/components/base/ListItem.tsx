import React from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { color, surface } from '../theme';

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
  const pressedStyle = touchType === 'highlight' ? styles.highlight : styles.faded;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={({ pressed }) => [rowStyle, pressed && pressedStyle]}
    >
      {content}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16, backgroundColor: color.white },
  border: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: surface.line },
  center: { flex: 1 },
  highlight: { backgroundColor: surface.page },
  faded: { opacity: 0.6 },
});
