import React from 'react';
import { StyleSheet, Text, type TextStyle } from 'react-native';
import { Icon } from '../base/Icon';
import { Touch, type TouchProps } from '../base/Touch';
import { role } from '../theme';
import { SoonSign } from './SoonSign';

interface Props extends TouchProps {
  name: string;
  icon?: string;
  /** The width and height of the icon's background. */
  size: number;
  /** The icon's colours, and the corners of its background. */
  look: TextStyle;
  nameStyle?: TextStyle;
  lines?: number;
  /** The entry cannot be used yet. */
  isSoon?: boolean;
  children?: React.ReactNode;
}

/** An entry of a menu: its icon on a background, and its name below. It has few elements, since menus have many entries. */
export const MenuTile = ({ name, icon, size, look, nameStyle, lines = 1, isSoon, style, children, ...touch }: Props): React.ReactNode => (
  <Touch accessibilityRole="button" {...touch} style={[styles.tile, style]}>
    <Icon
      name={icon}
      allowFontScaling={false}
      // A line as high as the background puts the icon in the middle.
      style={[styles.icon, { width: size, height: size, lineHeight: size, fontSize: Math.round(size * 0.55) }, look]}
    />
    {isSoon && <SoonSign style={[styles.sign, { left: size / 2 - 2 }]} />}
    <Text numberOfLines={lines} style={[styles.name, nameStyle, (isSoon || touch.disabled) && styles.waiting]}>
      {name}
    </Text>
    {children}
  </Touch>
);

const styles = StyleSheet.create({
  tile: { alignItems: 'center' },
  icon: { overflow: 'hidden', textAlign: 'center' },
  // The clock lies over the icon's corner and takes no room.
  sign: { position: 'relative', right: 'auto', bottom: 'auto', marginTop: -12, marginBottom: -4 },
  name: { marginTop: 4, fontSize: 12, lineHeight: 16, color: role.ink, textAlign: 'center' },
  waiting: { color: role.quiet },
});
