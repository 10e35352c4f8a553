import React from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { textOn, tint } from '../theme';
import { KtImage, type PictureSource } from './KtImage';

interface Props {
  /** Address or stored path of the picture. */
  url?: string;
  /** The name. Two of its characters replace a missing picture. */
  title?: string;
  width?: number;
  height?: number;
  /** Default: round. */
  radius?: number;
  /** Shown when there is no `url`: an address or a packaged picture. */
  defaultAvatar?: string | PictureSource;
  /** Has no effect: an avatar takes no presses. */
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

const colors = ['#289fff', '#00bdab', '#f2a73b', '#da7a3b', '#f2637b', '#975fe4', '#4dcb73'];

/** The same name has the same colour on every screen. */
const colorOf = (name: string): string => {
  const sum = Array.from(name).reduce((total, character) => total + character.charCodeAt(0), 0);
  return colors[sum % colors.length]!;
};

const longestPerson = 4;

/** Two characters of a name: the last ones of a person's Chinese name, the first ones of a company's, since all companies end alike. */
export function initials(name: string): string {
  const chinese = name.replace(/[^\u4e00-\u9fff]/g, '');
  if (!chinese) return name.slice(0, 2).toUpperCase();
  return chinese.length > longestPerson ? chinese.slice(0, 2) : chinese.slice(-2);
}

/** The picture of a person or company, or its name in a coloured circle. */
export function UserAvatar(props: Props): React.ReactNode {
  const { url, width = 40, height = width, radius = width / 2, defaultAvatar, style } = props;
  const title = props.title ?? '';
  const picture = url || defaultAvatar;
  const given = StyleSheet.flatten(style)?.backgroundColor;
  const ground = typeof given === 'string' ? given : tint(colorOf(title));
  return (
    <KtImage
      source={typeof picture === 'string' ? { uri: picture } : picture}
      accessibilityLabel={title}
      style={[{ width, height, borderRadius: radius }, style as StyleProp<ImageStyle>]}
      empty={
        <View style={[styles.letters, { width, height, backgroundColor: ground }]}>
          <Text allowFontScaling={false} style={[styles.text, { fontSize: Math.round(width * 0.36), color: textOn(ground) }]}>
            {initials(title)}
          </Text>
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({ letters: { alignItems: 'center', justifyContent: 'center' }, text: { fontWeight: '600' } });
