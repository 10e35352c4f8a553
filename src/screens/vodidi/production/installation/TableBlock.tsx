import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import { KtTextList } from '@/components/card/KtTextList';
import { role } from '@/components/theme';

interface Props<Row> {
  title: string;
  columns: TableColumn<Row>[];
  rows?: Row[];
}

/** A table of a detail under its title. */
export const TableBlock = <Row,>({ title, columns, rows }: Props<Row>): React.ReactNode => (
  <KtTextList title={title}>
    <KtTable columns={columns} data={rows ?? []} />
    {!rows?.length && <Text style={styles.none}>暂无数据</Text>}
  </KtTextList>
);

const styles = StyleSheet.create({ none: { paddingVertical: 12, fontSize: 14, textAlign: 'center', color: role.quiet } });
