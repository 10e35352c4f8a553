import React from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { findPath } from '@/core/trees';
import { unit } from '@/core/unit';
import { Layer, type LayerHandle } from '@/core/overlay/Layer';
import { dropTyped, enterTyped, holdTyped } from '../base/typed';
import { type PermissionRecord, withRel } from '../page/permissions';
import { SearchPermission } from '../page/SearchPermission';
import type { Choice } from '../picker/choice';
import {
  fromValue,
  isFilled,
  isKept,
  isTypedInto,
  lengthMessage,
  missingMessage,
  unknownMessage,
  numberMessage,
  sentValue,
  textOf,
  toEntry,
  unnamedPath,
  uploadingMessage,
} from './entries';
import { fieldEditors, isPicked, treeLoader } from './fieldEditors';
import { aboveOf, type FormEntry, type FormField, type FormValues, type GivenValues, isDisabled, settingsOf } from './formField';
import { Following } from './Following';
import { FormRow, type FormRowProps, SCAN_SIGN } from './FormRow';
import type { HeldLine } from './settleLine';
import { Unsaved } from './Unsaved';

export interface FormChange<Values = FormValues> {
  /** The row's name, and the changed entry under that name. */
  item: { name: keyof Values & string } & Partial<Values>;
  itemValues: Values;
}

interface FormListProps<Values = FormValues> {
  list: FormField<Values>[];
  /** Starting values. */
  itemValue?: GivenValues<Values>;
  onChange?: (change: FormChange<Values>) => void;
  /** Hears when rows were filled in that follow from a choice. */
  onFill?: (values: Values) => void;
  style?: StyleProp<ViewStyle>;
  /** Only the fields themselves answer a press, not their titles. */
  isSearch?: boolean;
}

interface LineProps extends Pick<FormRowProps, 'field' | 'labelWidth' | 'isSearch' | 'onOpen' | 'onText'> {
  entryOf: (field: FormField) => FormEntry;
  onAnswer: (field: FormField, answer: unknown) => void;
  onUploading: (isUploading: boolean) => void;
}

/** One row of the form. A key draws it alone: there may be hundreds. */
function FormLine({ entryOf, onText, onAnswer, onUploading, ...row }: LineProps): React.ReactNode {
  const [, draw] = React.useReducer((drawings: number) => drawings + 1, 0);
  const { field } = row;
  const { Control, icon } = fieldEditors[field.type];
  const entry = entryOf(field);
  const type: FormRowProps['onText'] = (...text) => {
    onText(...text);
    draw();
  };
  return (
    <FormRow {...row} entry={entry} icon={icon} onText={type}>
      {Control && <Control field={field} entry={entry} onAnswer={(answer) => onAnswer(field, answer)} onUploading={onUploading} />}
    </FormRow>
  );
}

/**
 * A form of rows, inside a dialog or a page.
 *
 * The values stand in `this.values` too, since screens set several entries and read or submit them before the next
 * drawing. Setting values from code reports no change.
 */
export class KtDialogPageList<Values extends object = FormValues> extends React.Component<FormListProps<Values>, { itemValue: Values }> {
  static override contextType = SearchPermission;
  protected values = this.entriesOf(this.props.itemValue ?? {});
  override state = { itemValue: this.values };
  protected siblings?: LayerHandle;
  /** The row whose text was typed but not reported yet, and what stood there before. */
  private typing?: { field: FormField; before: FormEntry };
  /** Entries that the user typed. What takes their place was chosen or proposed. */
  private typed = new WeakSet<object>();
  private chosen = new WeakSet<object>();
  /** What stood there before the user entered anything. */
  private given = this.values;
  /** Entries whose names are being looked for, or were not found. */
  private askedNames = new WeakSet<Choice>();
  private following = new Following({
    fields: () => this.props.list,
    entries: () => this.values as Record<string, FormEntry>,
    isOwn: (entry) => this.typed.has(entry as Choice) || this.chosen.has(entry as Choice),
    fillIn: (found) => this.fillIn(found as GivenValues<Values>),
    takeBack: (field) => this.change(field, undefined),
  });
  /** How many files are on their way. */
  private uploads = 0;

