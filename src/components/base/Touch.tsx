import React from 'react';
import {
  type GestureResponderEvent,
  // oxlint-disable-next-line no-restricted-imports -- everything else uses `Touch`.
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type View,
  type ViewStyle,
} from 'react-native';
import { darker } from '../theme';
import { enterTyped, isRefused } from './typed';

export interface TouchProps extends Omit<PressableProps, 'style' | 'hitSlop'> {
  style?: StyleProp<ViewStyle>;
  /** The style while pressed, if a darker background is not enough. */
  pressedStyle?: StyleProp<ViewStyle>;
  ref?: React.Ref<View>;
}

/**
 * Anything that can be pressed. It is as large as a finger needs, even if the drawing in it is small. `hitSlop` would not do: browsers
 * ignore it, and phones cut it off at the parent's edge.
 */
export function Touch({ style, pressedStyle, onPress, ...props }: TouchProps): React.ReactNode {
  const latest = React.useRef(onPress);
  React.useLayoutEffect(() => void (latest.current = props.disabled ? undefined : onPress));
  const press = (event: GestureResponderEvent): void => {
    // Typed text is entered first. Then the screen has to be drawn, or the press would still use the old text.
    const isEntered = enterTyped();
    if (isRefused()) return;
    if (isEntered) setTimeout(() => latest.current?.(event));
    else onPress?.(event);
  };
  const { flexDirection, backgroundColor } = StyleSheet.flatten(style) ?? {};
  const middle = flexDirection?.startsWith('row') ? styles.row : styles.column;
  return (
    <Pressable
      {...props}
      onPress={onPress && press}
      style={({ pressed }) => [styles.touch, middle, style, pressed && (pressedStyle || { backgroundColor: darker(backgroundColor) })]}
    />
  );
}

const styles = StyleSheet.create({
  touch: { minWidth: 44, minHeight: 44 },
  row: { alignItems: 'center' },
  column: { justifyContent: 'center' },
});
