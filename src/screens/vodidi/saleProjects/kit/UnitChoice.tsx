import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { showPicker } from '@/components/picker/showPicker';
import { role } from '@/components/theme';

interface Props {
  units: string[];
  /** Empty until a product is chosen. */
  unitName: string;
  onChoose: (unitName: string) => void;
}

/** The unit behind a quantity. A press chooses another one. */
export function UnitChoice({ units, unitName, onChoose }: Props): React.ReactNode {
  const choose = (): void =>
    showPicker({
      items: units.map((name) => ({ label: name, value: name })),
      value: unitName || units[0],
      placeholder: '单位',
      onSubmit: ({ value }) => value && onChoose(value),
    });
  return (
    <Touch accessibilityRole="button" accessibilityLabel={`单位 ${unitName}`} disabled={!units.length} onPress={choose} style={styles.unit}>
      <Text style={styles.text}>| {unitName || '单位'}</Text>
      <Icon name="back" style={styles.icon} />
    </Touch>
  );
}

const styles = StyleSheet.create({
  unit: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { fontSize: 14, color: role.ink },
  icon: { fontSize: 16, color: role.quiet, transform: [{ rotate: '180deg' }] },
});