  override componentDidMount(): void {
    this.nameCodes();
  }

  /** A dialog gets new rows a moment after its screen has set their values: these find their names only now. */
  override componentDidUpdate(): void {
    const values = this.entriesOf(this.values);
    const isNamed = (Object.keys(values) as (keyof Values)[]).some((name) => values[name] !== this.values[name]);
    if (isNamed) this.store(values);
    this.nameCodes();
  }

  override componentWillUnmount(): void {
    dropTyped(this);
    this.destroySiblings();
    this.following.stop();
  }

  protected store(values: Values): void {
    this.values = values;
    this.setState({ itemValue: values });
  }

  private entriesOf(values: GivenValues<Values>): Values {
    const fields = new Map<string, FormField>(this.props.list.map((field) => [field.name, field]));
    return Object.fromEntries(Object.entries(values).map(([name, value]) => [name, fromValue(fields.get(name), value)])) as Values;
  }

  protected entryOf = ({ name }: FormField): FormEntry => (this.values as Record<string, FormEntry>)[name];

  /** Of a path that was set by its codes, where the tree with their names has to be loaded first. */
  private nameCodes(): void {
    for (const field of this.props.list) {
      const entry = this.entryOf(field);
      const codes = unnamedPath(field, entry);
      const load = treeLoader(this.lookedUp(field));
      if (!codes || !load || this.askedNames.has(entry as Choice)) continue;
      this.askedNames.add(entry as Choice);
      const name = (tree: Choice[]): void => {
        const path = findPath(tree, codes.length > 1 ? codes : codes[0]);
        if (path.length >= codes.length && this.entryOf(field) === entry)
          this.setRelationValues({ [field.name]: path } as GivenValues<Values>);
      };
      // Where the tree could not be had, it is asked for once more with the next change of the form.
      load().then(name, () => this.askedNames.delete(entry as Choice));
    }
  }

  /** Replaces all values; without an argument the form is empty. */
  setValues = (values: GivenValues<Values> = {}): void => {
    this.store(this.entriesOf(values));
    this.given = this.values;
  };

  /** Sets the named entries and leaves the others. */
  setRelationValues = (values: GivenValues<Values>): void => this.store({ ...this.values, ...this.entriesOf(values) });

  clearValues = (names: (keyof Values & string)[] = []): void =>
    this.store(Object.fromEntries(Object.entries(this.values).filter(([name]) => !(names as string[]).includes(name))) as Values);

  getValues = (): Values => this.values;

  /** Opens the row's picker above the form; one at a time. */
  showList(field: FormField): void {
    enterTyped(this);
    const { open } = fieldEditors[field.type];
    if (!open || isDisabled(field)) return;
    const refusal = settingsOf(field).refusal?.();
    if (refusal) {
      unit.Toast.show(refusal);
      return;
    }
    this.destroySiblings();
    const answer = (result: unknown): void => {
      this.destroySiblings();
      this.onSelectConfirm(field, result);
    };
    const picker = { field: this.lookedUp(field), entry: this.entryOf(field), answer, close: this.destroySiblings };
    this.siblings = Layer.show(() => <SearchPermission value={this.context as PermissionRecord}>{open(picker)}</SearchPermission>);
  }

  /** The row with all that its look-up is asked with. */
  private lookedUp(field: FormField): FormField {
    const row = this.withinChoice(field);
    const { params = {}, permission = this.context as PermissionRecord } = settingsOf(row);
    return { ...row, attr: { ...row.attr, params: withRel(params, permission) } };
  }

