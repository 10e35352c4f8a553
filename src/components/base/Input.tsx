import React from 'react';
import { PixelRatio, Platform, StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { role } from '../theme';

export interface InputProps extends TextInputProps {
  disabled?: boolean;
  /** A quantity among other things: it stands in a box that is large enough to hit. */
  isBoxed?: boolean;
  ref?: React.Ref<TextInput>;
}

/** Room for a whole figure: cut off at its end, it reads as another one. Columns of tables are narrow, so long ones are smaller. */
function figureSize(text = ''): { fontSize: number; width: number } {
  const fontSize = text.length > 7 ? 14 : 16;
  return { fontSize, width: 10 + Math.ceil(text.length * fontSize * 0.7 * PixelRatio.getFontScale()) };
}

/** Phones make a field as high as its text, browsers only when told so. */
const growing = Platform.OS === 'web' && ({ fieldSizing: 'content' } as object);

export const Input = ({ disabled, editable = !disabled, isBoxed, style, ...props }: InputProps): React.ReactNode => (
  <TextInput
    placeholderTextColor={role.quiet}
    underlineColorAndroid="transparent"
    {...props}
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
  // Without it a browser gives the field a width of its own, and pushes out what stands beside it.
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
