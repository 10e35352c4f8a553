import React from 'react';
import { ScrollView, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { TextTips, type TextTipsProps } from '../base/TextTips';

interface TipRow {
  text?: string;
  label?: string;
  value?: React.ReactNode;
  render?: (row: TipRow, index: number) => React.ReactNode;
}

interface Options extends Pick<TextTipsProps, 'placement' | 'pressType' | 'numberOfLines' | 'tipsColor' | 'offset' | 'tipsWidth'> {
  tipStyle?: StyleProp<ViewStyle>;
  /** Draws the visible part in place of the plain text. */
  renderTextComponent?: (text: string, rows: TipRow[]) => React.ReactNode;
}

/** By default, the bubble sticks out by half of this at the start of the text, or by a tenth at its end. */
const TIP_UNIT = 20;

function defaultOffset(placement: Options['placement']): number | undefined {
  if (placement === 'bottom-start') return -TIP_UNIT / 2;
  return placement === 'bottom-end' ? -TIP_UNIT / 10 : undefined;
}

/** One line of text that opens a bubble with all the rows behind it. */
export function RenderTextTips(text = '', rows: TipRow[] = [], options: Options = {}): React.ReactElement {
  const { placement = 'bottom-start', pressType = 'onPress', numberOfLines = 1, tipsColor = '#fff', tipsWidth } = options;
  const { tipStyle, renderTextComponent, offset = defaultOffset(placement) } = options;
  const renderRow = (row: TipRow, index: number): React.ReactNode =>
    row.render?.(row, index) ?? (
      <Text style={styles.text}>{row.label === undefined ? row.text : `${row.label}：${String(row.value ?? '')}`}</Text>
    );
  return (
    <View style={styles.cell}>
      <TextTips
        value={text}
        ValueComponent={renderTextComponent && (() => renderTextComponent(text, rows))}
        TipsComponent={() => (
          <ScrollView keyboardShouldPersistTaps="handled" style={tipStyle} showsVerticalScrollIndicator={false}>
            {rows.map((row, index) => (
              <React.Fragment key={index}>{renderRow(row, index)}</React.Fragment>
            ))}
          </ScrollView>
        )}
        placement={placement}
        pressType={pressType}
        numberOfLines={numberOfLines}
        tipsColor={tipsColor}
        offset={offset}
        tipsWidth={tipsWidth}
      />
    </View>
  );
}

const styles = StyleSheet.create({ cell: { flex: 1 }, text: { fontSize: 14, lineHeight: 20 } });
