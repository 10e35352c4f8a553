import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Drawing } from '@/api/records/les/drawings';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtTable } from '@/components/card/KtTable';
import { KtDialog } from '@/components/form/KtDialog';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { listRow, role } from '@/components/theme';
import { isSame } from '@/core/trees';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';

interface Props extends Asked<Drawing[]> {
  title: string;
  drawings: Drawing[];
  /** Whether some drawings can be ticked. Otherwise, the question is about all of them. */
  picks?: boolean;
  /** Reads them again: colleagues may have returned some. */
  readAgain?: () => Promise<Drawing[]>;
}

interface RowProps {
  label: string;
  /** The texts of the row's two columns. */
  texts: readonly [string | number, string];
  isHeading?: boolean;
  isChosen: boolean;
  onPress: () => void;
}

/** A row that can be ticked. A press anywhere on it works. */
const TickedRow = ({ label, texts: [place, name], isHeading, isChosen, onPress }: RowProps): React.ReactNode => (
  <Touch
    accessibilityRole="checkbox"
    aria-checked={isChosen}
    accessibilityLabel={label}
    onPress={onPress}
    style={[styles.row, isHeading && styles.head]}
  >
    <Tick isChosen={isChosen} />
    <Text style={[styles.place, isHeading && styles.heading]}>{place}</Text>
    <Text style={[styles.name, isHeading && styles.heading]}>{name}</Text>
  </Touch>
);

/** Shows the drawings of a plan, and returns the ticked ones. */
export function DrawingsDialog({ title, drawings: given, picks, readAgain, onSubmit, close }: Props): React.ReactNode {
  const [drawings, setDrawings] = React.useState(given);
  const [ticked, tick] = React.useState<Drawing[]>([]);
  const update = (left: Drawing[]): void => {
    setDrawings(left);
    tick(left.filter(({ id }) => ticked.some((drawing) => isSame(drawing.id, id))));
  };
  const isAll = drawings.length > 0 && ticked.length === drawings.length;
  const drawRow = (drawing: Drawing, index: number): React.ReactNode => {
    const isChosen = ticked.includes(drawing);
    const press = (): void => tick(drawings.filter((each) => (each === drawing ? !isChosen : ticked.includes(each))));
    const { drawingName } = drawing;
    return (
      <TickedRow
        key={index}
        label={`选择${drawingName ?? ''}`}
        texts={[index + 1, drawingName || '-']}
        isChosen={isChosen}
        onPress={press}
      />
    );
  };
  return (
    <KtDialog title={title} holds={ticked.length > 0} onSubmit={() => onSubmit(ticked)} close={close}>
      {readAgain && <ReadLeft read={readAgain} onRead={update} />}
      <View style={styles.table}>
        {picks ? (
          <>
            <TickedRow
              isHeading
              label="全选"
              texts={['序号', '文件图纸名称']}
              isChosen={isAll}
              onPress={() => tick(isAll ? [] : drawings)}
            />
            {drawings.map(drawRow)}
          </>
        ) : (
          <KtTable<Drawing>
            columns={[
              { name: '序号', width: 64, render: ({ index }) => index + 1 },
              { name: '文件图纸名称', align: 'left', render: ({ row }) => row.drawingName || '-' },
            ]}
            data={drawings}
          />
        )}
        {!drawings.length && <KtListEmptyView desc="没有文件图纸" />}
      </View>
    </KtDialog>
  );
}

const styles = StyleSheet.create({
  table: { marginTop: 8 },
  row: { ...listRow, minHeight: 44, paddingVertical: 8 },
  head: { backgroundColor: role.page },
  heading: { fontWeight: '600', color: role.quiet },
  place: { width: 40, fontSize: 14, lineHeight: 20, color: role.ink },
  name: { flex: 1, fontSize: 14, lineHeight: 20, color: role.ink },
});
