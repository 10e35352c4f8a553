import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button, type ButtonProps } from '@/components/base/Button';
import { Touch } from '@/components/base/Touch';
import { role } from '@/components/theme';

interface BarButton extends ButtonProps {
  borderColor?: string;
  /** Only its text or children, without a button's look. */
  ghost?: boolean;
}

interface Props {
  leftList?: BarButton[];
  rightList?: BarButton[];
}

function GhostButton({ title, children, disabled, onPress }: BarButton): React.ReactNode {
  return (
    <Touch
      accessibilityRole="button"
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      style={[styles.ghost, disabled && styles.disabled]}
    >
      {children ?? <Text style={styles.ghostText}>{title}</Text>}
    </Touch>
  );
}

/** How many buttons stand side by side on a narrow phone. */
const roomyCount = 3;

const renderButton = ({ borderColor, ghost, ...button }: BarButton, index: number): React.ReactNode =>
  ghost ? (
    <GhostButton key={index} {...button} />
  ) : (
    <Button
      key={index}
      font={13}
      {...button}
      color={button.type === 'white' ? role.quiet : button.color}
      style={[borderColor ? { borderColor } : null, button.style]}
    />
  );

/** The bar below a scanning job: the buttons that end the job at the left, those that move it on at the right. */
export function StorageKtDetailButton({ leftList = [], rightList = [] }: Props): React.ReactNode {
  const insets = useSafeAreaInsets();
  const isTight = leftList.length + rightList.length > roomyCount;
  const draw = (button: BarButton, index: number): React.ReactNode => renderButton({ isTight, ...button }, index);
  return (
    <View style={[styles.bar, { paddingBottom: 8 + insets.bottom }]}>
      {leftList.length > 0 && <View style={styles.group}>{leftList.map(draw)}</View>}
      {rightList.length > 0 && <View style={[styles.group, styles.right]}>{rightList.map(draw)}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingTop: 8,
    paddingHorizontal: 12,
    backgroundColor: role.surface,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: role.line,
  },
  group: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  right: { flex: 1, justifyContent: 'flex-end' },
  ghost: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 8 },
  ghostText: { fontSize: 14, color: role.ink },
  disabled: { opacity: 0.4 },
});
