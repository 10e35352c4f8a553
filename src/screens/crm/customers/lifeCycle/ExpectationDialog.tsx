import React from 'react';
import type { TableColumn } from '@/components/card/KtTable';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import type { Asked } from '@/documents/ask';
import { addExpectation, type ExpectationLine, expectationKinds, type ExpectationValues } from './definitions';

interface Props extends Asked<ExpectationLine[]> {
  title: string;
  /** The earlier expectations. */
  given?: ExpectationLine[];
}

const columns: TableColumn<ExpectationLine>[] = [
  { name: '期望类型', key: 'expectationType' },
  { name: '客户期望', key: 'expectationInfo' },
];

/** Asks what a customer expects: a text for each kind of expectation. */
export const ExpectationDialog = ({ title, given, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<object, ExpectationLine, ExpectationValues>
    title={title}
    head={() => []}
    fields={() => [
      { type: 'picker', title: '期望类型', name: 'type', required: true, attr: { items: expectationKinds } },
      { type: 'input', title: '客户期望', name: 'expect', required: true, attr: { numberOfLines: 2, maxLen: 100 } },
    ]}
    add={addExpectation}
    given={{ head: {}, lines: given }}
    renderLines={(lines, remove) => <LinesTable title="以下为添加的期望信息" columns={columns} lines={lines} onRemove={remove} />}
    refusal="请先添加信息"
    onSubmit={({ lines }) => onSubmit(lines)}
    close={close}
  />
);
