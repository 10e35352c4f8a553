import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { Icon } from '../base/Icon';
import { Touch } from '../base/Touch';
import { role } from '../theme';
import { catchSecondTap } from '@/core/overlay/OverlayHost';

interface Props {
  onPress?: () => void;
  color?: string;
}

/** The bar that adds a row to a dialog's table. */
export function KtAddBtn({ onPress, color = role.action }: Props): React.ReactNode {
  const press = (): void => {
    onPress?.();
    // The form is empty now: a second tap would only show an error.
    catchSecondTap(Date.now());
  };
  return (
    <Touch accessibilityRole="button" accessibilityLabel="添加" onPress={press} style={styles.bar}>
      <Icon name="add" style={{ fontSize: 18, color }} />
      <Text style={[styles.text, { color }]}>添加</Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  bar: { height: 45, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', backgroundColor: role.surface },
  text: { marginLeft: 5, fontSize: 18 },
});
