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

/** How the screen checks a quantity. It has to refuse half a piece, or a scanned bar code. */
type Rule<Line> =
  | {
      /** Returns what is wrong with the typed quantity. Then the text is refused, and the line keeps its quantity. */
      faultOf: (line: Line) => string | undefined;
      enter?: undefined;
    }
  | {
      /** Returns the line with the typed text. Throws the reason if it refuses the text. */
      enter: (line: Line, text: string) => Line;
      faultOf?: undefined;
    };

type Props<Line> = Rule<Line> & {
  lines: Line[];
  show: (line: Line) => ProductLine;
  /** The name of the quantity, for screen readers. */
  noun?: string;
  /** Stands behind a line's quantity. */
  unitOf?: (line: Line) => string;
  /** Stands above a line's quantity. */
  renderAbove?: (line: Line) => React.ReactNode;
  /** The text in a line's field, if that is not the quantity. */
  textOf?: (line: Line) => string;
  /** False: lines cannot be removed, only their quantities can be changed. */
  canRemove?: boolean;
  onChange: (lines: Line[]) => void;
};

/** Products that were entered one after the other. Their quantities can still be changed. */
export class QuantityLines<Entry extends Quantified> extends React.Component<Props<Entry>> {
  private given = this.props.lines;
  private isChanged = false;

  /** Whether the user has changed quantities. For lines that were added, the form or the dialog itself asks. */
  private holds = (): boolean => this.isChanged && !unit.isEqual(this.props.lines, this.given);

  /** The line with the typed text. Throws what is wrong with the text. */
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
  // The button is larger than its icon, which has to end where the text ends.
  bin: { alignItems: 'center', marginRight: -12 },
});
