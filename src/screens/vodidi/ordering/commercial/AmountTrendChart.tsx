import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { AmountChart } from './AmountChart';
import { numberList, sumOf } from './amounts';

/** What was ordered, shipped and paid, in sum and day by day. */
export const AmountTrendChart = ({ ref }: { ref?: React.Ref<AmountChart> }): React.ReactNode => (
  <AmountChart
    ref={ref}
    amounts={numberList}
    margin={10}
    height={146}
    renderHeader={(rows) => (
      <>
        <Text style={[styles.label, styles.days]}>
          {rows?.length ? [rows[0], rows.at(-1)].map((row) => unit.formatDate(row?.orderDate, 'MM-DD')).join('~') : ''}
        </Text>
        <View style={styles.totals}>
          {numberList.map((amount) => (
            <View key={amount.field} style={styles.total}>
              <Text style={styles.label}>{amount.label}</Text>
              <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.value, { color: amount.color }]}>
                {rows ? unit.currency(sumOf(rows, amount), { prefix: '', format: true }) : '--'}
              </Text>
              <Text style={styles.label}>{amount.unit}</Text>
            </View>
          ))}
        </View>
      </>
    )}
  />
);

const styles = StyleSheet.create({
  days: { minHeight: 18, marginTop: 8, textAlign: 'center' },
  totals: { flexDirection: 'row', paddingVertical: 8 },
  total: { flex: 1, alignItems: 'center' },
  label: { fontSize: 12, lineHeight: 18, color: role.quiet },
  // Three sums of millions must fit side by side on a small phone.
  value: { fontSize: 16, lineHeight: 24, fontWeight: '600' },
});
