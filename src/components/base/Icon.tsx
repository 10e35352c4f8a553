import React from 'react';
import { StyleSheet, Text, type StyleProp, type TextStyle, View } from 'react-native';
import codes from '@/assets/icons.json';
import { color } from '../theme';

export type IconName = keyof typeof codes;

/** The codes of each icon set's characters, by name. Both sets share one table, so a name means the same in either. */
export const iconMap: Record<string, Record<string, string>> = { vodidi: codes, yavel: codes };

export const fontFamily: Record<string, string> = { vodidi: 'icons', yavel: 'icons' };

/** The icon for an unknown name. */
const fallback: IconName = 'logo-kolta';

export interface IconProps {
  /** The code editor offers the known names. Menu tables and the server may use any text. */
  name?: IconName | (string & {});
  type?: string;
  radix?: number;
  style?: StyleProp<TextStyle>;
  allowFontScaling?: boolean;
}

/** A pictogram. Screen readers skip it: the control around it says what it does. */
export function Icon({ name = '', type = 'vodidi', radix = 16, style, allowFontScaling = true }: IconProps): React.ReactNode {
  const names = iconMap[type] ?? {};
  const code = names[name] ?? names[fallback];
  if (!code) return <View aria-hidden style={styles.missing} />;
  const { fontSize = 14 } = StyleSheet.flatten(style) ?? {};
  return (
    // A line as high as the glyph: with the font's own line height the labels below are clipped.
    <Text
      aria-hidden
      allowFontScaling={allowFontScaling}
      style={[{ fontFamily: fontFamily[type], lineHeight: fontSize }, styles.glyph, style]}
    >
      {String.fromCodePoint(parseInt(code, radix))}
    </Text>
  );
}

const styles = StyleSheet.create({
  glyph: { includeFontPadding: false },
  missing: { width: 18, height: 18, backgroundColor: color.gray3 },
});
