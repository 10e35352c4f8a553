import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TextButton } from '../base/TextButton';
import { KtPolicyTable } from '../card/KtPolicyTable';
import type { TableColumn } from '../card/KtTable';
import { role } from '../theme';

interface Props<Row> {
  title: string;
  columns: TableColumn<Row>[];
  rows: Row[];
  onRemove: (row: Row) => void;
}

/** What has been added in a dialog, each with a way to take it off again. */
export const EntryTable = <Row,>({ title, columns, rows, onRemove }: Props<Row>): React.ReactNode =>
  rows.length > 0 && (
    <View style={styles.table}>
      <Text style={styles.title}>{title}</Text>
      <KtPolicyTable
        columns={[
          ...columns,
          {
            name: '操作',
            width: 64,
            render: ({ row }) => <TextButton title="删除" onPress={() => onRemove(row)} style={styles.delete} />,
          },
        ]}
        data={rows}
      />
    </View>
  );

const styles = StyleSheet.create({
  table: { marginTop: 8 },
  title: { paddingHorizontal: 12, paddingVertical: 8, fontSize: 14, fontWeight: '600', color: role.ink, backgroundColor: role.surface },
  delete: { fontSize: 14, color: role.danger },
});
