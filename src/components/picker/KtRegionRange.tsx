import React from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import type { Choice, FieldSettings } from '../form/formField';
import { Layer } from '@/core/overlay/Layer';
import { color } from '../theme';
import { CityList } from './CityList';

interface Props {
  title?: string;
  attr?: FieldSettings;
  value?: Choice;
  onChange: (path: Choice[]) => void;
  onClose?: () => void;
}

/** A region of any size, in a form's row. */
export function KtRegionRange({ title, attr = {}, value, onChange, onClose }: Props): React.ReactNode {
  const open = (): void => {
    const layer = Layer.show(() => (
      <CityList
        title={title}
        showAll={attr.showAll}
        changeOnSelect
        value={value?.value}
        onChange={onChange}
        onClose={() => {
          layer.close();
          onClose?.();
        }}
      />
    ));
  };
  return (
    <Pressable accessibilityRole="button" accessibilityLabel={title} disabled={attr.disabled} onPress={open} style={styles.field}>
      <Text style={[styles.text, !value?.label && styles.empty]}>{value?.label || attr.placeholder || '请选择'}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  field: { flex: 1, minHeight: 44, justifyContent: 'center' },
  text: { fontSize: 15, lineHeight: 21, textAlign: 'right', color: color.black2 },
  empty: { color: color.placeholderTextColor },
});
