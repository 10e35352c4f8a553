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
  /** The row may be changed: it is drawn as one to press. */
  edit?: boolean;
  /** "orderName": the number of a document. */
  type?: string;
  align?: 'left' | 'center' | 'right';
  color?: string;
  height?: number;
  style?: StyleProp<ViewStyle>;
}

const show = (value: React.ReactNode): React.ReactNode => (value === undefined || value === null || value === '' ? '--' : value);

export function KtTextItem({ index, ...row }: TextRow & { index?: number }): React.ReactNode {
  const { label, value, render, renderRightComponent, onPress, edit, type, align = 'right', color: tint, height, style } = row;
  const textStyle = [
    styles.value,
    type === 'orderName' && styles.document,
    edit && styles.editable,
    { textAlign: align },
    tint ? { color: tint } : null,
  ];
  const content = (
    <>
      {Boolean(label) && <Text style={styles.label}>{label}</Text>}
      {render ? (
        <View style={styles.drawn}>{render()}</View>
      ) : (
        <Text selectable={!onPress} style={textStyle}>
          {show(value)}
        </Text>
      )}
      {renderRightComponent?.()}
      {edit && <Icon name="edit" style={styles.icon} />}
    </>
  );
  const rowStyle = [styles.row, index !== 0 && styles.border, height ? { minHeight: height } : null, style];
  if (!onPress) return <View style={rowStyle}>{content}</View>;
  return (
    <Touch accessibilityRole="button" onPress={onPress} style={rowStyle}>
      {content}
    </Touch>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16, paddingVertical: 8 },
  border: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  label: { fontSize: 14, lineHeight: 20, color: role.quiet, marginRight: 16, maxWidth: '45%' },
  value: { flex: 1, fontSize: 14, lineHeight: 20, color: role.ink },
  drawn: { flex: 1, alignItems: 'flex-end' },
  document: { fontWeight: '600', color: role.action },
  editable: { color: role.action },
  icon: { fontSize: 16, color: role.action, marginLeft: 6 },
});
