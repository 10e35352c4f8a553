import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { unit } from '@/core/unit';
import { DeleteIcon } from '../base/DeleteIcon';
import { LineInput } from '../base/LineInput';
import { Lines, type Place } from '../base/Lines';
import { noteRefused } from '../base/typed';
import { KtProductItem, type ProductLine } from '../card/KtProductItem';
import { KtProductListBottomOrder } from '../card/KtProductListBottom';
import { type FormField, type GivenValues } from '../form/formField';
import { KtAddBtn } from '../form/KtAddBtn';
import { KtDialog } from '../form/KtDialog';
import { KtDialogPageList } from '../form/KtDialogPageList';
import { settleLine } from '../form/settleLine';
import { DialogWait } from '../overlay/waitFor';
import { role } from '../theme';

/** What the user has entered: the lines with their last prices, and the entries of the form. */
export interface PricedLines<Line, Values> {
  lines: Line[];
  values: Values;
}

interface Props<Line, Values> {
  title: string;
  /** The rows of the form. They may depend on what was entered so far. */
  fields: (entered: PricedLines<Line, Values>) => FormField<Values>[];
  /** Which rows are about all lines. The others are emptied after each line. */
  shared: (keyof Values & string)[];
  /** The lines and the entries to begin with. */
  given?: { lines: Line[]; values: GivenValues<Values> };
  /** Returns the lines with the new one. Throws what is wrong with the entries. */
  add: (lines: Line[], values: Values) => Line[];
  /** A warning about a line that is added all the same. If it was the submission that added the line, it stops there. */
  warningOf?: (values: Values) => string | undefined;
  /** Returns the line with another quantity. Throws what is wrong with the quantity. Without it, quantities cannot be changed. */
  changeQuantity?: (line: Line, quantity: string) => Line;
  /** Has the server price all lines. */
  price: (lines: Line[], values: Values) => Promise<Line[]>;
  /** After a line is removed, the other lines have to be priced again. */
  isPricedAsAWhole?: boolean;
  /** A line as products are shown, with its quantity in `inputCount`. */
  show: (line: Line) => ProductLine;
  /** The total amount of the lines. */
  total?: (lines: Line[]) => number;
  /** The total quantity of the lines, as a text. */
  quantity?: (lines: Line[]) => string;
  /** The message if there are no lines. */
  refusal?: string | ((values: Values) => string);
  /** Gets the order to send. There is at least one line. */
  onSubmit: (entered: PricedLines<Line, Values>) => void;
  close: () => void;
}

/**
 * An order of lines that are entered one after the other, each with quantity and price, and priced together by the server.
 * A refused pricing leaves the lines as they were.
 */
export class PricedLinesDialog<Line extends object, Values extends object> extends React.Component<
  Props<Line, Values>,
  PricedLines<Line, Values>
