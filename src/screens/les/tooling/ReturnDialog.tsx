import React from 'react';
import { StyleSheet } from 'react-native';
import type { ToolingReturnLine } from '@/api/records/les/tooling';
import { KtTable } from '@/components/card/KtTable';
import { KtDialog } from '@/components/form/KtDialog';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import type { Asked } from '@/documents/ask';

interface Props extends Asked<void> {
  lines: ToolingReturnLine[];
}

/** Asks whether all tools are returned, and lists them. */
export const ReturnDialog = ({ lines, onSubmit, close }: Props): React.ReactNode => (
  <KtDialog title="退回呼叫" holds={false} onSubmit={() => onSubmit()} close={close}>
    <KtTable<ToolingReturnLine>
      columns={[
        { name: '工装工具名称', align: 'left', render: ({ row }) => row.frockProductName || '-' },
        {
          name: '退回数量',
          width: 112,
          align: 'right',
          render: ({ row }) => `${row.pendingDeliveryQuantity ?? 0}${row.baseUnitName ?? ''}`,
        },
      ]}
      data={lines}
      headStyle={styles.row}
      bodyStyle={styles.row}
    />
    {!lines.length && <KtListEmptyView desc="没有需要退回的工装工具" />}
  </KtDialog>
);

const styles = StyleSheet.create({ row: { paddingHorizontal: 6 } });
