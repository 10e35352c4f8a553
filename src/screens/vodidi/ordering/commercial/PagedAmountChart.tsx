import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { AmountChart } from './AmountChart';
import { numberList } from './amounts';

const amounts = numberList.slice(0, 2);

/** Orders against shipments, in units of ten thousand yuan. */
export const PagedAmountChart = ({ ref }: { ref?: React.Ref<AmountChart> }): React.ReactNode => (
  <AmountChart
    ref={ref}
    amounts={amounts}
    margin={7}
    height={220}
    yAxisName="金额（万元）"
    toValue={(money) => unit.math.round(unit.math.divide(money, 10000), 2)}
    renderHeader={() => (
      <View style={styles.header}>
        <Text style={styles.title}>订单/发货分析</Text>
        {amounts.map(({ label, color: tint }) => (
          <View key={label} style={styles.legend}>
            <View style={[styles.dot, { backgroundColor: tint }]} />
            <Text style={styles.label}>{label}</Text>
          </View>
        ))}
      </View>
    )}
  />
);

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  title: { flex: 1, fontSize: 16, fontWeight: '600', color: role.ink },
  legend: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  label: { fontSize: 12, color: role.quiet },
});
