import React from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { KtTable, type TableColumn } from './KtTable';

interface Props<Row> {
  columns: TableColumn<Row>[];
  data?: readonly Row[];
  style?: StyleProp<ViewStyle>;
}

/** The short table of entry dialogs, tips and details. */
export const KtPolicyTable = <Row = any,>(props: Props<Row>): React.ReactNode => <KtTable {...props} showBorder />;
