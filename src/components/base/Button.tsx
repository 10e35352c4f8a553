import React from 'react';
import { ActivityIndicator, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { color as named, darker, role, textOn } from '../theme';
import { Icon } from './Icon';
import { Touch } from './Touch';

export interface ButtonProps extends React.PropsWithChildren {
  /** On one line, unless it contains line breaks. */
  title?: string;
  /** Stands before the title. */
  icon?: string;
  onPress?: () => void;
  /** "white": the secondary look. */
  type?: 'white';
  disabled?: boolean;
  /** The request is under way: the button shows a spinner and cannot be pressed. Its width stays. */
  isSending?: boolean;
  /** The colour of the filling, or of border and text in the secondary look. */
  color?: string;
  /** Text size. */
  font?: number;
  allowFontScaling?: boolean;
  /** Drawn lower than a finger needs, as on a card. The area that can be pressed stays as large. */
  isSmall?: boolean;
  /** For narrow bars: the title may come close to the button's ends. */
  isTight?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function Button(props: ButtonProps): React.ReactNode {
  const {
    title,
    icon,
    children,
    onPress,
    type,
    isSending = false,
    color = role.action,
    font = 16,
    allowFontScaling,
    isSmall,
    isTight,
    style,
  } = props;
  const disabled = props.disabled || isSending;
  const isWhite = type === 'white';
  const ground = disabled ? role.line : isWhite ? named.white : color;
  const lines = title?.split('\n').length ?? 1;
  const text = disabled ? role.quiet : isWhite ? color : textOn(color);
  return (
    <Touch
      accessibilityRole="button"
      accessibilityState={{ disabled, busy: isSending }}
      disabled={disabled}
      onPress={onPress}
      style={[styles.target, style]}
      pressedStyle={styles.target}
    >
      {({ pressed }) => (
        <View
          style={[
            styles.button,
            isSmall && styles.small,
            isTight && styles.tight,
            icon && styles.withIcon,
            { backgroundColor: pressed ? darker(ground) : ground, borderColor: disabled ? role.line : color },
          ]}
        >
          {icon && <Icon name={icon} style={[{ fontSize: font + 2, color: text }, isSending && styles.hidden]} />}
          {children ?? (
            <Text
              allowFontScaling={allowFontScaling}
              numberOfLines={lines}
              style={[styles.title, { fontSize: lines > 1 ? font - 2 : font, color: text }, isSending && styles.hidden]}
            >
              {title}
            </Text>
          )}
          {isSending && <ActivityIndicator color={text} style={StyleSheet.absoluteFill} />}
        </View>
      )}
    </Touch>
  );
}

const styles = StyleSheet.create({
  target: { minHeight: 44, justifyContent: 'center' },
  button: { minHeight: 44, borderRadius: 22, borderWidth: 1, paddingHorizontal: 20, alignItems: 'center', justifyContent: 'center' },
  small: { minHeight: 27, borderRadius: 14, paddingHorizontal: 16 },
  tight: { paddingHorizontal: 8 },
  withIcon: { flexDirection: 'row', gap: 4 },
  title: { flexShrink: 1, fontWeight: '600', textAlign: 'center' },
  hidden: { opacity: 0 },
});
