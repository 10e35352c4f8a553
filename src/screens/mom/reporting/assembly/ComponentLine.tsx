import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';

type Quantity = number | string;

interface Props {
  index: number;
  name?: string;
  /** The quantity that is in the product now. */
  done?: Quantity;
  planned?: Quantity;
}

/** A component of a product, with its quantities. */
export const ComponentLine = ({ index, name, done, planned }: Props): React.ReactNode => (
  <View style={styles.row}>
    <Text style={[styles.place, styles.text]}>{unit.serialNumber(index + 1)}</Text>
    <Text style={[styles.name, styles.text]}>{name || '-'}</Text>
    <Text style={[styles.count, styles.text]}>
      {done ?? 0}/{planned ?? 0}
    </Text>
  </View>
);

export const ComponentsHead = (): React.ReactNode => (
  <View style={[styles.row, styles.head]}>
    <Text style={[styles.place, styles.heading]}>序号</Text>
    <Text style={[styles.name, styles.heading]}>装配信息</Text>
    <Text style={[styles.count, styles.heading]}>作业量</Text>
  </View>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 8,
    backgroundColor: role.surface,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  head: { backgroundColor: role.page },
  place: { width: 40 },
  name: { flex: 1 },
  count: { width: 96, textAlign: 'right', fontWeight: '600' },
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  heading: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.quiet },
});