> {
  override state: PricedLines<Line, Values> = { lines: this.props.given?.lines ?? [], values: (this.props.given?.values ?? {}) as Values };
  private form: KtDialogPageList<Values> | null = null;
  /** A quantity that was typed and is not priced yet. */
  private typed?: { place: Place; text: string };
  /** Quantities whose pricing was refused or got no answer. They stay in their fields, since the user doesn't want the old ones. */
  private unpriced = new WeakMap<Line, string>();
  /** Changes are priced one after the other: each begins with the lines that the last one left. */
  private pricing: Promise<boolean> = Promise.resolve(true);
  private wait = new DialogWait();

  override componentWillUnmount(): void {
    this.typed = undefined;
    this.wait.leave();
  }

  private price(change: (lines: Line[]) => Line[]): Promise<boolean> {
    const refuse = (): void => unit.Toast.show('数据处理中，请稍后再试');
    const step = async (): Promise<void> => {
      const asked = change(this.state.lines);
      const answered = unit.withKnown(this.state.lines, await this.props.price(asked, this.values));
      // What was refused of a line stays with it, whatever else has changed its price.
      asked.forEach((line, index) => {
        const text = this.unpriced.get(line);
        if (text !== undefined && answered[index]) this.unpriced.set(answered[index], text);
      });
      await new Promise<void>((done) => this.setState({ lines: answered }, done));
    };
    this.pricing = this.pricing.then(() => this.wait.for('正在计算价格...', step, refuse));
    return this.pricing;
  }

  private get values(): Values {
    return this.form?.values ?? this.state.values;
  }

  /** The rows of which a line is made. */
  private get ownFields(): FormField<Values>[] {
    return this.props.fields(this.state).filter(({ name }) => !this.props.shared.includes(name));
  }

  private add = async (values: Values): Promise<boolean> => {
    await this.leaveQuantity();
    const isAdded = await this.price((lines) => this.props.add(lines, values));
    if (isAdded) {
      this.form?.clear(this.ownFields.map(({ name }) => name));
      this.setState({ values: this.values });
      const warning = this.props.warningOf?.(values);
      if (warning) unit.Toast.show(warning);
    }
    return isAdded;
  };

  /** A quantity that the dialog itself refuses stays until it is corrected. Before that it is not priced, and nothing is submitted. */
  private type(place: Place, text: string): void | false {
    try {
      this.props.changeQuantity?.(this.state.lines[place.index]!, text);
    } catch (fault) {
      unit.Toast.show(fault);
      return false;
    }
    return this.enter(place, text);
  }

  /** Prices a typed quantity a little later: the wait toast would swallow the press that ended the typing. */
  private enter(place: Place, text: string): void {
    if (this.typed?.place !== place) void this.leaveQuantity();
    this.typed = { place, text };
    setTimeout(() => void this.leaveQuantity(), 200);
  }

  /** Prices the typed quantity. False if it is refused. */
  private async leaveQuantity(): Promise<boolean> {
    const { typed } = this;
    if (!typed) return this.pricing.then(() => true);
    this.typed = undefined;
    const { place, text } = typed;
    const changeTyped = (lines: Line[], change: (line: Line) => Line): Line[] =>
      lines.map((line, index) => (index === place.index ? change(line) : line));
    const isPriced = await this.price((lines) => changeTyped(lines, (line) => this.props.changeQuantity?.(line, text) ?? line));
    if (!isPriced) noteRefused();
    const drawnAgain = (line: Line): Line => {
      const again = { ...line };
      if (!isPriced) this.unpriced.set(again, text);
      return again;
    };
    this.setState(({ lines }) => ({ lines: changeTyped(lines, drawnAgain) }));
    return isPriced;
  }

  private remove = async (place: Place): Promise<void> => {
    if (this.typed?.place === place) this.typed = undefined;
    await this.leaveQuantity();
    const without = (lines: Line[]): Line[] => lines.filter((_line, index) => index !== place.index);
    if (this.props.isPricedAsAWhole && this.state.lines.length > 1) await this.price(without);
    else this.setState(({ lines }) => ({ lines: without(lines) }));
  };

  /** Prices all quantities that have no price yet. False if one is refused. */
  private async settleQuantities(): Promise<boolean> {
    if (!(await this.leaveQuantity())) return false;
    const { lines } = this.state;
    const index = lines.findIndex((line) => this.unpriced.has(line));
    if (index < 0) return true;
    this.typed = { place: { key: 0, index }, text: this.unpriced.get(lines[index]!)! };
    return this.settleQuantities();
  }

  private submit = async (): Promise<void> => {
    if (!(await this.settleQuantities())) return;
    const { form } = this;
    const addLast = async (entered: Values): Promise<void> => {
      if ((await this.add(entered)) && !this.props.warningOf?.(entered)) this.hand();
    };
    const add = (): void => form?.onSubmit((entered) => void addLast(entered));
    settleLine(form, !this.state.lines.length, add, () => this.hand(), this.ownFields);
  };

  private hand(): void {
    const { lines } = this.state;
    const { refusal = '请添加数据', fields, shared, onSubmit } = this.props;
    if (!lines.length) {
      unit.Toast.show(typeof refusal === 'string' ? refusal : refusal(this.values));
      return;
    }
    // Locked rows are not checked, since the user could not correct them.
    const open = fields(this.state).filter((field) => shared.includes(field.name) && !field.disabled);
    if (!this.form?.requiredForm(open)) onSubmit({ lines, values: this.values });
  }

  private renderLine = (line: Line, place: Place): React.ReactNode => {
    const shown = this.props.show(line);
    const name = shown.className || shown.productName || '';
    return (
      <View style={styles.line}>
        <KtProductItem data={{ unitPriceDecimal: 4, ...shown, quantity: '' }} style={styles.product} />
        <View style={styles.controls}>
          {this.props.changeQuantity ? (
            <LineInput
              accessibilityLabel={`${name} 数量`}
              placeholder="请填写"
              keyboardType="decimal-pad"
              maxLength={12}
              selectTextOnFocus
              value={this.typed?.place === place ? this.typed.text : (this.unpriced.get(line) ?? String(shown.inputCount ?? ''))}
              onEnter={(text) => this.type(place, text)}
              isBoxed
            />
          ) : (
            <Text style={styles.quantity}>{shown.inputCount}</Text>
          )}
          <Text style={styles.unit}>{shown.smallUnitName}</Text>
          <DeleteIcon name={name} onPress={() => void this.remove(place)} />
        </View>
      </View>
    );
  };

  private holds = (): boolean => {
    const { lines } = this.state;
    return this.typed !== undefined || lines.some((line) => this.unpriced.has(line)) || !unit.isEqual(lines, this.props.given?.lines ?? []);
  };

  override render(): React.ReactNode {
    const { title, fields, given, total, quantity, close } = this.props;
    const { lines } = this.state;
    const isPriced = !lines.some((line) => this.unpriced.has(line));
    return (
      <KtDialog title={title} holds={this.holds} close={close} onSubmit={() => void this.submit()}>
        <KtDialogPageList<Values>
          ref={(form) => void (this.form = form)}
          list={fields(this.state)}
          itemValue={given?.values}
          onChange={({ itemValues }) => this.setState({ values: itemValues })}
          onFill={(values) => this.setState({ values })}
        />
        <KtAddBtn onPress={() => this.form?.onSubmit((values) => void this.add(values))} />
        {lines.length > 0 && (
          <View style={styles.lines}>
            <Lines lines={lines} draw={this.renderLine} />
            {total && (
              <KtProductListBottomOrder
                title={`${quantity?.(lines) ?? ''} 总额`.trim()}
                // The last total belongs to other quantities.
                total={isPriced ? total(lines) : '-'}
                totalFormat={isPriced}
              />
            )}
          </View>
        )}
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  lines: { marginTop: 8, backgroundColor: role.surface },
  line: { borderBottomWidth: 1, borderColor: role.line },
  product: { paddingBottom: 0 },
  controls: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 8, paddingLeft: 12, paddingBottom: 8 },
  quantity: { fontSize: 16, fontWeight: '600', color: role.ink },
  unit: { fontSize: 14, color: role.quiet },
});
