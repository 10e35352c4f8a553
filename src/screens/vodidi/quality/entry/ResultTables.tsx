import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { TestedItem } from '@/api/records/quality/inspectionItems';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import type { TableColumn } from '@/components/card/KtTable';
import { KtTextList } from '@/components/card/KtTextList';
import { role } from '@/components/theme';
import { arranged, type ItemTables } from './standardItems';

/** All that was read of one item. */
export interface ResultRow {
  number: string;
  project: string;
  target: string;
  readings: string[];
  average?: number | string;
  isBad?: boolean;
}

const column = (name: string, text: (row: ResultRow) => React.ReactNode, width?: number, isSmall = false): TableColumn<ResultRow> => ({
  name,
  width,
  render: ({ row }) => <Text style={[styles.text, isSmall && styles.small, row.isBad && styles.bad]}>{text(row)}</Text>,
});

const facts = [
  column('序号', ({ number }) => number, 40),
  column('检验项目', ({ project }) => project, 0.8),
  // "600±0.8mm" has to fit beside four others.
  column('指标', ({ target }) => target, 1, true),
  column('检验结果', ({ readings }) => readings.join('、')),
];

const columns: ItemTables<TableColumn<ResultRow>> = {
  measured: [...facts, column('平均值', ({ average }) => average, 68, true)],
  chosen: facts,
};

interface ResultsProps {
  title: string;
  rows: ResultRow[];
  columns: TableColumn<ResultRow>[];
}

/** There may be hundreds of rows. A change in one table leaves the other as it was drawn. */
const Results = React.memo(function Results({ title, rows, columns: shown }: ResultsProps): React.ReactNode {
  if (!rows.length) return null;
  return (
    <KtTextList title={title}>
      <KtPolicyTable columns={shown} data={rows} />
    </KtTextList>
  );
});

/** What was found; nothing until there is something. First articles are read once and have no averages. */
export const ResultTables = ({
  measured,
  chosen,
  hasAverage = true,
}: ItemTables<ResultRow> & { hasAverage?: boolean }): React.ReactNode => (
  <>
    <Results title="定量检验结果" rows={measured} columns={hasAverage ? columns.measured : facts} />
    <Results title="定性检验结果" rows={chosen} columns={columns.chosen} />
  </>
);

/** The results that a document holds, in the order of its standard. */
export function TestedItems({ items, hasAverage }: { items?: TestedItem[]; hasAverage?: boolean }): React.ReactNode {
  const { measured, chosen } = arranged(items ?? []);
  const show = ({ item, ...names }: (typeof measured)[number]): ResultRow => ({
    ...names,
    readings: (item.purchaseTestedItemBOList ?? []).map(({ result }) => result ?? ''),
    average: item.avgResult,
    isBad: Boolean(item.colour),
  });
  return <ResultTables measured={measured.map(show)} chosen={chosen.map(show)} hasAverage={hasAverage} />;
}

const styles = StyleSheet.create({
  text: { fontSize: 14, lineHeight: 18, color: role.ink, textAlign: 'center' },
  small: { fontSize: 12 },
  bad: { color: role.danger },
});
