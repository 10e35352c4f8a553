import React from 'react';
import {
  type GestureResponderEvent,
  // oxlint-disable-next-line no-restricted-imports -- everything else uses what stands here.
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
  /** What a press changes, where a darker ground would not do. */
  pressedStyle?: StyleProp<ViewStyle>;
  ref?: React.Ref<View>;
}

/**
 * Whatever can be pressed. It is itself as large as a finger needs, however small the drawing in it: browsers ignore
 * `hitSlop`, and phones cut it off at the parent's edge.
 */
export function Touch({ style, pressedStyle, onPress, ...props }: TouchProps): React.ReactNode {
  const latest = React.useRef(onPress);
  React.useLayoutEffect(() => void (latest.current = props.disabled ? undefined : onPress));
  const press = (event: GestureResponderEvent): void => {
    // What was typed is entered first. The screen has then to be drawn, or it would answer with what it knew before.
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
