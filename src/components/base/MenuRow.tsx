import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { color, role } from '../theme';
import { Icon } from './Icon';
import { Touch } from './Touch';

/** The height of the header. Menus open below it. */
export const headerHeight = 48;

/** An entry of a menu below the header. */
export interface MenuEntry {
  name: string;
  icon?: string;
  /** Marks the current entry. */
  color?: string;
  onPress?: () => void;
}

interface Props {
  entry: MenuEntry;
  /** Light text, for a dark menu. */
  isLight?: boolean;
  /** Closes the menu. */
  onClose: () => void;
}

export function MenuRow({ entry, isLight = false, onClose }: Props): React.ReactNode {
  const tint = entry.color ?? (isLight ? color.white : role.ink);
  // The menu closes first, since the entry may open the next layer.
  const press = (): void => {
    onClose();
    entry.onPress?.();
  };
  return (
    <Touch accessibilityRole="menuitem" onPress={press} style={[styles.row, isLight && styles.dark]}>
      {entry.icon && <Icon name={entry.icon} style={[styles.icon, { color: tint }]} />}
      <Text style={[styles.name, { color: tint }]}>{entry.name}</Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  dark: { borderColor: role.noticeLine },
  icon: { fontSize: 18 },
  name: { flex: 1, fontSize: 16, lineHeight: 21 },
});
