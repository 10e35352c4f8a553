import React from 'react';
import { KtDataList, type KtDataListProps } from './KtDataList';
import type { ListLoader } from './ListLoader';

interface Props<Row> {
  list: ListLoader<Row>;
  renderItem: KtDataListProps<Row>['renderItem'];
}

/** A small list of business records, with their number above it. */
export const BusinessRecordList = <Row,>({ list, renderItem }: Props<Row>): React.ReactNode => (
  <KtDataList
    {...list.paging}
    data={list.rows}
    headerTotal={list.isCounted ? `共有${list.rows.length}条业务信息` : ''}
    onRefresh={() => void list.refresh()}
    renderItem={renderItem}
  />
);
