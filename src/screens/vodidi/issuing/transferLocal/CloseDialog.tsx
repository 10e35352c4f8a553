import React from 'react';
import type { LocalTransferItem } from '@/api/records/issuing/localTransfers';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import type { TableColumn } from '@/components/card/KtTable';
import { KtDialog } from '@/components/form/KtDialog';
import type { Asked } from '@/documents/ask';
import { shownQuantity } from '@/vocabulary/quantities';

const columns: TableColumn<LocalTransferItem>[] = [
  {
    name: '商品信息',
    align: 'left',
    render: ({ row }) => [row.productName, row.diameterRangeStr, row.lengthRangeStr, row.unitName].filter(Boolean).join(' '),
  },
  { name: '计划量', width: 70, render: ({ row }) => shownQuantity(row.planQuantity) },
  { name: '已移库量', width: 76, render: ({ row }) => shownQuantity(row.transferQuantity) },
];

/** Shows what was moved for a plan before it is closed. */
export const CloseDialog = ({ items, onSubmit, close }: Asked<void> & { items: LocalTransferItem[] }): React.ReactNode => (
  <KtDialog title="结案" holds={false} onSubmit={() => onSubmit()} close={close}>
    <KtPolicyTable columns={columns} data={items} />
  </KtDialog>
);
