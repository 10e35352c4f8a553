import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { color as themeColor, role } from '../theme';
import { Icon } from './Icon';
import { TopMenuLayer } from './TopMenuLayer';
import { Touch } from './Touch';

interface Entry {
  name?: string;
  title?: string;
  label?: string;
  value?: any;
}

interface Props<Item extends Entry> {
  list: readonly Item[];
  /** Place of the chosen entry. */
  index?: number;
  onPress: (item: Item, place: number) => void;
  /** Answers false to refuse an entry. */
  validator?: (item: Item) => boolean;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

const nameOf = ({ name, title, label }: Entry): string => name ?? title ?? label ?? '';

const menuWidth = 180;

/** The category that a screen shows, in its header; a press offers the others. */
export function KtHeaderMenu<Item extends Entry>(props: Props<Item>): React.ReactNode {
  const { list, index = 0, onPress, validator, color = themeColor.white, style } = props;
  const anchor = React.useRef<View>(null);
  const current = list[index] ?? list[0];
  if (!current) return null;
  const entries = list.map((item, place) => ({
    name: nameOf(item),
    color: item === current ? role.action : undefined,
    onPress: () => validator?.(item) !== false && onPress(item, place),
  }));
  const open = (): void =>
    // Not `measureInWindow`: Android's window begins below the status bar, the menu's layer at the screen's edge.
    anchor.current?.measure((_x, _y, width, height, x, y) => {
      const middle = x + width / 2;
      TopMenuLayer.show(entries, { top: y + height, right: middle + menuWidth / 2, width: menuWidth, triangleOffset: menuWidth / 2 - 6 });
    });
  return (
    <Touch ref={anchor} accessibilityRole="button" accessibilityHint="切换" onPress={open} style={[styles.menu, style]}>
      <Text numberOfLines={1} style={[styles.name, { color }]}>
        {nameOf(current)}
      </Text>
      <Icon name="triangle" style={[styles.icon, { color }]} />
    </Touch>
  );
}

const styles = StyleSheet.create({
  menu: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 5, minHeight: 44, maxWidth: 180 },
  name: { flexShrink: 1, fontSize: 16, fontWeight: '600' },
  icon: { fontSize: 12 },
});
