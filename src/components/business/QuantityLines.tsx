import React from 'react';
import { StyleSheet, View } from 'react-native';
import { role } from '../theme';
import { Icon } from '../base/Icon';
import { LineInput } from '../base/LineInput';
import { Touch } from '../base/Touch';
import { KtProductItem, type ProductLine } from '../card/KtProductItem';

interface Quantified {
  productName?: string | null;
  quantity?: number | string | null;
}

interface Drawing<Line> {
  /** The same function each time, so that a line is drawn anew only when it has changed. */
  show: (line: Line) => ProductLine;
  /** What is counted, for those who cannot see it. */
  noun?: string;
  /** Stands above a line's quantity. */
  renderAbove?: (line: Line) => React.ReactNode;
}

interface Props<Line> extends Drawing<Line> {
  lines: Line[];
  onChange: (lines: Line[]) => void;
}

interface LineProps<Line> extends Drawing<Line> {
  line: Line;
  onEnter: (line: Line, text: string) => void;
  onRemove: (line: Line) => void;
}

const Line = React.memo(function Line<Entry extends Quantified>(props: LineProps<Entry>): React.ReactNode {
  const { line, show, noun = '数量', renderAbove, onEnter, onRemove } = props;
  const name = line.productName ?? '';
  const entry = (
    <View style={styles.right}>
      {renderAbove?.(line)}
      <View style={styles.entry}>
        <LineInput
          isBoxed
          accessibilityLabel={`${name}${noun}`}
          placeholder="请填写"
          keyboardType="numeric"
          maxLength={12}
          value={String(line.quantity ?? '')}
          onEnter={(text) => onEnter(line, text)}
        />
        <Touch accessibilityRole="button" accessibilityLabel={`删除${name}`} onPress={() => onRemove(line)} style={styles.bin}>
          <Icon name="del" style={styles.delete} />
        </Touch>
      </View>
    </View>
  );
  return <KtProductItem data={show(line)} right={entry} style={styles.line} />;
}) as <Entry extends Quantified>(props: LineProps<Entry>) => React.ReactNode;

/** Products that were entered one after the other. Their quantities can still be changed. */
export class QuantityLines<Entry extends Quantified> extends React.Component<Props<Entry>> {
  private enter = (line: Entry, text: string): void => {
    const { lines, onChange } = this.props;
    onChange(lines.map((each) => (each === line ? { ...line, quantity: Number(text) || 0 } : each)));
  };

  private remove = (line: Entry): void => {
    const { lines, onChange } = this.props;
    onChange(lines.filter((each) => each !== line));
  };

  override render(): React.ReactNode {
    const { lines, onChange: _onChange, ...drawing } = this.props;
    return (
      <View style={styles.list}>
        {lines.map((line, index) => (
          <Line key={index} line={line} {...drawing} onEnter={this.enter} onRemove={this.remove} />
        ))}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  list: { marginTop: 8 },
  line: { backgroundColor: role.surface },
  right: { alignItems: 'flex-end', gap: 4 },
  entry: { flexDirection: 'row', alignItems: 'center' },
  // The control is larger than its drawing, which ends where the text does.
  bin: { alignItems: 'center', marginRight: -12 },
  delete: { fontSize: 20, color: role.danger },
});
