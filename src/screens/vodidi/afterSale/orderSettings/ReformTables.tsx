import React from 'react';
import type { ReformedProduct } from '@/api/records/afterSale/reformSettings';
import type { TableColumn } from '@/components/card/KtTable';
import { LinesTable } from '@/components/form/LinesTable';
import { getDistinctProductName } from '@/core/productTexts';
import type { Reform } from './reformProducts';

interface Props {
  reform: Reform;
  /** Removes a line. Undefined if none can be removed. */
  onRemove?: (list: keyof Reform, index: number) => void;
}

const name: TableColumn<ReformedProduct> = { name: '产品名称', render: ({ row }) => getDistinctProductName(row) || '-' };
const days: TableColumn<ReformedProduct> = { name: '入库时间', width: 80, render: ({ row }) => `${row.warehouseTime ?? '-'}天` };

/** The products, and those into which they can be made. */
export const ReformTables = ({ reform, onRemove }: Props): React.ReactNode => (
  <>
    <LinesTable title="产品信息" columns={[name]} lines={reform.products} onRemove={onRemove && ((index) => onRemove('products', index))} />
    <LinesTable
      title="可改制产品信息"
      columns={[name, days]}
      lines={reform.reformed}
      onRemove={onRemove && ((index) => onRemove('reformed', index))}
    />
  </>
);
