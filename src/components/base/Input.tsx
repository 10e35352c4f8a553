import React from 'react';
import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { role } from '../theme';

export interface InputProps extends TextInputProps {
  disabled?: boolean;
  ref?: React.Ref<TextInput>;
}

export const Input = ({ disabled, editable = !disabled, style, ...props }: InputProps): React.ReactNode => (
  <TextInput
    placeholderTextColor={role.quiet}
    underlineColorAndroid="transparent"
    {...props}
    editable={editable}
    style={[styles.input, !editable && styles.disabled, style]}
  />
);

const styles = StyleSheet.create({
  // Without it a browser gives the field a width of its own, and pushes out what stands beside it.
  input: { minWidth: 0, fontSize: 16, color: role.ink, padding: 0, minHeight: 30, outlineWidth: 0, outlineStyle: 'solid' },
  disabled: { color: role.quiet },
});
