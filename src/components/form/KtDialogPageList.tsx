import React from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { unit } from '@/core/unit';
import { Layer, type LayerHandle } from '@/core/overlay/Layer';
import { fromValue, isFilled, lengthMessage, missingMessage, toEntry } from './entries';
import { fieldEditors } from './fieldEditors';
import { type FormEntry, type FormField, type FormValues, isDisabled } from './formField';
import { FormRow } from './FormRow';
import { labelWidth } from './labelWidth';

export interface FormChange<Values = FormValues> {
  /** The row's name, and the changed entry under that name. */
  item: { name: keyof Values & string } & Partial<Values>;
  itemValues: Values;
}

/** Entries, or the plain values of a server's record. */
export type GivenValues<Values> = { [Name in keyof Values]?: unknown };

export interface FormListProps<Values = FormValues> {
  list: FormField<Values>[];
  /** Starting values. */
  itemValue?: GivenValues<Values>;
  itemValues?: GivenValues<Values>;
  onChange?: (change: FormChange<Values>) => void;
  autoClose?: boolean;
  style?: StyleProp<ViewStyle>;
  itemStyle?: StyleProp<ViewStyle>;
}

/**
 * A form of rows, inside a dialog or a page.
 *
 * The values stand in `this.values` too, since screens set several entries and read or submit them before the next
 * drawing. Setting values from code reports no change.
 */
export class KtDialogPageList<
  Values extends object = FormValues,
  Props extends FormListProps<Values> = FormListProps<Values>,
> extends React.Component<Props, { itemValue: Values }> {
  protected values = this.entriesOf(this.props.itemValue ?? this.props.itemValues ?? {});
  override state = { itemValue: this.values };
  protected siblings?: LayerHandle;
  /** The row whose text was typed but not reported yet. */
  private typing?: FormField;

  override componentWillUnmount(): void {
    this.destroySiblings();
  }

  protected store(values: Values): void {
    this.values = values;
    this.setState({ itemValue: values });
  }

  private entriesOf(values: GivenValues<Values>): Values {
    const fieldOf = (name: string): FormField | undefined => this.props.list.find((field) => field.name === name);
    return Object.fromEntries(Object.entries(values).map(([name, value]) => [name, fromValue(fieldOf(name), value)])) as Values;
  }

  protected entryOf = ({ name }: FormField): FormEntry => (this.values as Record<string, FormEntry>)[name];

  /** Replaces all values; without an argument the form is empty. */
  setValues = (values: GivenValues<Values> = {}): void => this.store(this.entriesOf(values));

  /** Sets the named entries and leaves the others. */
  setRelationValues = (values: GivenValues<Values>): void => this.store({ ...this.values, ...this.entriesOf(values) });

  clearValues = (names: (keyof Values & string)[] = []): void =>
    this.store(Object.fromEntries(Object.entries(this.values).filter(([name]) => !(names as string[]).includes(name))) as Values);

  getValues = (): Values => this.values;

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
    this.siblings = Layer.show(() => open({ field, entry: this.entryOf(field), answer, close: this.destroySiblings }));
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
    const item = { name: field.name, [field.name]: entry } as unknown as FormChange<Values>['item'];
    this.props.onChange?.({ item, itemValues: this.values });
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
    field.onChange?.(this.entryOf(field));
    this.report(field, this.entryOf(field));
  }

  protected isFilled(field: FormField): boolean {
    return isFilled(field, this.entryOf(field));
  }

  /** Nothing has been entered. */
  isEmpty = (): boolean => !this.props.list.some((field) => this.isFilled(field));

  protected rowsToCheck(): FormField[] {
    return this.props.list;
  }

  /** Checks the rows and shows the first fault; true when the form may not be submitted. */
  requiredForm(): boolean {
    this.reportTyping();
    const fields = this.rowsToCheck();
    const missing = fields.filter((field) => field.required && !this.isFilled(field));
    const fault = missingMessage(missing) ?? lengthMessage(fields, this.values as FormValues);
    if (fault) unit.Toast.show(fault);
    return fault !== undefined;
  }

  onSubmit(callback?: (values: Values) => void): void {
    if (!this.requiredForm()) callback?.(this.values);
  }

  private renderRow = (field: FormField): React.ReactNode => {
    const { Control, icon } = fieldEditors[field.type];
    const entry = this.entryOf(field);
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
