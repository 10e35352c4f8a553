import React from 'react';
import { PixelRatio, StyleSheet, Text, type TextInput, View } from 'react-native';
import { Icon } from '../base/Icon';
import { Input } from '../base/Input';
import { Touch } from '../base/Touch';
import type { Choice } from '../picker/choice';
import { type FormEntry, type FormField, settingsOf } from './formField';
import { role } from '../theme';

export interface FormRowProps {
  field: FormField;
  entry: FormEntry;
  labelWidth: number;
  /** The icon at the right of a row that opens a picker. */
  icon?: string;
  /** In search sheets, only the field itself answers a press, not its title. */
  isSearch?: boolean;
  /** Opens the row's picker. */
  onOpen: (field: FormField) => void;
  /** The text changed; `done` once the user has left the row. */
  onText: (field: FormField, text: string, done: boolean) => void;
  /** A control that takes the value's place. */
  children?: React.ReactNode;
  ref?: React.Ref<View>;
}

const draw = (drawing: unknown): React.ReactNode => {
  const result = typeof drawing === 'function' ? drawing() : drawing;
  return typeof result === 'string' || typeof result === 'number' ? <Text style={styles.suffix}>{result}</Text> : result;
};

const LINE_HEIGHT = 30;
/** Four characters are a little wider than a dialog's column: titles may reach into the gap beside it. */
const REACH = 12;

/** The width of the scan icon in the column of titles. */
export const SCAN_SIGN = 32;
/** Large texts need a wider column of titles, but the values need room, too. */
const textScale = (): number => Math.min(PixelRatio.getFontScale(), 1.5);

/** One row of a form: title, value or control, and a unit or an icon. A press anywhere on the row counts as one on the field. */
export function FormRow({
  field,
  entry,
  labelWidth,
  icon = 'back',
  isSearch,
  onOpen,
  onText,
  children,
  ref,
}: FormRowProps): React.ReactNode {
  const input = React.useRef<TextInput>(null);
  const { numberOfLines = 1, suffix, placeholder, readOnly, flexDirection } = settingsOf(field);
  const disabled = field.disabled || readOnly === true;
  const row = [styles.row, (numberOfLines > 1 || (Boolean(children) && field.type !== 'range')) && styles.tall, disabled && styles.locked];
  const half = flexDirection !== 'column' && styles.half;
  const name = field.LeftComponent?.() ?? (
    <View
      style={[
        styles.column,
        { width: (labelWidth + REACH - (field.onScan ? SCAN_SIGN : 0)) * textScale() },
        field.onScan ? styles.besideSign : half,
      ]}
    >
      {(field.required || field.isMarked) && <Text style={styles.required}>*</Text>}
      <Text style={styles.title}>{field.title}</Text>
    </View>
  );
  const title = field.onScan ? (
    <Touch
      accessibilityRole="button"
      accessibilityLabel={`扫码填写${field.title ?? ''}`}
      disabled={disabled}
      onPress={field.onScan}
      style={[styles.scanned, half]}
    >
      {name}
      <Icon name="scan" style={[styles.scanIcon, disabled && styles.lockedIcon]} />
    </Touch>
  ) : (
    name
  );
  const right = suffix !== undefined ? draw(suffix) : null;

  if (field.type === 'input') {
    const content = (
      <>
        {title}
        <TextField ref={input} field={field} isSearch={isSearch} entry={entry as Choice} disabled={disabled} onText={onText} />
        {right}
      </>
    );
    return (
      // Screen readers find the input alone.
      <Touch
        ref={ref}
        accessible={false}
        tabIndex={-1}
        disabled={disabled}
        onPress={() => input.current?.focus()}
        style={[row, flexDirection === 'column' && styles.above]}
      >
        {content}
      </Touch>
    );
  }
  if (children) {
    return (
      <View ref={ref} style={row}>
        {title}
        <View style={styles.fill}>{children}</View>
      </View>
    );
  }

  const opens = field.type !== 'text';
  // A component in the title's place may have its own press.
  const isApart = isSearch || Boolean(field.LeftComponent ?? field.onScan);
  // In a row with a picker, `field.value` is a code that nobody should see.
  const shown = (entry as Choice | undefined)?.label || (opens ? '' : String(field.value ?? ''));
  const value = (
    <Text style={[styles.value, styles.fill, (!shown || disabled) && styles.quiet]}>
      {shown || (opens ? placeholder || '请选择' : placeholder)}
    </Text>
  );
  const end =
    right ?? (opens && <Icon name={icon} style={[styles.icon, disabled && styles.lockedIcon, icon === 'back' && styles.forward]} />);
  if (!opens) {
    return (
      <View ref={ref} style={row}>
        {title}
        {value}
        {end}
      </View>
    );
  }
  const press = {
    accessibilityRole: 'button',
    accessibilityLabel: `${field.title ?? ''} ${shown || '请选择'}`,
    accessibilityState: { disabled },
    disabled,
    onPress: () => onOpen(field),
  } as const;
  if (isApart) {
    return (
      <View ref={ref} style={row}>
        {title}
        <Touch {...press} style={styles.field}>
          {value}
          {end}
        </Touch>
      </View>
    );
  }
  return (
    <Touch {...press} ref={ref} style={row}>
      {title}
      {value}
      {end}
    </Touch>
  );
}

