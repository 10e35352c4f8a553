import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { RenderTextTips } from '@/components/extras/RenderTextTips';
import { role } from '@/components/theme';

interface Props {
  data: { left?: string; right?: string };
  /** Who stands behind the right side; without them it is absent. */
  list?: { staffName?: string | null }[];
}

/** The title line of an order in a list. Its right side opens a bubble with the names of the staff in charge. */
export function OrderListItemTitle({ data: { left, right }, list = [] }: Props): React.ReactNode {
  const names = list.map(({ staffName }) => ({ text: staffName ?? '' }));
  return (
    <View style={styles.row}>
      <Text numberOfLines={1} style={styles.left}>
        {left}
      </Text>
      {names.length > 0 && <View style={styles.right}>{RenderTextTips(right, names, { placement: 'bottom-end' })}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
  left: { flex: 1, fontSize: 16, fontWeight: '600', color: role.ink },
  right: { maxWidth: '45%' },
});
