import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { role } from '@/components/theme';

/** The number of an order, above its lines. */
export const OrderNumber = ({ billNo }: { billNo?: string }): React.ReactNode => <Text style={styles.title}>订单号：{billNo}</Text>;

const styles = StyleSheet.create({
  title: {
    marginTop: 8,
    // The lines have a gap above them already.
    marginBottom: -8,
    paddingVertical: 8,
    paddingHorizontal: 12,
    fontSize: 14,
    lineHeight: 20,
    color: role.ink,
    backgroundColor: role.surface,
  },
});
