import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { Lines } from '../base/Lines';
import { role } from '../theme';

export interface TableCell<Row = any> {
  row: Row;
  index: number;
}

export interface TableColumn<Row = any> {
  /** The heading. Screens may change it between two drawings. */
  name?: string;
  /** The row's field, shown when the column draws nothing itself. */
  key?: keyof Row & string;
  /** In pixels. A number up to 1 is a share of the remaining width. */
  width?: number;
  align?: TextStyle['textAlign'];
  /** Draws a cell; false leaves it empty. */
  render?: (cell: TableCell<Row>) => React.ReactNode;
  renderHeader?: () => React.ReactNode;
}

export interface KtTableProps<Row = any> {
  columns: TableColumn<Row>[];
  data?: readonly Row[];
  /** Lines around the cells. */
  showBorder?: boolean;
  /** A line under the headings. */
  showHeaderBorder?: boolean;
  /** A line under each row. */
  showBorderLine?: boolean;
  headStyle?: StyleProp<ViewStyle>;
  bodyStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  /** Draw headings and whole rows in place of the table. */
  renderTableHeader?: (column: TableColumn<Row>, index: number) => React.ReactNode;
  renderTableBody?: (row: Row, index: number) => React.ReactNode;
}

const draw = (content: React.ReactNode, textStyle: StyleProp<TextStyle>): React.ReactNode =>
  typeof content === 'string' || typeof content === 'number' ? <Text style={textStyle}>{content}</Text> : content;

const cellStyle = ({ width = 1, align }: TableColumn): StyleProp<ViewStyle> => [
  width > 1 ? { width } : { flex: width },
  { alignItems: align === 'left' ? 'flex-start' : align === 'right' ? 'flex-end' : 'center' },
];

/** Rows of records under headings, with cells that may hold controls. */
export function KtTable<Row = any>(props: KtTableProps<Row>): React.ReactNode {
  const { columns, data = [], showBorder, showHeaderBorder = true, showBorderLine = true } = props;
  const { headStyle, bodyStyle, style, renderTableHeader, renderTableBody } = props;
  const border = showBorder && styles.cellBorder;
  // A row's index changes when rows before it are removed.
  const places = new Map(data.map((row, index) => [row, index]));
  const drawRow = (row: Row): React.ReactNode => {
    const index = places.get(row) ?? 0;
    return renderTableBody ? (
      renderTableBody(row, index)
    ) : (
      <View style={[styles.row, showBorderLine && index < data.length - 1 && styles.line, bodyStyle]}>
        {columns.map((column, place) => {
          const field = column.key ? (row?.[column.key] as React.ReactNode) : undefined;
          return (
            <View key={place} style={[styles.cell, cellStyle(column), place > 0 && border]}>
              {draw(column.render ? column.render({ row, index }) : field, [styles.text, { textAlign: column.align ?? 'center' }])}
            </View>
          );
        })}
      </View>
    );
  };
  return (
    <View style={[styles.table, showBorder && styles.border, style]}>
      <View style={[styles.row, styles.head, showHeaderBorder && styles.line, headStyle]}>
        {columns.map((column, index) => (
          <View key={index} style={[styles.cell, cellStyle(column), index > 0 && border]}>
            {renderTableHeader?.(column, index) ?? column.renderHeader?.() ?? <Text style={styles.heading}>{column.name}</Text>}
          </View>
        ))}
      </View>
      <Lines lines={data} draw={drawRow} />
    </View>
  );
}

const styles = StyleSheet.create({
  table: { backgroundColor: role.surface },
  border: { borderWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  row: { flexDirection: 'row', minHeight: 40 },
  head: { backgroundColor: role.page },
  line: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  cell: { paddingHorizontal: 6, paddingVertical: 8, justifyContent: 'center' },
  cellBorder: { borderLeftWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  heading: { fontSize: 14, lineHeight: 18, fontWeight: '600', color: role.quiet, textAlign: 'center' },
  // Without `maxWidth`, browsers let a long number run into the next cell.
  text: { maxWidth: '100%', fontSize: 14, lineHeight: 18, color: role.ink },
});
