import React from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { Icon } from '../base/Icon';
import { isTyping } from '@/platform/keyboard';
import { role } from '../theme';

interface Props {
  /** False while the screen lies behind another one. */
  isActive: boolean;
  /** Takes the focus even from another field: its text is being sent, but the press that sends has left the focus there. */
  isSole?: boolean;
  /** What the field asks for, while codes don't mean the usual. */
  placeholder?: string;
  onRead: (code: string) => void;
}

/** After this time, in milliseconds, the field checks again whether the focus is free. */
const patience = 300;

/** What the active fields do to get the focus. Once one of them goes, the one below takes it at once: the next code may come already. */
const waiting = new Set<() => void>();

/**
 * Takes the codes of a terminal's own reader, which types them and ends with Enter. So it has the focus whenever no other field
 * needs it, without a keyboard on the screen.
 */
export function CodeField({ isActive, isSole = false, placeholder = '请扫描条码', onRead }: Props): React.ReactNode {
  const field = React.useRef<TextInput>(null);
  const [code, setCode] = React.useState('');
  React.useEffect(() => {
    if (!isActive) return undefined;
    const takeFocus = (): void => {
      if (!isTyping()) field.current?.focus();
    };
    // Only once: a login may open above this field.
    if (isSole) field.current?.focus();
    else takeFocus();
    waiting.add(takeFocus);
    const timer = setInterval(takeFocus, patience);
    return () => {
      clearInterval(timer);
      waiting.delete(takeFocus);
      [...waiting].at(-1)?.();
    };
  }, [isActive, isSole]);
  const submit = (text: string): void => {
    setCode('');
    const read = text.trim();
    if (read) onRead(read);
  };
  return (
    <View style={styles.row}>
      <Icon name="scan" style={styles.icon} />
      <TextInput
        ref={field}
        accessibilityLabel="条码"
        placeholder={placeholder}
        placeholderTextColor={role.quiet}
        showSoftInputOnFocus={false}
        inputMode="none"
        autoCapitalize="none"
        autoCorrect={false}
        submitBehavior="submit"
        // Browsers only know this older name of `submitBehavior`. Without the focus, the next code would lose its first letters.
        blurOnSubmit={false}
        value={code}
        onChangeText={setCode}
        onSubmitEditing={({ nativeEvent }) => submit(nativeEvent.text)}
        style={styles.field}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginHorizontal: 12,
    marginVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: role.chosen,
  },
  icon: { fontSize: 20, color: role.action },
  field: { flex: 1, minHeight: 44, fontSize: 16, color: role.ink, outlineWidth: 0, outlineStyle: 'solid' },
});
