import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { role } from '@/components/theme';
import { ReadLeft } from '@/documents/changes';
import { figuresOf } from './figures';

const quantitiesOf = (row: LineProcedureRow): string =>
  figuresOf(row)
    .map(([title, value]) => `${title}：${value}`)
    .join('，');

interface Props {
  row: LineProcedureRow;
  readRow?: () => Promise<LineProcedureRow>;
  /** What is said of the row, if not what waits and what is made. */
  say?: (row: LineProcedureRow) => string;
}

/** Says in a report's form how far the work is by now. The form covers the list, and a colleague may have reported the same goods. */
export function RowNow({ row: atFirst, readRow, say = quantitiesOf }: Props): React.ReactNode {
  const [row, setRow] = React.useState(atFirst);
  React.useEffect(() => {
    readRow?.().then(setRow, () => {});
  }, []); // oxlint-disable-line react/exhaustive-deps -- as the form opens.
  return (
    <>
      <Text style={styles.text}>{say(row)}</Text>
      {readRow && <ReadLeft read={readRow} onRead={setRow} />}
    </>
  );
}

const styles = StyleSheet.create({ text: { padding: 12, fontSize: 14, color: role.quiet } });
