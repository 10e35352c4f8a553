import React from 'react';
import { Pressable, StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';
import { color as themeColor } from '../theme';

export interface ButtonProps extends React.PropsWithChildren {
  title?: string;
  onPress?: () => void;
  /** "white": the secondary look. */
  type?: 'white';
  disabled?: boolean;
  /** Of the filling, or of border and text in the secondary look. */
  color?: string;
  /** Text size. */
  font?: number;
  allowFontScaling?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function Button(props: ButtonProps): React.ReactNode {
  const { title, children, onPress, type, disabled = false, color = themeColor.main, font = 16, allowFontScaling, style } = props;
  const isWhite = type === 'white';
  const look = isWhite ? { backgroundColor: themeColor.white, borderColor: color } : { backgroundColor: color, borderColor: color };
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      hitSlop={8}
      style={({ pressed }) => [styles.button, look, style, pressed && styles.pressed, disabled && styles.disabled]}
    >
      {children ?? (
        <Text
          allowFontScaling={allowFontScaling}
          numberOfLines={1}
          style={[styles.title, { fontSize: font, color: isWhite ? color : themeColor.white }]}
        >
          {title}
        </Text>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: 44, borderRadius: 22, borderWidth: 1, paddingHorizontal: 20, alignItems: 'center', justifyContent: 'center' },
  title: { fontWeight: '500' },
  pressed: { opacity: 0.75 },
  disabled: { opacity: 0.4 },
});
