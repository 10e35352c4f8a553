import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { unit } from '@/core/unit';
import { role } from '../theme';
import { DeleteIcon } from '../base/DeleteIcon';
import { LineInput } from '../base/LineInput';
import { Lines } from '../base/Lines';
import { KtProductItem, type ProductLine } from '../card/KtProductItem';
import { Unsaved } from '../form/Unsaved';

interface Quantified {
  productName?: string;
  quantity?: number | string;
}

/** Who says which quantities there are: half a piece, or a scanned bar code, is none. */
type Rule<Line> =
  | {
      /** What is wrong with the quantity that was typed, if something is. Then the text is refused, and the line keeps its quantity. */
      faultOf: (line: Line) => string | undefined;
      enter?: undefined;
    }
  | {
      /** What becomes of a line by the typed text. What it throws refuses the text. */
      enter: (line: Line, text: string) => Line;
      faultOf?: undefined;
    };

type Props<Line> = Rule<Line> & {
  lines: Line[];
  show: (line: Line) => ProductLine;
  /** What is counted, for those who cannot see it. */
  noun?: string;
  /** Stands behind a line's quantity. */
  unitOf?: (line: Line) => string;
  /** Stands above a line's quantity. */
  renderAbove?: (line: Line) => React.ReactNode;
  /** The text in a line's field, where that is not its quantity. */
  textOf?: (line: Line) => string;
  /** False: the lines are given, only their quantities change. */
  canRemove?: boolean;
  onChange: (lines: Line[]) => void;
};

/** Products that were entered one after the other. Their quantities can still be changed. */
export class QuantityLines<Entry extends Quantified> extends React.Component<Props<Entry>> {
  private given = this.props.lines;
  private isChanged = false;

  /** Lines that were added below stand in a form, or in a dialog's own state. */
  private holds = (): boolean => this.isChanged && !unit.isEqual(this.props.lines, this.given);

  /** The line with what was typed. Throws what is wrong with it. */
  private changed(line: Entry, text: string): Entry {
    const { faultOf, enter } = this.props;
    if (enter) return enter(line, text);
    const fault = faultOf({ ...line, quantity: text.trim() });
    if (fault) throw fault;
    return { ...line, quantity: Number(text) };
  }

  private enter = (line: Entry, text: string): void | false => {
    const { lines, onChange } = this.props;
    try {
      const changed = this.changed(line, text);
      this.isChanged = true;
      onChange(lines.map((each) => (each === line ? changed : each)));
      return undefined;
    } catch (fault) {
      unit.Toast.show(fault);
      return false;
    }
  };

  private remove = (line: Entry): void => {
    const { lines, onChange } = this.props;
    this.isChanged = true;
    onChange(lines.filter((each) => each !== line));
  };

  private renderLine = (line: Entry): React.ReactNode => {
    const { show, noun = '数量', unitOf, renderAbove, textOf, canRemove = true } = this.props;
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
            selectTextOnFocus
            value={textOf?.(line) ?? String(line.quantity ?? '')}
            onEnter={(text) => this.enter(line, text)}
          />
          {unitOf && <Text style={styles.unit}>{unitOf(line)}</Text>}
          {canRemove && <DeleteIcon name={name} onPress={() => this.remove(line)} style={styles.bin} />}
        </View>
      </View>
    );
    return <KtProductItem data={show(line)} right={entry} style={styles.line} />;
  };

  override render(): React.ReactNode {
    return (
      <View style={styles.list}>
        <Unsaved holds={this.holds} />
        <Lines lines={this.props.lines} draw={this.renderLine} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  list: { marginTop: 8 },
  line: { backgroundColor: role.surface },
  right: { alignItems: 'flex-end', gap: 4 },
  entry: { flexDirection: 'row', alignItems: 'center' },
  unit: { flexShrink: 1, marginLeft: 4, fontSize: 14, color: role.quiet },
  // The control is larger than its drawing, which ends where the text does.
  bin: { alignItems: 'center', marginRight: -12 },
});
