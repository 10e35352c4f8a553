import React from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import type { ProductNeed, ProjectCustomer } from '@/api/saleProjects';
import { DeleteIcon } from '@/components/base/DeleteIcon';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import type { TableColumn } from '@/components/card/KtTable';
import { role } from '@/components/theme';
import { getProductLabel } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { quantityText, roleName } from './poolProject';

const margin = 20;

const TwoLines = ({ first, second }: { first?: string | null; second?: string | null }): React.ReactNode => (
  <View>
    <Text style={styles.first}>{first}</Text>
    <Text style={styles.second}>{second}</Text>
  </View>
);

export const customerColumns: TableColumn<ProjectCustomer>[] = [
  { name: '客户名称/客户角色', render: ({ row }) => <TwoLines first={row.customerName} second={roleName(row.customerRole)} /> },
  {
    name: '联系信息/角色',
    render: ({ row }) => <TwoLines first={unit.getFormatShowName([row.liaisonMan, row.phone])} second={row.role} />,
  },
];

export const needColumns: TableColumn<ProductNeed>[] = [
  {
    name: '商品名称',
    render: ({ row }) => <TwoLines first={row.productName} second={getProductLabel({ ...row, unitName: '', baseUnitName: '' })} />,
  },
  { name: '需求数量', render: ({ row }) => quantityText(row.quantity, row.unitName ?? row.baseUnitName) },
];

interface Props<Line> {
  columns: TableColumn<Line>[];
  lines: Line[];
  /** Lines can be taken off again. */
  onRemove?: (index: number) => void;
}

/** What was entered line by line. */
export function LinesTable<Line>({ columns, lines, onRemove }: Props<Line>): React.ReactNode {
  const width = useWindowDimensions().width - 2 * margin;
  if (!lines.length) return null;
  const [first, second] = columns;
  const remove = ({ index }: { index: number }): React.ReactNode => (
    <DeleteIcon name={`第${index + 1}行`} onPress={() => onRemove?.(index)} style={styles.bin} />
  );
  const shown = onRemove
    ? [
        { ...first, width: 0.4 * width },
        { ...second, width: 0.45 * width },
        { width: 0.15 * width, render: remove },
      ]
    : columns;
  return <KtPolicyTable columns={shown} data={lines} style={styles.table} />;
}

const styles = StyleSheet.create({
  table: { marginHorizontal: margin, marginVertical: 8 },
  first: { fontSize: 14, lineHeight: 20, color: role.ink, textAlign: 'center' },
  second: { fontSize: 12, lineHeight: 18, color: role.quiet, textAlign: 'center' },
  bin: { alignItems: 'center', justifyContent: 'center' },
});
