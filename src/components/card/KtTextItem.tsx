import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { Icon } from '../base/Icon';
import { Touch } from '../base/Touch';
import { role } from '../theme';

/** A labelled line of a detail. */
export interface TextRow {
  label?: string;
  value?: React.ReactNode;
  /** Draws a control at the row's right. */
  renderRightComponent?: () => React.ReactNode;
  /** Draws the value. */
  render?: () => React.ReactNode;
  onPress?: () => void;
  /** The row can be changed, and has an icon for that. */
  edit?: boolean;
  /** "orderName": the number of a document. */
  type?: string;
  align?: 'left' | 'center' | 'right';
  color?: string;
  height?: number;
  style?: StyleProp<ViewStyle>;
}

const show = (value: React.ReactNode): React.ReactNode => (value === undefined || value === null || value === '' ? '--' : value);

/** Width of the column of labels, so that the eye runs straight down the values: six characters, or the longest label. */
const columnWidth = (rows: TextRow[]): number => Math.min(140, Math.max(84, ...rows.map(({ label }) => 14 * (label ?? '').length)));

export function KtTextItem({ labelWidth, ...row }: TextRow & { labelWidth?: number }): React.ReactNode {
  const { label, value, render, renderRightComponent, onPress, edit, type, align, color: tint, height, style } = row;
  const textStyle = [
    styles.value,
    type === 'orderName' && styles.document,
    edit && styles.editable,
    align && { textAlign: align },
    tint ? { color: tint } : null,
  ];
  const content = (
    <>
      <View style={[styles.texts, render && styles.middle]}>
        {Boolean(label) && <Text style={[styles.label, { width: labelWidth ?? columnWidth([row]) }]}>{label}</Text>}
        {render ? (
          <View style={styles.drawn}>{render()}</View>
        ) : (
          <Text selectable={!onPress} style={textStyle}>
            {show(value)}
          </Text>
        )}
      </View>
      {renderRightComponent?.()}
      {edit && <Icon name="edit" style={styles.icon} />}
    </>
  );
  const rowStyle = [styles.row, height ? { minHeight: height } : null, style];
  if (!onPress) return <View style={rowStyle}>{content}</View>;
  return (
    <Touch accessibilityRole="button" onPress={onPress} style={rowStyle}>
      {content}
    </Touch>
  );
}

/** Labelled lines, one below the other, with their values in one column. */
export const KtTextItems = ({ rows }: { rows: TextRow[] }): React.ReactNode =>
  rows.length > 0 && (
    <View style={styles.list}>
      {rows.map((row, index) => (
        <KtTextItem key={index} labelWidth={columnWidth(rows)} {...row} />
      ))}
    </View>
  );

const styles = StyleSheet.create({
  list: { paddingVertical: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, paddingVertical: 6 },
  texts: { flex: 1, flexDirection: 'row', gap: 12 },
  middle: { alignItems: 'center' },
  label: { fontSize: 14, lineHeight: 20, color: role.quiet },
  value: { flex: 1, fontSize: 14, lineHeight: 20, color: role.ink },
  drawn: { flex: 1, alignItems: 'flex-start' },
  document: { fontWeight: '600' },
  editable: { color: role.action },
  icon: { fontSize: 16, color: role.action },
});
