import React from 'react';
import type { TableColumn } from '@/components/card/KtTable';
import { LinesTable } from '@/components/form/LinesTable';
import { enteredName } from '@/stock/productLabel';
import { shownQuantity } from '@/vocabulary/quantities';
import type { AgedLine, MaterialLine } from './planLines';

interface Props<Line> {
  lines: Line[];
  /** Removes a line. Undefined if none can be removed. */
  onRemove?: (index: number) => void;
}

const product: TableColumn<MaterialLine> = { name: '产品名称', align: 'left', render: ({ row }) => enteredName(row) || '-' };
const amountColumn = (name: string): TableColumn<MaterialLine> => ({
  name,
  width: 88,
  render: ({ row }) => shownQuantity(row.quantity, row.unitName),
});

/** Products that are reformed. */
export const AgedTable = ({ lines, onRemove }: Props<AgedLine>): React.ReactNode => (
  <LinesTable
    title="可改制产品"
    columns={[product, { name: '超期天数', width: 72, render: ({ row }) => `${row.warehouseTime ?? '-'}天` }, amountColumn('改制量')]}
    lines={lines}
    onRemove={onRemove}
  />
);

/** Further materials for the new product. */
export const MaterialTable = ({ lines, onRemove }: Props<MaterialLine>): React.ReactNode => (
  <LinesTable title="原材料" columns={[product, amountColumn('用量')]} lines={lines} onRemove={onRemove} />
);