  /** The row as the choices on which it depends leave it: its look-up is told them, and it is locked while one is missing. */
  private withinChoice(field: FormField): FormField {
    const above = aboveOf(field).map(({ row, as, isNeeded }) => {
      const rowAbove = this.props.list.find(({ name }) => name === row);
      const value = sentValue(rowAbove, (this.values as FormValues)[row] ?? rowAbove?.value) ?? '';
      return { as, value, title: rowAbove?.title ?? '', isMissing: isNeeded && value === '' };
    });
    const told = Object.fromEntries(above.map(({ as, value }) => [as, value]));
    const attr = { ...field.attr, params: { ...field.attr?.params, ...told } };
    const missing = above.find(({ isMissing }) => isMissing);
    if (!missing && !field.waitsFor) return { ...field, attr };
    return { ...field, disabled: true, attr: { ...attr, placeholder: `请先选择${missing ? missing.title : field.waitsFor}` } };
  }

  /** What is emptied with a choice, and with what depends on it. */
  private emptiedWith(row: string, emptied = new Set([row])): Set<string> {
    const fields: FormField[] = this.props.list;
    const within = fields.filter((field) => aboveOf(field).some((above) => above.row === row)).map(({ name }) => name);
    for (const name of [...within, ...(fields.find((field) => field.name === row)?.empties ?? [])]) {
      if (!emptied.has(name)) this.emptiedWith(name, emptied.add(name));
    }
    return emptied;
  }

  destroySiblings = (): void => {
    this.siblings?.close();
    this.siblings = undefined;
  };

  onSelectConfirm(field: FormField, answer: unknown): void {
    const entry = toEntry(field, answer);
    const before = this.entryOf(field);
    const isAgain = this.isChosenAgain(field, before, entry);
    const { label, value } = (entry ?? {}) as Choice;
    // What was looked up for it stays with it. A record that named it may have known less than the picker.
    const chosen = isAgain ? { ...(entry as Choice), ...(before as Choice), label, value } : entry;
    if (chosen && typeof chosen === 'object') (isTypedInto(field) ? this.typed : this.chosen).add(chosen);
    if (!isAgain) this.change(field, chosen);
    else {
      this.store({ ...this.values, [field.name]: chosen });
      this.following.again(field);
    }
  }

  /** Whether somebody has only looked into the picker, and pressed what was ticked. Entries with one value are told apart by their names. */
  private isChosenAgain(field: FormField, before: FormEntry, now: FormEntry): boolean {
    if (!now || !isPicked(field) || !isKept(field, before, now)) return false;
    return !this.chosen.has(before as Choice) || (before as Choice).label === (now as Choice).label;
  }

  private change(field: FormField, entry: FormEntry): void {
    const before = this.values as Record<string, FormEntry>;
    const [, ...emptied] = this.emptiedWith(field.name);
    this.store({ ...this.values, ...Object.fromEntries(emptied.map((name) => [name, undefined])), [field.name]: entry });
    const others = this.props.list.filter(({ name }) => emptied.includes(name));
    others.forEach(({ onChange }) => onChange?.(undefined));
    field.onChange?.(entry);
    this.report(field, entry);
    others.filter(({ name }) => before[name] !== undefined).forEach((other) => void this.following.follow(other));
    void this.following.follow(field);
  }

  /** Sets rows that follow from a choice. */
  private fillIn(found: GivenValues<Values>): void {
    const before = this.values;
    this.setRelationValues(found);
    // What more is known of an entry doesn't make it less the user's own.
    for (const field of this.props.list) {
      const [old, now] = [before[field.name], this.values[field.name]] as Choice[];
      for (const own of [this.typed, this.chosen]) if (own.has(old!) && isKept(field, old, now)) own.add(now!);
    }
    this.props.onFill?.(this.values);
  }

  protected report(field: FormField, entry: FormEntry): void {
    const item = { name: field.name, [field.name]: entry } as unknown as FormChange<Values>['item'];
    this.props.onChange?.({ item, itemValues: this.values });
  }

  private onText = (field: FormField, text: string, done: boolean): void => {
    if (done || (this.typing && this.typing.field.name !== field.name)) enterTyped(this);
    if (done) return;
    this.typing = { field, before: this.typing?.before ?? this.entryOf(field) };
    const entry = toEntry(field, text) as Choice;
    this.typed.add(entry);
    this.values = { ...this.values, [field.name]: entry };
    holdTyped(this, this.reportTyping);
    if (settingsOf(field).isFollowed) this.reportTyping();
  };

