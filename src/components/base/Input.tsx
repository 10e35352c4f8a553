import React from 'react';
import { PixelRatio, Platform, StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { role } from '../theme';

export interface InputProps extends TextInputProps {
  disabled?: boolean;
  /** For quantities: the field is a box that is large enough to press. */
  isBoxed?: boolean;
  ref?: React.Ref<TextInput>;
}

/** The size of a field that shows its whole number: a cut one reads as another. Long numbers are smaller, since tables are narrow. */
function figureSize(text = ''): { fontSize: number; width: number } {
  const fontSize = text.length > 7 ? 14 : 16;
  return { fontSize, width: 10 + Math.ceil(text.length * fontSize * 0.7 * PixelRatio.getFontScale()) };
}

/** Characters that nobody sees. Phones put some around the numbers that are copied from their contacts. */
const unseen = /[\u200b\u202a-\u202e\u2060\u2066-\u2069\ufeff]/g;

/** What a person sees of a text that may have been copied. A number has no blanks, and that of a mobile phone needs no country. */
export function textSeen(text: string, keyboardType?: TextInputProps['keyboardType']): string {
  const seen = text.replace(unseen, '');
  if (!/number|numeric|pad/.test(keyboardType ?? '')) return seen;
  const number = seen.replace(/\s/g, '');
  // An account that begins with 86 is typed digit by digit, and looks like a telephone number on the way.
  return keyboardType === 'number-pad' ? number : number.replace(/^\+?86(?=1\d{10}$)/, '');
}

/** Makes a field as high as its text in browsers. Phones do so by themselves. */
const growing = Platform.OS === 'web' && ({ fieldSizing: 'content' } as object);

export const Input = ({ disabled, editable = !disabled, isBoxed, style, onChangeText, ...props }: InputProps): React.ReactNode => (
  <TextInput
    placeholderTextColor={role.quiet}
    underlineColorAndroid="transparent"
    {...props}
    onChangeText={(text) => onChangeText?.(textSeen(text, props.keyboardType))}
    editable={editable}
    style={[
      styles.input,
      props.multiline && growing,
      isBoxed && [styles.boxed, figureSize(props.value)],
      !editable && styles.disabled,
      style,
    ]}
  />
);

const styles = StyleSheet.create({
  // Without `minWidth`, a browser gives the field a fixed width, which pushes out the elements beside it.
  input: { minWidth: 0, fontSize: 16, color: role.ink, padding: 0, minHeight: 30, outlineWidth: 0, outlineStyle: 'solid' },
  boxed: {
    minWidth: 80,
    maxWidth: '100%',
    height: 44,
    borderRadius: 6,
    borderWidth: 1,
    borderColor: role.edge,
    fontWeight: '600',
    textAlign: 'center',
  },
  disabled: { color: role.quiet },
});
