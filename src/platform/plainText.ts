import React from 'react';
import { Platform, type TextProps } from 'react-native';

/**
 * Phones of one brand cut texts off in their own font, unless each text's style begins with an empty font family. A text's own font family
 * still applies.
 */
export function applyPlainFont(brand: string): void {
  if (Platform.OS !== 'android' || brand.toUpperCase() !== 'XIAOMI') return;
  const toolkit = require('react-native') as { Text: React.ComponentType<TextProps> };
  const { Text } = toolkit;
  const PlainText = (props: TextProps): React.ReactNode =>
    React.createElement(Text, { ...props, style: [{ fontFamily: '' }, props.style] });
  Object.defineProperty(toolkit, 'Text', { configurable: true, enumerable: true, get: () => PlainText });
}
