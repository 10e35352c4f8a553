import React from 'react';
import type { ReformLine, ReformMaterial } from '@/api/records/production/reforms';
import type { TableColumn } from '@/components/card/KtTable';
import { LinesTable } from '@/components/form/LinesTable';
import { shownQuantity } from '@/vocabulary/quantities';

interface Props<Line> {
  lines: Line[];
  /** Removes a line. Undefined if none can be removed. */
  onRemove?: (index: number) => void;
}

const product: TableColumn<ReformMaterial> = { name: '产品名称', align: 'left', render: ({ row }) => row.productName || '-' };
const amountColumn = (name: string): TableColumn<ReformMaterial> => ({
  name,
  width: 88,
  render: ({ row }) => shownQuantity(row.quantity, row.unitName),
});

/** Products that are reformed. */
export const AgedTable = ({ lines, onRemove }: Props<ReformLine>): React.ReactNode => (
  <LinesTable
    title="可改制产品"
    columns={[product, { name: '超期天数', width: 72, render: ({ row }) => `${row.warehouseTime ?? '-'}天` }, amountColumn('改制量')]}
    lines={lines}
    onRemove={onRemove}
  />
);

/** Further materials for the new product. */
export const MaterialTable = ({ lines, onRemove }: Props<ReformMaterial>): React.ReactNode => (
  <LinesTable title="原材料" columns={[product, amountColumn('用量')]} lines={lines} onRemove={onRemove} />
);
