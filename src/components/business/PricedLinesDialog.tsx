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

/** What an order's author has entered: its lines as they were priced last, and what the form holds. */
export interface PricedLines<Line, Values> {
  lines: Line[];
  values: Values;
}

interface Props<Line, Values> {
  title: string;
  /** The rows of the form. What can be entered may depend on what is there already. */
  fields: (entered: PricedLines<Line, Values>) => FormField<Values>[];
  /** Which rows are about all lines. The others are emptied after each line. */
  shared: (keyof Values & string)[];
  /** What is there from before. */
  given?: { lines: Line[]; values: GivenValues<Values> };
  /** The lines with what was entered. Throws what is wrong with it. */
  add: (lines: Line[], values: Values) => Line[];
  /** What the user should know of a line that counts all the same. A submission that has added it by itself stops there. */
  warningOf?: (values: Values) => string | undefined;
  /** A line of which another quantity is wanted. Throws what is wrong with that. Without this, quantities stand as they were added. */
  changeQuantity?: (line: Line, quantity: string) => Line;
  /** Has the server price all lines. */
  price: (lines: Line[], values: Values) => Promise<Line[]>;
  /** What is left when a line is taken out has to be priced again. */
  isPricedAsAWhole?: boolean;
  /** A line as products are shown, with its quantity in `inputCount`. */
  show: (line: Line) => ProductLine;
  /** What they come to. */
  total?: (lines: Line[]) => number;
  /** How much it is, in words. */
  quantity?: (lines: Line[]) => string;
  /** Refuses an order without lines. */
  refusal?: string | ((values: Values) => string);
  /** Gets what is to be sent. There is at least one line. */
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
  /** A quantity that was typed and is to be priced. */
  private typed?: { place: Place; text: string };
  /** Quantities that have no price, because it was refused or got no answer. They stand there: the ones before them were not meant. */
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
      const answered = await this.props.price(change(this.state.lines), this.values);
      await new Promise<void>((done) => this.setState(({ lines }) => ({ lines: unit.withKnown(lines, answered) }), done));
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

  /** What the dialog itself refuses stands there until it is corrected. Nothing is priced for it, and nothing submitted. */
  private type(place: Place, text: string): void | false {
    try {
      this.props.changeQuantity?.(this.state.lines[place.index]!, text);
    } catch (fault) {
      unit.Toast.show(fault);
      return false;
    }
    return this.enter(place, text);
  }

  /** Lets the press that ended the typing come first: the wait toast would swallow it. */
  private enter(place: Place, text: string): void {
    if (this.typed?.place !== place) void this.leaveQuantity();
    this.typed = { place, text };
    setTimeout(() => void this.leaveQuantity(), 200);
  }

  /** True unless what was typed is refused. */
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

  /** Has all quantities priced that stand there. */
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
    // What is locked by now could not be corrected.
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
            {total && <KtProductListBottomOrder title={`${quantity?.(lines) ?? ''} 总额`.trim()} total={total(lines)} />}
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
