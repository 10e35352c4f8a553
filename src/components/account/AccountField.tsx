import React from 'react';
import { StyleSheet, Text, View, type TextInputProps } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Input } from '@/components/base/Input';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { Touch } from '../base/Touch';

interface Props extends Pick<TextInputProps, 'keyboardType' | 'onSubmitEditing' | 'returnKeyType' | 'autoComplete'> {
  icon?: string;
  /** Replaces the icon. */
  label?: string;
  placeholder: string;
  value: string;
  /** Gets the text without blanks at its ends; a password as it was typed. */
  onChange: (text: string) => void;
  isPassword?: boolean;
  /** The password was typed by somebody who may not be there any more: it can be used, emptied and typed over, but not read. */
  isRemembered?: boolean;
  right?: React.ReactNode;
}

/** Stands for a remembered password, which is never put into the field: no key, cut or undo can bring any of it to light. */
const dots = { placeholder: '••••••••', placeholderTextColor: role.ink, value: '' };

/** A row of a sign-in form: an icon or a label, the input, and a button or another control. */
export function AccountField(props: Props): React.ReactNode {
  const { icon, label, placeholder, value, onChange, isPassword = false, isRemembered = false, right, ...input } = props;
  const [isMasked, setMasked] = React.useState(isPassword);
  const [typed, setTyped] = React.useState(value);
  const type = (text: string): void => {
    setTyped(text);
    onChange(isPassword ? text : unit.trim(text));
  };
  const control =
    isPassword && !isRemembered ? (
      <FieldButton icon={isMasked ? 'uneye' : 'eye'} label={isMasked ? '显示密码' : '隐藏密码'} onPress={() => setMasked(!isMasked)} />
    ) : (
      value !== '' && <FieldButton icon="close" label={`清空${placeholder}`} onPress={() => onChange('')} />
    );
  return (
    <View style={styles.row}>
      {icon && <Icon name={icon} style={styles.icon} />}
      {label && <Text style={styles.label}>{label}</Text>}
      <Input
        accessibilityLabel={placeholder}
        placeholder={placeholder}
        // A blank at the end of the text stays in the field, since another word may follow.
        value={unit.trim(typed) === value ? typed : value}
        autoCapitalize="none"
        autoCorrect={false}
        secureTextEntry={isMasked}
        onChangeText={type}
        onKeyPress={({ nativeEvent }) => isRemembered && nativeEvent.key === 'Backspace' && onChange('')}
        style={styles.input}
        {...input}
        {...(isRemembered && dots)}
      />
      {control}
      {right}
    </View>
  );
}

const FieldButton = ({ icon, label, onPress }: { icon: string; label: string; onPress: () => void }): React.ReactNode => (
  <Touch accessibilityRole="button" accessibilityLabel={label} onPress={onPress} style={styles.button}>
    <Icon name={icon} style={styles.buttonIcon} />
  </Touch>
);

const styles = StyleSheet.create({
  row: { minHeight: 54, flexDirection: 'row', alignItems: 'center', gap: 8, borderBottomWidth: 1, borderColor: role.line },
  icon: { fontSize: 20, color: role.quiet },
  label: { width: 72, fontSize: 16, color: role.ink },
  input: { flex: 1, height: 48 },
  button: { alignItems: 'center' },
  buttonIcon: { fontSize: 18, color: role.quiet },
});
