import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { Touch } from '../base/Touch';
import { Layer } from '@/core/overlay/Layer';
import type { Choice } from '../picker/choice';
import { CityList } from '../picker/CityList';
import { role } from '../theme';
import type { FieldSettings } from './formField';

interface Props {
  title?: string;
  attr?: FieldSettings;
  disabled?: boolean;
  value?: Choice;
  onChange: (path: Choice[]) => void;
  onClose?: () => void;
}

/** A region of any size, in a form's row. */
export function KtRegionRange({ title, attr = {}, disabled, value, onChange, onClose }: Props): React.ReactNode {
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
    <Touch accessibilityRole="button" accessibilityLabel={title} disabled={disabled} onPress={open} style={styles.field}>
      <Text style={[styles.text, !value?.label && styles.empty]}>{value?.label || attr.placeholder || '请选择'}</Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  /** As high as its row. */
  field: { flex: 1, marginVertical: -8 },
  text: { fontSize: 16, lineHeight: 21, color: role.ink },
  empty: { color: role.quiet },
});
