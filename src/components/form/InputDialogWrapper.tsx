import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Toast } from '@/core/overlay/Toast';
import { Button } from '../base/Button';
import { Input } from '../base/Input';
import { Touch } from '../base/Touch';
import { useIsWaiting } from '../overlay/ToastLoading';
import { role } from '../theme';

interface Props {
  title?: string;
  placeholder?: string;
  defaultValue?: string;
  btnText?: string;
  btnBgColor?: string;
  maxLen?: number;
  onSubmit?: (text: string) => void;
  /** Called after a tap beside the sheet. */
  onClose?: () => void;
}

/** A sheet with one input. The caller closes it, so that a refused text can be corrected. */
export function InputDialogWrapper(props: Props): React.ReactNode {
  const { title, placeholder, defaultValue = '', btnText = '确定', btnBgColor = role.action, maxLen, onSubmit, onClose } = props;
  const [text, setText] = React.useState(defaultValue);
  const insets = useSafeAreaInsets();
  const isWaiting = useIsWaiting();
  // Not the field's `maxLength`: phones count the letters that are typed for a Chinese character.
  const submit = (): void => {
    if (maxLen && text.length > maxLen) Toast.show(`不能超过${maxLen}个字`);
    else onSubmit?.(text);
  };
  return (
    <View style={styles.page}>
      <Touch accessibilityLabel="关闭" style={styles.shade} onPress={onClose} />
      <View style={[styles.sheet, { paddingBottom: 16 + insets.bottom }]}>
        {Boolean(title) && <Text style={styles.title}>{title}</Text>}
        <Input
          accessibilityLabel={title || placeholder}
          autoFocus
          value={text}
          onChangeText={setText}
          placeholder={placeholder}
          style={styles.input}
        />
        <Button title={btnText} color={btnBgColor} isSending={isWaiting} onPress={submit} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  shade: { flex: 1, backgroundColor: role.shade },
  sheet: { backgroundColor: role.surface, padding: 16, gap: 14 },
  title: { fontSize: 16, fontWeight: '600', color: role.ink },
  input: { height: 46, paddingHorizontal: 12, borderRadius: 8, backgroundColor: role.page },
});
