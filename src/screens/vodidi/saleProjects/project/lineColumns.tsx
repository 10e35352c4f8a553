/*
 * Defines the table columns for a project's customers and for the products it needs. Most cells
 * stack two values through TwoLines, the main one above a smaller and quieter one.
 */
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ProductNeed, ProjectCustomer } from '@/api/records/saleProjects/saleProjects';
import type { TableColumn } from '@/components/card/KtTable';
import { role } from '@/components/theme';
import { getDistinctProductName, getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { quantityText, roleName } from './poolProject';

/**
 * A missing value leaves its Text empty; the element itself is still rendered.
 */
const TwoLines = ({ first, second }: { first?: string; second?: string }): React.ReactNode => (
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
    // The product name is blanked in the copied row, so the second line is made from the other
    // fields and the name stands only in the first.
    render: ({ row }) => <TwoLines first={row.productName} second={getDistinctProductName({ ...row, productName: '' })} />,
  },
  { name: '需求数量', render: ({ row }) => quantityText(row.quantity, getUnitName(row)) },
];

/**
 * TwoLines reads these styles when a cell is rendered, after the module has run, so they may be
 * defined below it.
 */
const styles = StyleSheet.create({
  first: { fontSize: 14, lineHeight: 20, color: role.ink, textAlign: 'center' },
  second: { fontSize: 12, lineHeight: 18, color: role.quiet, textAlign: 'center' },
});