  /** Screens compute with what was entered, so a text counts as one change, once the user does something else. */
  private reportTyping = (): boolean => {
    const { typing } = this;
    this.typing = undefined;
    if (!typing) return false;
    const { field, before } = typing;
    const entry = this.entryOf(field);
    if (textOf(before as Choice) === textOf(entry as Choice)) this.store(this.values);
    else this.change(field, entry);
    return Boolean(field.onChange ?? field.follow ?? this.props.onChange);
  };

  protected isFilled(field: FormField): boolean {
    return isFilled(field, this.entryOf(field));
  }

  /** Whether the user has typed something that was not there at first, or added a file. What was merely chosen is soon chosen again. */
  holdsTyped = (): boolean =>
    this.props.list.some((field: FormField) => {
      const [entry, given] = [this.entryOf(field), (this.given as FormValues)[field.name]];
      const isEntered = (field.type === 'upload' ? this.chosen : this.typed).has(entry as Choice);
      return isEntered && (isFilled(field, entry) || isFilled(field, given)) && !isKept(field, given, entry);
    });

  /**
   * Whether a submission makes a line of what stands in these rows, although it was not added. What was typed must not be lost.
   * A choice may have been a touch too many: where something can be typed, only the first line counts by itself, with the figures
   * that the form has filled in. Beside others the user is asked.
   */
  holdsLine(isFirst: boolean, rows: FormField[] = this.props.list): HeldLine {
    const filled = rows.filter((row) => this.isFilled(row));
    const isAnyOf = (entries: WeakSet<object>): boolean => filled.some((row) => entries.has(this.entryOf(row) as Choice));
    if (isAnyOf(this.typed)) return 'surely';
    const isComplete = filled.length > 0 && rows.every((row) => filled.includes(row) || !(row.required || row.isMarked));
    if (!isComplete) return 'no';
    if (isFirst || !rows.some(isTypedInto)) return 'surely';
    return isAnyOf(this.chosen) ? 'perhaps' : 'no';
  }

  /** Checks the rows and shows the first fault; true when the form may not be submitted. */
  requiredForm(): boolean {
    enterTyped(this);
    const fields: FormField[] = this.props.list;
    const missing = fields.filter((field) => field.required && !this.isFilled(field));
    const values = this.values as FormValues;
    const uploading = this.uploads ? uploadingMessage : undefined;
    const fault =
      uploading ??
      unknownMessage(missing, values) ??
      missingMessage(missing) ??
      lengthMessage(fields, values) ??
      numberMessage(fields, values);
    if (fault) unit.Toast.show(fault);
    return fault !== undefined;
  }

  onSubmit(callback?: (values: Values) => void): void {
    if (!this.requiredForm()) callback?.(this.values);
  }

  /** Of the column of titles, by the number of characters in the longest: values start where those of details do. */
  protected labelWidth(longest: number): number {
    return Math.max(80, 14 * longest - 4);
  }

  private open = (field: FormField): void => this.showList(field);

  private answer = (field: FormField, answer: unknown): void => this.onSelectConfirm(field, answer);

  private countUploads = (isUploading: boolean): void => void (this.uploads += isUploading ? 1 : -1);

  override render(): React.ReactNode {
    const { list, isSearch, style } = this.props;
    const width = this.labelWidth(Math.max(0, ...list.map(({ title = '' }) => title.length)));
    const signs = list.some(({ onScan }) => onScan) ? SCAN_SIGN : 0;
    return (
      <View style={style}>
        <Unsaved holds={this.holdsTyped} />
        {list.map((field) => (
          <FormLine
            key={field.name}
            field={this.withinChoice(field)}
            entryOf={this.entryOf}
            labelWidth={width + signs}
            isSearch={isSearch}
            onOpen={this.open}
            onText={this.onText}
            onAnswer={this.answer}
            onUploading={this.countUploads}
          />
        ))}
      </View>
    );
  }
}
