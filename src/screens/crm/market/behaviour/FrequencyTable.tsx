import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { FrequencyShare } from '@/api/records/crm/behaviour';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { CardProps, HeadProps } from '@/documents/kind';

const Cells = ({ texts, isHead }: { texts: string[]; isHead?: boolean }): React.ReactNode => (
  <View style={[styles.row, isHead && styles.head]}>
    {texts.map((text, index) => (
      <Text key={index} style={[styles.cell, index === 0 ? styles.number : styles.value, isHead && styles.heading]}>
        {text}
      </Text>
    ))}
  </View>
);

/** The titles of the columns. Hidden while the table is empty. */
export const FrequencyHead = ({ page }: HeadProps): React.ReactNode =>
  page.listed?.rows.length ? <Cells isHead texts={['序号', '月采购频率', '客户数量']} /> : null;

/** A row of the table: how many customers order that often in a month. */
export const FrequencyRow = ({ doc, page }: CardProps<FrequencyShare>): React.ReactNode => (
  <Cells
    texts={[
      unit.serialNumber((page.listed?.rows.indexOf(doc) ?? 0) + 1, { bits: 2 }),
      `${unit.currency(doc.avgOrderBuyRate, { prefix: '' })}次/月`,
      String(doc.customerNumber ?? 0),
    ]}
  />
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: 12,
    backgroundColor: role.surface,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  head: { backgroundColor: role.page },
  cell: { fontSize: 16, lineHeight: 22, color: role.ink, textAlign: 'center' },
  number: { width: 56 },
  value: { flex: 1 },
  heading: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.quiet },
});
