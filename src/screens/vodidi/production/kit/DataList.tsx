import React from 'react';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import { KtTextList } from '@/components/card/KtTextList';

interface Props<Row> {
  title?: string;
  columns: TableColumn<Row>[];
  list: readonly Row[];
}

/** Rows of a record under their headings, in a block with a title. */
export const DataList = <Row,>({ title, columns, list }: Props<Row>): React.ReactNode => (
  <KtTextList title={title}>
    <KtTable columns={columns} data={list} />
  </KtTextList>
);
