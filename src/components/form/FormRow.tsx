import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { Icon } from '../base/Icon';
import { Input } from '../base/Input';
import { Touch } from '../base/Touch';
import { type Choice, type FormEntry, type FormField, isDisabled, settingsOf } from './formField';
import { role } from '../theme';

export interface FormRowProps {
  field: FormField;
  entry: FormEntry;
  labelWidth: number;
  /** The icon at the right of a row that opens a picker. */
  icon?: string;
  style?: StyleProp<ViewStyle>;
  /** Opens the row's picker. */
  onOpen: (field: FormField) => void;
  /** The text changed; `done` once the user has left the row. */
  onText: (field: FormField, text: string, done: boolean) => void;
  /** A control that takes the value's place. */
  children?: React.ReactNode;
}

const draw = (drawing: unknown): React.ReactNode => {
  const result = typeof drawing === 'function' ? drawing() : drawing;
  return typeof result === 'string' || typeof result === 'number' ? <Text style={styles.suffix}>{result}</Text> : result;
};

const LINE_HEIGHT = 30;

/** One row of a form: what it is about, its value or editor, and a unit or an icon. */
export function FormRow({ field, entry, labelWidth, icon = 'back', style, onOpen, onText, children }: FormRowProps): React.ReactNode {
  const settings = settingsOf(field);
  const { numberOfLines = 1, prefix, suffix } = settings;
  const disabled = isDisabled(field);
  const title = (
    <>
      {field.required && <Text style={styles.required}>*</Text>}
      <Text style={[styles.title, { width: labelWidth }]} numberOfLines={2}>
        {field.title}
      </Text>
    </>
  );
  const right = suffix !== undefined ? draw(suffix) : null;

  if (field.type === 'input') {
    return (
      <View style={[styles.row, numberOfLines > 1 && styles.tall, style]}>
        {field.LeftComponent?.() ?? title}
        {draw(prefix)}
        <TextField field={field} entry={entry as Choice} disabled={disabled} onText={onText} />
        {right}
      </View>
    );
  }
  if (children) {
    return (
      <View style={[styles.row, styles.tall, style]}>
        {field.LeftComponent?.() ?? title}
        <View style={styles.control}>{children}</View>
      </View>
    );
  }

  const opens = field.type !== 'text';
  // The starting value of a row that is chosen from is a code.
  const shown = (entry as Choice | undefined)?.label || (opens ? '' : String(field.value ?? ''));
  const content = (
    <>
      {field.LeftComponent?.() ?? title}
      <Text
        style={[styles.value, !shown && styles.placeholder, disabled && styles.disabled]}
        numberOfLines={numberOfLines > 1 ? numberOfLines : 3}
      >
        {shown || (opens ? settings.placeholder || '请选择' : settings.placeholder)}
      </Text>
      {right ?? (opens && <Icon name={icon} style={[styles.icon, icon === 'back' && styles.forward]} />)}
    </>
  );
  if (!opens) return <View style={[styles.row, style]}>{content}</View>;
  return (
    <Touch
      accessibilityRole="button"
      accessibilityLabel={`${field.title ?? ''} ${shown || '请选择'}`}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={() => onOpen(field)}
      style={[styles.row, style]}
    >
      {content}
    </Touch>
  );
}

interface TextFieldProps extends Pick<FormRowProps, 'field' | 'onText'> {
  entry?: Choice;
  disabled: boolean;
}

function TextField({ field, entry, disabled, onText }: TextFieldProps): React.ReactNode {
  const { placeholder, numberOfLines = 1, maxLen, keyboardType, type, readOnly, editable } = settingsOf(field);
  const text = String(entry?.value ?? field.value ?? '');
  const isNumeric = type === 'number' || keyboardType === 'numeric';
  return (
    <View style={styles.textField}>
      <Input
        accessibilityLabel={field.title}
        value={text}
        placeholder={placeholder ?? `请填写${field.title ?? ''}`}
        keyboardType={isNumeric ? 'decimal-pad' : keyboardType}
        multiline={numberOfLines > 1}
        numberOfLines={numberOfLines}
        disabled={disabled || readOnly || editable === false}
        onChangeText={(changed) => onText(field, changed, false)}
        onBlur={() => onText(field, text, true)}
        style={[{ minHeight: LINE_HEIGHT * numberOfLines }, numberOfLines > 1 ? styles.multiline : styles.line]}
      />
      {numberOfLines > 1 && maxLen && (
        <Text style={[styles.counter, text.length > maxLen && styles.tooLong]}>
          {text.length}/{maxLen}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 50,
    paddingHorizontal: 16,
    paddingVertical: 10,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: role.surface,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  tall: { alignItems: 'flex-start' },
  title: { fontSize: 16, lineHeight: 22, color: role.ink, marginRight: 12, marginTop: 4 },
  required: { position: 'absolute', left: 7, top: 15, fontSize: 16, color: role.danger },
  value: { flex: 1, fontSize: 16, lineHeight: 22, color: role.ink, textAlign: 'right' },
  placeholder: { color: role.quiet },
  disabled: { color: role.quiet },
  suffix: { fontSize: 16, color: role.quiet, marginLeft: 8, marginTop: 4 },
  icon: { fontSize: 16, color: role.edge, marginLeft: 8 },
  forward: { transform: [{ rotate: '180deg' }] },
  control: { flex: 1 },
  textField: { flex: 1 },
  line: { textAlign: 'right', fontSize: 16 },
  multiline: { textAlignVertical: 'top', fontSize: 16, lineHeight: 22, paddingTop: 4 },
  counter: { fontSize: 12, color: role.quiet, textAlign: 'right' },
  tooLong: { color: role.danger },
});
