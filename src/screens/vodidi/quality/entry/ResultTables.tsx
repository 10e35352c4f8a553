import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { TestedItem } from '@/api/records/quality/inspectionItems';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import type { TableColumn } from '@/components/card/KtTable';
import { KtTextList } from '@/components/card/KtTextList';
import { role } from '@/components/theme';
import { judgedText } from '@/vocabulary/standards';
import { arranged, type ItemTables } from './standardItems';

/** All readings of one item. */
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
  // "600±0.8mm" has to fit beside four other columns.
  column('指标', ({ target }) => target, 1, true),
  column('检验结果', ({ readings, isBad }) => judgedText(readings.join('、'), isBad, '\n')),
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

/** A table of results, which may have hundreds of rows. It is only drawn again if its own rows have changed. */
const Results = React.memo(function Results({ title, rows, columns: shown }: ResultsProps): React.ReactNode {
  if (!rows.length) return null;
  return (
    <KtTextList title={title}>
      <KtPolicyTable columns={shown} data={rows} />
    </KtTextList>
  );
});

/** The results in two tables. Empty tables aren't shown. First articles have only one reading, and so no average. */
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

/** The results of a document, in the order of its standard. */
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
