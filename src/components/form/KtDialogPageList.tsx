import React from 'react';
import { type HostInstance, View, type StyleProp, type ViewStyle } from 'react-native';
import { unit } from '@/core/unit';
import { Layer, type LayerHandle } from '@/core/overlay/Layer';
import { Revealing } from '@/platform/scrolled';
import { dropTyped, enterTyped, holdTyped, noteRefused } from '../base/typed';
import { type PermissionRecord, withRel } from '../page/permissions';
import { SearchPermission } from '../page/SearchPermission';
import { emptiedMessage, isFilled, uploadingMessage } from './entries';
import { fieldEditors, treeLoader } from './fieldEditors';
import { FormEntries, type FormOwner } from './FormEntries';
import { type FormEntry, type FormField, type FormValues, type GivenValues, settingsOf } from './formField';
import { FormRow, type FormRowProps, SCAN_SIGN } from './FormRow';
import { faultOf, faultyRow, heldLine, isEntered, isUnsaved, lostChoices } from './judged';
import type { HeldLine } from './settleLine';
import { Unsaved } from './Unsaved';

export interface FormChange<Values = FormValues> {
  /** The row's name, and the changed entry under that name. */
  item: { name: keyof Values & string } & Partial<Values>;
  itemValues: Values;
}

export const changeOf = <Values,>(itemValues: Values, { name }: FormField, entry: FormEntry): FormChange<Values> => ({
  item: { name, [name]: entry } as unknown as FormChange<Values>['item'],
  itemValues,
});

/** The rows of a form, or a function that makes them from its entries. `fill` sets entries, for example after a scan. */
export type FormRows<Values> =
  | FormField<Values>[]
  | ((held: Partial<Values>, fill: (values: GivenValues<Values>) => void) => FormField<Values>[]);

interface FormListProps<Values extends object = FormValues> {
  list?: FormRows<Values>;
  /** Starting values. */
  itemValue?: GivenValues<Values>;
  /** Replaces `list` and `itemValue`: the parent keeps the entries, and they make the rows. */
  entries?: FormEntries<Values>;
  onChange?: (change: FormChange<Values>) => void;
  /** Called after rows that follow from a choice were filled in. */
  onFill?: (values: Values) => void;
  /** Draws what stands below the rows: a map of the address that was entered, for example. */
  below?: (held: Partial<Values>) => React.ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Only the fields themselves answer a press, not their titles. */
  isSearch?: boolean;
}

interface LineProps extends Pick<FormRowProps, 'field' | 'labelWidth' | 'isSearch' | 'onOpen' | 'onText'> {
  /** For each row by its name: scrolls to it. */
  ways: Map<string, () => void>;
  entryOf: (field: FormField) => FormEntry;
  onAnswer: (field: FormField, answer: unknown) => void;
  onUploading: (isUploading: boolean) => void;
}

/** One row of the form. Typing draws this row alone: there may be hundreds. */
function FormLine({ ways, entryOf, onText, onAnswer, onUploading, ...row }: LineProps): React.ReactNode {
  const [, draw] = React.useReducer((drawings: number) => drawings + 1, 0);
  const { field } = row;
  const { Control, icon } = fieldEditors[field.type];
  const entry = entryOf(field);
  const reveal = React.use(Revealing);
  const drawn = React.useRef<View & HostInstance>(null);
  React.useEffect(() => void ways.set(field.name, () => drawn.current && reveal?.(drawn.current)));
  const type: FormRowProps['onText'] = (...text) => {
    onText(...text);
    draw();
  };
  return (
    <FormRow {...row} ref={drawn} entry={entry} icon={icon} onText={type}>
      {Control && <Control field={field} entry={entry} onAnswer={(answer) => onAnswer(field, answer)} onUploading={onUploading} />}
    </FormRow>
  );
}

/**
 * A form of rows, inside a dialog or a page. Its `FormEntries` hold the entries. Setting values from code doesn't call `onChange`.
 */
