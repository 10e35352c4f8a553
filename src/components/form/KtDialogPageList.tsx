import React from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { findPath } from '@/core/trees';
import { unit } from '@/core/unit';
import { Layer, type LayerHandle } from '@/core/overlay/Layer';
import { boundMessage, fromValue, isFilled, lengthMessage, missingMessage, toEntry, unnamedPath } from './entries';
import { fieldEditors, treeLoader } from './fieldEditors';
import { type Choice, type FormEntry, type FormField, type FormValues, isDisabled } from './formField';
import { FormRow } from './FormRow';
import { labelWidth } from './labelWidth';

export interface FormChange {
  /** The row's name, and the changed entry under that name. */
  item: { name: string; [field: string]: any };
  itemValues: FormValues;
}

export interface FormListProps {
  list: FormField[];
  /** Starting values. */
  itemValue?: FormValues;
  itemValues?: FormValues;
  onChange?: (change: FormChange) => void;
  autoClose?: boolean;
  style?: StyleProp<ViewStyle>;
  itemStyle?: StyleProp<ViewStyle>;
}

/** "list": only the rows that are checked apart from the submission, such as those of which a dialog makes the lines of a list. */
export type CheckMode = 'list';

/**
 * A form of rows, inside a dialog or a page.
 *
 * The values stand in `this.values` too, since screens set several entries and read or submit them before the next
 * drawing. Setting values from code reports no change.
 */
export class KtDialogPageList<Props extends FormListProps = FormListProps> extends React.Component<Props, { itemValue: FormValues }> {
  protected values: FormValues = this.entriesOf(this.props.itemValue ?? this.props.itemValues ?? {});
  override state = { itemValue: this.values };
  protected siblings?: LayerHandle;
  /** The row whose text was typed but not reported yet. */
  private typing?: FormField;
  /** Entries whose names are being looked for, or were not found. */
  private askedNames = new WeakSet<Choice>();

  override componentDidMount(): void {
    this.nameCodes();
  }

  /** A dialog gets new rows a moment after its screen has set their values: these find their names only now. */
  override componentDidUpdate(): void {
    const values = this.entriesOf(this.values);
    if (Object.keys(values).some((name) => values[name] !== this.values[name])) this.store(values);
    this.nameCodes();
  }

  override componentWillUnmount(): void {
    this.destroySiblings();
  }

  protected store(values: FormValues): void {
    this.values = values;
    this.setState({ itemValue: values });
  }

  private entriesOf(values: FormValues): FormValues {
    const fieldOf = (name: string): FormField | undefined => this.props.list.find((field) => field.name === name);
    return Object.fromEntries(Object.entries(values).map(([name, value]) => [name, fromValue(fieldOf(name), value)]));
  }

  /** Of a path that was set by its codes, where the tree with their names has to be loaded first. */
  private nameCodes(): void {
    for (const field of this.props.list) {
      const entry = this.values[field.name];
      const codes = unnamedPath(field, entry);
      const load = treeLoader(field);
      if (!codes || !load || this.askedNames.has(entry)) continue;
      this.askedNames.add(entry);
      const name = (tree: Choice[]): void => {
        const path = findPath(tree, codes.length > 1 ? codes : codes[0]);
        if (path.length >= codes.length && this.values[field.name] === entry) this.setRelationValues({ [field.name]: path });
      };
      load().then(name, () => undefined);
    }
  }

  /** Replaces all values; without an argument the form is empty. */
  setValues = (values: FormValues = {}): void => this.store(this.entriesOf(values));

  /** Sets the named entries and leaves the others. */
  setRelationValues = (values: FormValues): void => this.store({ ...this.values, ...this.entriesOf(values) });

  clearValues = (names: string[] = []): void =>
    this.store(Object.fromEntries(Object.entries(this.values).filter(([name]) => !names.includes(name))));

  getValues = (): FormValues => this.values;

  /** Opens the row's picker above the form; one at a time. */
  showList(field: FormField): void {
    this.reportTyping();
    const { open } = fieldEditors[field.type];
    if (!open || isDisabled(field)) return;
    this.destroySiblings();
    const answer = (result: unknown): void => {
      this.destroySiblings();
      this.onSelectConfirm(field, result);
    };
    this.siblings = Layer.show(() => open({ field, entry: this.values[field.name], answer, close: this.destroySiblings }));
  }

  destroySiblings = (): void => {
    this.siblings?.close();
    this.siblings = undefined;
  };

  onSelectConfirm(field: FormField, answer: unknown): void {
    const entry = toEntry(field, answer);
    this.store({ ...this.values, [field.name]: entry });
    field.onChange?.(entry);
    this.report(field, entry);
  }

  protected report(field: FormField, entry: FormEntry): void {
    this.props.onChange?.({ item: { name: field.name, [field.name]: entry }, itemValues: this.values });
  }

  private onText = (field: FormField, text: string, done: boolean): void => {
    if (done) {
      this.reportTyping();
      return;
    }
    this.typing = field;
    this.store({ ...this.values, [field.name]: toEntry(field, text) });
  };

  /** Screens compute with what was entered, so a text counts as one change, when the user has left its row. */
  private reportTyping(): void {
    const field = this.typing;
    this.typing = undefined;
    if (!field) return;
    field.onChange?.(this.values[field.name]);
    this.report(field, this.values[field.name]);
  }

  protected isFilled(field: FormField): boolean {
    return isFilled(field, this.values[field.name]);
  }

  protected rowsToCheck(_mode?: CheckMode): FormField[] {
    return this.props.list;
  }

  /** Checks the rows and shows the first fault; true when the form may not be submitted. */
  requiredForm(mode?: CheckMode): boolean {
    this.reportTyping();
    const fields = this.rowsToCheck(mode);
    const missing = fields.filter((field) => field.required && !this.isFilled(field));
    const fault = missingMessage(missing) ?? lengthMessage(fields, this.values) ?? boundMessage(fields, this.values);
    if (fault) unit.Toast.show(fault);
    return fault !== undefined;
  }

  onSubmit(callback?: (values: FormValues) => void): void {
    if (!this.requiredForm()) callback?.(this.values);
  }

  private renderRow = (field: FormField): React.ReactNode => {
    const { Control, icon } = fieldEditors[field.type];
    const entry = this.state.itemValue[field.name];
    return (
      <FormRow
        key={field.name}
        field={field}
        entry={entry}
        icon={icon}
        labelWidth={labelWidth(this.props.list)}
        style={this.props.itemStyle}
        onOpen={(opened) => this.showList(opened)}
        onText={this.onText}
      >
        {Control && <Control field={field} entry={entry} onAnswer={(answer) => this.onSelectConfirm(field, answer)} />}
      </FormRow>
    );
  };

  override render(): React.ReactNode {
    return <View style={this.props.style}>{this.props.list.map(this.renderRow)}</View>;
  }
}