interface TextFieldProps extends Pick<FormRowProps, 'field' | 'isSearch' | 'onText'> {
  entry?: Choice;
  disabled: boolean;
  ref: React.Ref<TextInput>;
}

function TextField({ field, isSearch, entry, disabled, onText, ref }: TextFieldProps): React.ReactNode {
  const { placeholder, numberOfLines = 1, maxLen, keyboardType, flexDirection } = settingsOf(field);
  const text = String(entry?.value ?? field.value ?? '');
  const isNumeric = field.number !== undefined;
  const isLong = numberOfLines > 1;
  // A long name wraps while it is typed, but never contains a line break.
  const isName = !isLong && !isNumeric && !keyboardType;
  return (
    <View style={flexDirection !== 'column' && styles.fill}>
      <Input
        ref={ref}
        accessibilityLabel={field.title}
        value={text}
        placeholder={placeholder ?? `请填写${field.title ?? ''}`}
        keyboardType={keyboardType ?? (isNumeric ? 'decimal-pad' : undefined)}
        multiline={isLong || isName}
        submitBehavior={isLong ? undefined : 'blurAndSubmit'}
        // Browsers only know this older name of `submitBehavior`.
        blurOnSubmit={!isLong}
        numberOfLines={numberOfLines}
        disabled={disabled}
        // What is typed takes the place of the last search, and of a proposed number.
        selectTextOnFocus={isSearch || isNumeric}
        onChangeText={(changed) => onText(field, isName ? changed.replace(/\s*[\r\n]+\s*/g, ' ') : changed, false)}
        onBlur={() => onText(field, text, true)}
        style={[{ minHeight: LINE_HEIGHT * numberOfLines }, (isLong || isName) && styles.multiline]}
      />
      {isLong && maxLen && (
        <Text style={[styles.counter, text.length > maxLen && styles.tooLong]}>
          {text.length}/{maxLen}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    paddingHorizontal: 12,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    backgroundColor: role.surface,
    borderBottomWidth: 1,
    borderColor: role.line,
  },
  tall: { alignItems: 'flex-start' },
  above: { flexDirection: 'column', alignItems: 'stretch', gap: 0 },
  // With the usual background, a filled row that is locked would look like an empty one.
  locked: { backgroundColor: role.page },
  column: { marginRight: -REACH },
  /** However long a title is, its field keeps half of the row. */
  half: { maxWidth: '50%' },
  besideSign: { flexShrink: 1 },
  title: { paddingVertical: 5, fontSize: 14, lineHeight: LINE_HEIGHT - 10, color: role.quiet },
  required: { position: 'absolute', left: -8, fontSize: 14, lineHeight: LINE_HEIGHT, color: role.danger },
  /** The scan icon must not make the row higher. */
  scanned: { flexDirection: 'row', marginRight: -REACH, marginVertical: -8 },
  scanIcon: { marginHorizontal: REACH, fontSize: 20, color: role.action },
  value: { paddingVertical: 4, fontSize: 16, lineHeight: 22, color: role.ink },
  quiet: { color: role.quiet },
  fill: { flex: 1 },
  suffix: { fontSize: 14, lineHeight: LINE_HEIGHT, color: role.quiet },
  icon: { fontSize: 16, color: role.quiet },
  lockedIcon: { color: role.edge },
  forward: { transform: [{ rotate: '180deg' }] },
  /** As high as its row. */
  field: { flex: 1, flexDirection: 'row', alignSelf: 'stretch', gap: 16, marginVertical: -8 },
  multiline: { textAlignVertical: 'top', lineHeight: 22, paddingTop: 4 },
  counter: { fontSize: 12, color: role.quiet, textAlign: 'right' },
  tooLong: { color: role.danger },
});