export class KtDialogPageList<Values extends object = FormValues>
  extends React.Component<FormListProps<Values>>
  implements FormOwner<Values>
{
  static override contextType = SearchPermission;
  protected siblings?: LayerHandle;
  private entries = this.props.entries ?? new FormEntries<Values>(this, this.props.itemValue);
  /** How many files are on their way. */
  private uploads = 0;
  private ways: LineProps['ways'] = new Map();

  override componentDidMount(): void {
    this.nameCodes();
  }

  override componentDidUpdate(): void {
    this.nameCodes();
  }

  override componentWillUnmount(): void {
    dropTyped(this);
    this.destroySiblings();
    if (!this.props.entries) this.entries.stop();
  }

  private nameCodes(): void {
    this.entries.name((row) => treeLoader(this.lookedUp(row)));
  }

  rows(held: Values): FormField<Values>[] {
    const { list = [] } = this.props;
    return typeof list === 'function' ? list(held, (values) => this.set(values)) : list;
  }

  draw(): void {
    this.forceUpdate();
  }

  /** Undefined if nothing depends on the entries, neither the parent nor the rows. */
  get onEnter(): FormOwner<Values>['onEnter'] {
    const { onChange, list } = this.props;
    if (!onChange && typeof list !== 'function') return undefined;
    return (row, entry) => onChange?.(changeOf(this.values, row, entry));
  }

  onFill(): void {
    this.props.onFill?.(this.values);
  }

  isFilled(row: FormField, entry: FormEntry): boolean {
    return isFilled(row, entry);
  }

  /** Replaces all values; without an argument the form is empty. */
  replace = (values?: GivenValues<Values>): void => this.entries.replace(values);

  /** Sets the named entries and leaves the others. */
  set = (values: GivenValues<Values>): void => this.entries.set(values);

  /** Sets only entries that neither the user nor a choice has filled in. */
  propose = (values: GivenValues<Values>): void => this.entries.propose(values);

  clear = (names: (keyof Values & string)[] = []): void => this.entries.clear(names);

  get values(): Values {
    return this.entries.values;
  }

  /** Opens the row's picker above the form; one at a time. */
  private open = (row: FormField): void => {
    enterTyped(this);
    const { open } = fieldEditors[row.type];
    if (!open || row.disabled) return;
    const refusal = settingsOf(row).refusal?.();
    if (refusal) {
      unit.Toast.show(refusal);
      return;
    }
    this.destroySiblings();
    const answer = (result: unknown): void => {
      this.destroySiblings();
      this.answer(row, result);
    };
    const picker = { field: this.lookedUp(row), entry: this.entries.entryOf(row), answer, close: this.destroySiblings };
    this.siblings = Layer.show(() => <SearchPermission value={this.context as PermissionRecord}>{open(picker)}</SearchPermission>);
  };

  /** The row with all parameters of its look-up. */
  private lookedUp(field: FormField): FormField {
    const row = this.entries.within(field);
    const { params = {}, permission = this.context as PermissionRecord } = settingsOf(row);
    return { ...row, attr: { ...row.attr, params: withRel(params, permission) } };
  }

  private destroySiblings = (): void => {
    this.siblings?.close();
    this.siblings = undefined;
  };

  private answer = (row: FormField, answer: unknown): void => this.entries.choose(row, answer);

  private onText = (row: FormField, text: string, done: boolean): void => {
    if (done || this.entries.isTypedElsewhere(row)) enterTyped(this);
    if (done) return;
    this.entries.type(row, text);
    holdTyped(this, this.enter);
    if (settingsOf(row).isFollowed) this.enter();
  };

  private enter = (): boolean => this.entries.enter();

  private countUploads = (isUploading: boolean): void => void (this.uploads += isUploading ? 1 : -1);

  /** Whether going back would lose something that the user has entered, or a file that is still on its way. */
  get isUnsaved(): boolean {
    return this.uploads > 0 || isUnsaved(this.entries);
  }

  private holds = (): boolean | number => this.isUnsaved || lostChoices(this.entries);

  /** Gives what brings the entries back as they are now. Undefined if nothing was entered. */
  keep = (): (() => void) | undefined => (isEntered(this.entries) ? this.entries.keep() : undefined);

  /** Whether a submission adds the line that stands in these rows, if the user hasn't added it. */
  holdsLine(isFirst: boolean, rows?: FormField[]): HeldLine {
    return heldLine(this.entries, isFirst, rows);
  }

  /** Checks the rows, or some of them, and shows the first fault; true when the form may not be submitted. */
  requiredForm(rows?: FormField[]): boolean {
    enterTyped(this);
    const fault = (this.uploads ? uploadingMessage : faultOf(this.entries, rows)) ?? this.emptiedFault(rows);
    if (!fault) return false;
    unit.Toast.show(fault);
    this.reveal(faultyRow(this.entries, rows));
    return true;
  }

  /** Shows a row that may have been scrolled away. */
  reveal = (row?: FormField): void => this.ways.get(row?.name ?? '')?.();

  /** Refuses once what another choice has emptied. A quick second press comes before the user has read that. */
  private emptiedFault(rows?: FormField[]): string | undefined {
    const emptied = this.entries.takeEmptied(rows);
    if (!emptied.length) return undefined;
    noteRefused();
    this.reveal(emptied[0]);
    return emptiedMessage(emptied);
  }

  onSubmit(callback?: (values: Values) => void): void {
    if (!this.requiredForm()) callback?.(this.values);
  }

  /** The width of the column of titles, by the characters of the longest one. Values start where they do on details. */
  protected labelWidth(longest: number): number {
    return Math.max(80, 14 * longest - 4);
  }

  override render(): React.ReactNode {
    const { isSearch, below, style } = this.props;
    const list = this.entries.makeRows();
    const width = this.labelWidth(Math.max(0, ...list.map(({ title = '' }) => title.length)));
    const signs = list.some(({ onScan }) => onScan) ? SCAN_SIGN : 0;
    return (
      <View style={style}>
        <Unsaved holds={this.holds} />
        {list.map((field) => (
          <FormLine
            key={field.name}
            field={this.entries.within(field)}
            entryOf={this.entries.entryOf}
            labelWidth={width + signs}
            isSearch={isSearch}
            ways={this.ways}
            onOpen={this.open}
            onText={this.onText}
            onAnswer={this.answer}
            onUploading={this.countUploads}
          />
        ))}
        {below?.(this.values)}
      </View>
    );
  }
}
