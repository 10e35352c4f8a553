import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtDetailHeader } from '@/components/card/KtDetailHeader';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import { RenderTextTips } from '@/components/extras/RenderTextTips';
import { role } from '@/components/theme';
import { toRow } from '@/documents/facts';
import { type BodyProps, operationsOf, type Owner } from '@/documents/kind';

export type Quantity = number | string;
/** A fact in the tip that a press opens. */
export type TipFact = [label: string, value?: Quantity];

/** The table with the lines of a plan or of delivery work, as a tab shows it. */
export interface LineTable<Doc, Line> {
  lines: (doc: Doc) => Line[] | undefined;
  /** The title of the column with the names. */
  noun?: string;
  name: (line: Line) => string | undefined;
  /** Shows whole names, which need no tip. */
  isWhole?: boolean;
  /** The title of the column with the numbers. */
  title: string;
  number: (line: Line) => Quantity | undefined;
  /** The unit after the number. */
  unitOf?: (line: Line) => string | undefined;
  /** The facts that a press on the number shows. */
  tip?: (line: Line, doc: Doc) => TipFact[];
}

/** A quantity that the server has left out is 0. */
export const orNone = (quantity?: Quantity): Quantity => quantity ?? 0;

/** The head of a card: a place, a product or a person, with a number below. */
export const headed = (title: string | undefined, noun: string, number: string | undefined): Owner => ({
  person: { staffName: title || '-', departmentName: `${noun}:${number || '-'}` },
});

interface BoxProps {
  /** The place of the line. Undefined for the box in the heading. */
  place?: number;
  text: string;
  isChosen: boolean;
  onPress: (place?: number) => void;
}

/** A box with its text. A press on the text also works. */
const Box = React.memo(function Box({ place, text, isChosen, onPress }: BoxProps): React.ReactNode {
  const isHeading = place === undefined;
  return (
    <Touch
      accessibilityRole="checkbox"
      aria-checked={isChosen}
      accessibilityLabel={isHeading ? '全选' : `选择${text}`}
      onPress={() => onPress(place)}
      style={styles.box}
    >
      <Tick isChosen={isChosen} />
      <Text style={[styles.name, isHeading && styles.heading]}>{text}</Text>
    </Touch>
  );
});

interface CellProps {
  table: LineTable<any, any>;
  line: object;
  doc: object;
}

const NameCell = React.memo(function NameCell({ table, line }: CellProps): React.ReactNode {
  const text = table.name(line) || '-';
  if (table.isWhole) return <Text style={styles.name}>{text}</Text>;
  const cut = (): React.ReactNode => (
    <Text numberOfLines={1} style={styles.name}>
      {text}
    </Text>
  );
  return RenderTextTips(text, [{ text }], { renderTextComponent: cut });
});

const NumberCell = React.memo(function NumberCell({ table: { number, unitOf, tip }, line, doc }: CellProps): React.ReactNode {
  const value = String(number(line) ?? (tip ? 0 : '-'));
  const unitName = unitOf?.(line);
  const figure = (
    <View style={styles.figure}>
      <Text style={styles.number}>{value}</Text>
      {Boolean(unitName) && <Text style={styles.unit}>{unitName}</Text>}
    </View>
  );
  if (!tip) return figure;
  const facts = tip(line, doc).map(([label, fact]) => ({ label, value: fact }));
  const marked = (): React.ReactNode => (
    <View style={styles.tip}>
      {figure}
      <Icon name="triangle" style={styles.triangle} />
    </View>
  );
  return RenderTextTips(value, facts, { placement: 'bottom-end', renderTextComponent: marked });
});

/**
 * Details with a table of lines: a name, and a number that shows more when it is pressed. With `picksLines`, the lines have boxes. As
 * there may be hundreds of lines, a tick only draws its own line again.
 */
export const linesBody = <Doc extends object, Line extends object>(table: LineTable<Doc, Line>): React.ComponentType<BodyProps<Doc>> =>
  function LinesBody({ doc, tab, page, ticks, onTick }) {
    const { noun = '物料信息', title } = table;
    const lines = table.lines(doc) ?? [];
    const owner = tab.owner?.(doc);
    const hasBoxes = Boolean(tab.picksLines) && operationsOf(tab, doc).length > 0;
    const isAll = lines.length > 0 && lines.every((_line, index) => ticks[index]);
    const toggle = (place?: number): void =>
      onTick(lines.map((_line, index) => (place === undefined ? !isAll : Boolean(ticks[index]) !== (index === place))));
    const latest = React.useRef(toggle);
    React.useLayoutEffect(() => void (latest.current = toggle));
    const press = React.useCallback((place?: number) => latest.current(place), []);
    const columns: TableColumn<Line>[] = [
      {
        name: noun,
        align: 'left',
        render: ({ row, index }) =>
          hasBoxes ? (
            <Box place={index} text={table.name(row) || '-'} isChosen={Boolean(ticks[index])} onPress={press} />
          ) : (
            <NameCell table={table} line={row} doc={doc} />
          ),
        ...(hasBoxes && { renderHeader: () => <Box text={noun} isChosen={isAll} onPress={press} /> }),
      },
      { name: title, width: 124, align: 'right', render: ({ row }) => <NumberCell table={table} line={row} doc={doc} /> },
    ];
    return (
      <>
        {owner && 'person' in owner && (
          <KtDetailHeader type="user" staff={{ user: owner.person }} textList={tab.headFacts?.(doc, page).map(toRow)} />
        )}
        <KtTable columns={columns} data={lines} headStyle={styles.row} bodyStyle={styles.row} />
      </>
    );
  };

const styles = StyleSheet.create({
  row: { paddingHorizontal: 6 },
  box: { flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: 8 },
  name: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: role.ink },
  heading: { fontWeight: '600', color: role.quiet },
  number: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
  figure: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'flex-end', gap: 2 },
  unit: { fontSize: 12, lineHeight: 18, color: role.quiet },
  tip: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 4 },
  triangle: { fontSize: 10, color: role.quiet },
});
