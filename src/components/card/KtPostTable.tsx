import React from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { role } from '../theme';
import { KtTable, type TableColumn } from './KtTable';

interface Props<Row> {
  columns: TableColumn<Row>[];
  data?: readonly Row[];
  style?: StyleProp<ViewStyle>;
}

/** The lighter table, for rows that hold inputs. */
export const KtPostTable = <Row = any,>({ style, ...props }: Props<Row>): React.ReactNode => (
  <KtTable {...props} headStyle={styles.head} style={[styles.table, style]} />
);

const styles = StyleSheet.create({ table: { borderRadius: 8, overflow: 'hidden' }, head: { backgroundColor: role.chosen } });
