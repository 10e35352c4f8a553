import { findPath } from '@/core/trees';
import type { Choice } from '../picker/choice';
import {
  fromValue,
  isFilled,
  isKept,
  isCalledTheSame,
  isUnlisted,
  isPicked,
  isSameChoice,
  isTypedInto,
  lengthMessage,
  missingMessage,
  numberMessage,
  plainValue,
  sentValue,
  takesSeveral,
  textOf,
  toEntry,
  unknownMessage,
  unnamedPath,
} from './entries';
import { Following } from './Following';
import { aboveOf, type FormEntry, type FormField, type FormValues, type GivenValues } from './formField';
import type { HeldLine } from './settleLine';

export type Entries = Record<string, FormEntry>;

/** How the user has entered something. */
export type Own = 'chosen' | 'scanned' | 'typed';

/** Where an entry came from. */
interface Known {
  /** By the user. Nothing: it was given with the form, or follows from something. */
  own?: Own;
  /** The row from whose choice it followed. */
  by?: string;
  /** What the picker answered, before anything was looked up for it. */
  picked?: FormEntry;
  /** The texts that it has emptied. */
  emptied?: Entries;
  /** Counts up: what is later than a choice is no answer to it. */
  at: number;
}

/** Whoever draws the form. */
export interface FormOwner<Values> {
  rows: (held: Values) => FormField<Values>[];
  draw: () => void;
  /** The user has entered something. `before` stood there until then. */
  onEnter?: (row: FormField, entry: FormEntry, before: FormEntry) => void;
  /** Rows were filled in that follow from a choice. */
  onFill?: () => void;
  /** Where a form has a rule of its own. */
  isFilled?: (row: FormField, entry: FormEntry) => boolean;
}

function entriesOf<Values>(rows: FormField<Values>[], given: GivenValues<Values>): Values {
  const byName = new Map<string, FormField>(rows.map((row) => [row.name, row]));
  return Object.fromEntries(Object.entries(given).map(([name, value]) => [name, fromValue(byName.get(name), value)])) as Values;
}

/** Lists and objects may be what rows depend on, and no entries. */
const asText = (value: unknown): unknown => (value === undefined || typeof value === 'object' ? value : { label: String(value), value });

/** Given values as entries, before there are rows: which ones there are may depend on what stands in others. */
function startOf<Values>(rows: FormOwner<Values>['rows'], given: GivenValues<Values> = {}): Values {
  const texts = Object.fromEntries(Object.entries(given).map(([name, value]) => [name, asText(value)]));
  return entriesOf(rows(texts as Values), given);
}

/** What a form holds, and where each entry came from. It knows nothing of drawing. */
export class FormEntries<Values extends object = FormValues> {
  /** Another object after each change: screens keep it. */
  values: Values;
  /** As they were last drawn. */
  rows: FormField<Values>[];
  private known = new Map<string, Known>();
  private moment = 0;
  /** What stood there before the user entered anything. */
  private given: Values;
  /** The row whose text was typed but doesn't count yet, and what stood there before. */
  private typing?: { row: FormField; before: FormEntry };
  /** Entries whose names are being looked for, or were not found. */
  private askedNames = new WeakSet<object>();
  private following = new Following(this);

  constructor(
    private owner: FormOwner<Values>,
    given?: GivenValues<Values>,
  ) {
    this.values = startOf((held) => owner.rows(held), given);
    this.given = this.values;
    this.rows = owner.rows(this.values);
  }

  private get held(): Entries {
    return this.values as Entries;
  }

  /** Before each drawing. Codes that were set before their rows were there find their names now. */
  makeRows(): FormField<Values>[] {
    this.rows = this.owner.rows(this.values);
    const named = entriesOf<Values>(this.rows, this.values) as Entries;
    if (Object.keys(named).some((name) => named[name] !== this.held[name])) {
      this.values = named as Values;
      this.rows = this.owner.rows(this.values);
    }
    return this.rows;
  }

  /** The form is gone: no answer counts any more. */
  stop(): void {
    this.following.stop();
  }

  private rowOf = (name: string): FormField | undefined => this.rows.find((row) => row.name === name);

  private store(entries: Entries): void {
    this.values = entries as Values;
    this.owner.draw();
  }

  /** Begins anew: nothing is the user's own. */
  replace(values: GivenValues<Values> = {}): void {
    this.known.clear();
    this.given = entriesOf(this.rows, values);
    this.store(this.given as Entries);
  }

  /** Begins anew with what is proposed. What was typed stays. */
  beginAnew(values: GivenValues<Values> = {}): void {
    const typed = this.typedIn(this.rows.filter((row) => !row.disabled && this.isFilled(row)));
    this.replace(values);
    this.set(typed as GivenValues<Values>, 'typed');
  }

  /** Sets the named entries and leaves the others. `own`: the user has entered them in another way. */
  set(values: GivenValues<Values>, own?: Own): void {
    this.put(entriesOf(this.rows, values) as Entries, (row, entry) => {
      // Nothing but a code is set there.
      const isScanned = row?.onScan && isFilled(row, entry);
      return { own: own ?? (isScanned ? 'scanned' : undefined) };
    });
  }

  /** The same, but only where neither the user nor a choice has filled anything in. */
  propose(values: GivenValues<Values>): void {
    const isFree = (name: string): boolean => !this.known.get(name)?.own && !this.known.get(name)?.by;
    this.set(Object.fromEntries(Object.entries(values).filter(([name]) => isFree(name))) as GivenValues<Values>);
  }

  clear(names: readonly string[]): void {
    names.forEach((name) => this.known.delete(name));
    this.store(Object.fromEntries(Object.entries(this.held).filter(([name]) => !names.includes(name))));
  }

  /** Sets what code has found. What says the same as before is still from where it was. */
  private put(found: Entries, origin: (row: FormField | undefined, entry: FormEntry, name: string) => Partial<Known>): void {
    for (const [name, entry] of Object.entries(found)) {
      const row = this.rowOf(name);
      if (!isKept(row, this.held[name], entry)) this.known.set(name, { at: ++this.moment, ...origin(row, entry, name) });
    }
    this.store({ ...this.held, ...found });
  }

  /** Of a path that was set by its codes, where the tree with their names has to be loaded first. */
  name(loaderOf: (row: FormField) => (() => Promise<Choice[]>) | undefined): void {
    for (const row of this.rows as FormField[]) {
      const entry = this.entryOf(row) as Choice;
      const codes = unnamedPath(row, entry);
      const load = codes && !this.askedNames.has(entry) ? loaderOf(row) : undefined;
      if (!codes || !load) continue;
      this.askedNames.add(entry);
      const find = (tree: Choice[]): void => {
        const path = findPath(tree, codes.length > 1 ? codes : codes[0]);
        if (path.length >= codes.length && this.entryOf(row) === entry) this.set({ [row.name]: path } as GivenValues<Values>);
      };
      // Where the tree could not be had, it is asked for once more with the next change of the form.
      load().then(find, () => this.askedNames.delete(entry));
    }
  }

  /** A picker or control has answered. */
  choose(row: FormField, answer: unknown): void {
    const now = toEntry(row, answer);
    const known = this.known.get(row.name);
    const own = isTypedInto(row) ? 'typed' : 'chosen';
    if (!this.isChosenAgain(row, now)) {
      this.change(row, now, { own, picked: now });
      return;
    }
    const { label, value } = now as Choice;
    const entry = { ...(this.entryOf(row) as Choice), ...(now as Choice), ...this.lookedUp(row), label, value };
    this.known.set(row.name, { at: 0, ...known, own, picked: now });
    this.store({ ...this.held, [row.name]: entry });
    this.following.again(row);
  }

  /** Whether somebody has only looked into the picker, and pressed what was ticked. */
  private isChosenAgain(row: FormField, now: FormEntry): boolean {
    if (!now || !isPicked(row) || !isKept(row, this.entryOf(row), now)) return false;
    const picked = this.known.get(row.name)?.picked;
    return !picked || isSameChoice(row, picked as Choice, now as Choice);
  }

  /** What was looked up for a choice since it was made, or given. */
  private lookedUp(row: FormField): Entries {
    const before = (this.known.get(row.name)?.picked ?? (this.given as Entries)[row.name]) as Entries | undefined;
    const now = this.entryOf(row) as unknown as Entries;
    return Object.fromEntries(Object.entries(now).filter(([fact, value]) => value !== before?.[fact]));
  }

  /** A key: it counts once the user does anything else. Draws nothing. */
  type(row: FormField, text: string): void {
    this.typing = { row, before: this.typing ? this.typing.before : this.entryOf(row) };
    this.known.set(row.name, { own: 'typed', at: ++this.moment });
    this.values = { ...this.values, [row.name]: toEntry(row, text) };
  }

  isTypedElsewhere(row: FormField): boolean {
    return this.typing !== undefined && this.typing.row.name !== row.name;
  }

  /** What was typed counts now, as one change. True: somebody computes with it. */
  enter(): boolean {
    const { typing } = this;
    this.typing = undefined;
    if (!typing) return false;
    const { row, before } = typing;
    const entry = this.entryOf(row);
    if (textOf(before as Choice) === textOf(entry as Choice)) this.owner.draw();
    else this.change(row, entry, { own: 'typed' });
    return Boolean(row.onChange ?? row.follow ?? this.owner.onEnter);
  }

  /** What has to be known of a choice could not be had. What was typed before it, or since, stands there again. */
  takeBack(row: FormField): void {
    const typed = { ...this.known.get(row.name)?.emptied, ...this.typedIn(this.rows) };
    this.change(row, undefined);
    const lost = Object.keys(typed).filter((name) => this.held[name] === undefined);
    if (!lost.length) return;
    this.set(Object.fromEntries(lost.map((name) => [name, typed[name]])) as GivenValues<Values>, 'typed');
    lost.forEach((name) => this.rowOf(name)?.onChange?.(typed[name]));
    this.owner.onFill?.();
  }

  private typedIn(rows: FormField[]): Entries {
    const typed = rows.filter((row) => this.ownOf(row) === 'typed' && this.entryOf(row) !== undefined);
    return Object.fromEntries(typed.map((row) => [row.name, this.entryOf(row)]));
  }

  /** Another choice, or another text: what was meant for the last one goes. */
  private change(row: FormField, entry: FormEntry, known: Partial<Known> = {}): void {
    const before = this.held;
    const [, ...emptied] = this.emptiedWith(row.name, entry);
    const others = (this.rows as FormField[]).filter(({ name }) => emptied.includes(name));
    const at = ++this.moment;
    const typed = this.typedIn(others);
    emptied.forEach((name) => this.known.set(name, { at }));
    this.known.set(row.name, { at, emptied: typed, ...known });
    this.store({ ...before, ...Object.fromEntries(emptied.map((name) => [name, undefined])), [row.name]: entry });
    others.forEach(({ onChange }) => onChange?.(undefined));
    row.onChange?.(entry);
    this.owner.onEnter?.(row, entry, before[row.name]);
    others.filter(({ name }) => before[name] !== undefined).forEach((other) => void this.following.follow(other));
    void this.following.follow(row);
  }

  /** What goes with a choice: what followed from it, what lies within it, what was meant for it, and what depends on these in turn. */
  private emptiedWith(name: string, now?: FormEntry, emptied = new Set([name])): Set<string> {
    const followed = Object.keys(this.held).filter((other) => this.held[other] !== undefined && this.known.get(other)?.by === name);
    const within = this.rows.filter((row) => aboveOf(row).some((above) => above.row === name)).map((row) => row.name);
    for (const other of [...followed, ...within, ...this.meantFor(name, now)]) {
      if (!emptied.has(other)) this.emptiedWith(other, undefined, emptied.add(other));
    }
    return emptied;
  }

  /** What was meant for one choice alone, and not for that which is made `now`. */
  private meantFor(name: string, now?: FormEntry): readonly string[] {
    const before = this.held[name] as Choice | undefined;
    const { empties = [] } = this.rowOf(name) ?? {};
    if (before?.label) return isCalledTheSame(before, now as Choice | undefined) ? [] : empties;
    // The first choice may bring another list. What was typed or given is meant for it, and so is a day or a town.
    const isListed = (other: string): boolean => {
      const row = this.rowOf(other);
      return this.known.get(other)?.own === 'chosen' && !(row && isUnlisted(row));
    };
    return empties.filter((other) => isListed(other) || this.known.get(other)?.by);
  }

  /**
   * Fills in what follows from a choice, but for what the user has entered since. What is only proposed leaves everything that was typed.
   * Answers the rows whose own choice is another one now.
   */
  fillIn(source: FormField, found: GivenValues<Values>, isProposal: boolean): FormField[] {
    const before = this.held;
    const since = this.known.get(source.name)?.at ?? 0;
    const isLeft = (name: string): boolean => {
      const { own, at = 0 } = this.known.get(name) ?? {};
      const row = this.rowOf(name);
      const isFromList = own === 'chosen' && !(row && isUnlisted(row));
      return Boolean(own && plainValue(before[name])) && (at > since || (isProposal && !isFromList));
    };
    const withName = (name: string): readonly string[] => source.together?.find((names) => names.includes(name)) ?? [name];
    const filled = Object.entries(found).filter(([name]) => name === source.name || !withName(name).some(isLeft));
    const chosen = this.known.get(source.name);
    this.put(entriesOf(this.rows, Object.fromEntries(filled) as GivenValues<Values>) as Entries, (_row, _entry, name) =>
      name === source.name ? { ...chosen } : { by: source.name },
    );
    this.owner.onFill?.();
    const others = (this.rows as FormField[]).filter((row) => row.name in found && row.name !== source.name && isPicked(row));
    return others.filter((row) => !isKept(row, before[row.name], this.entryOf(row)));
  }

  entryOf = ({ name }: FormField): FormEntry => this.held[name];

  isFilled(row: FormField): boolean {
    const entry = this.entryOf(row);
    return this.owner.isFilled?.(row, entry) ?? isFilled(row, entry);
  }

  /** The row as the choices on which it depends leave it: its look-up is told them, and it is locked while one is missing. */
  within(row: FormField): FormField {
    const above = aboveOf(row).map(({ row: name, as, isNeeded }) => {
      const rowAbove = this.rowOf(name);
      const value = sentValue(rowAbove, (this.values as FormValues)[name] ?? rowAbove?.value) ?? '';
      return { as, value, title: rowAbove?.title ?? '', isMissing: isNeeded && value === '' };
    });
    const told = Object.fromEntries(above.map(({ as, value }) => [as, value]));
    const attr = { ...row.attr, params: { ...row.attr?.params, ...told } };
    const missing = above.find(({ isMissing }) => isMissing);
    if (!missing && !row.waitsFor) return { ...row, attr };
    return { ...row, disabled: true, attr: { ...attr, placeholder: `请先选择${missing ? missing.title : row.waitsFor}` } };
  }

  /** What the user reads who submits: the first thing that is wrong. */
  faultOf(rows: FormField[] = this.rows): string | undefined {
    const values = this.values as FormValues;
    const missing = rows.filter((row) => row.required && !this.isFilled(row));
    return unknownMessage(missing, values) ?? missingMessage(missing) ?? lengthMessage(rows, values) ?? numberMessage(rows, values);
  }

  private ownOf = (row: FormField): Own | undefined => this.known.get(row.name)?.own;

  /** Something in it is the user's own. */
  get isEntered(): boolean {
    return this.rows.some((row: FormField) => this.ownOf(row) && this.isFilled(row));
  }

  /**
   * Whether going back would lose something that was not there at first: a text, a code or a file. What was merely chosen is soon
   * chosen again, unless it is a lot.
   */
  get isUnsaved(): boolean {
    const entered = this.rows.filter((row: FormField) => {
      const [entry, given] = [this.entryOf(row), (this.given as Entries)[row.name]];
      return this.ownOf(row) && (isFilled(row, entry) || isFilled(row, given)) && !isKept(row, given, entry);
    });
    const choices = entered.flatMap((row: FormField) => (takesSeveral(row) && (this.entryOf(row) as Choice | undefined)?.value) || [row]);
    return choices.length >= 3 || entered.some((row: FormField) => row.type === 'upload' || this.ownOf(row) !== 'chosen');
  }

  /**
   * Whether a submission makes a line of what stands in these rows, although it was not added. What was typed must not be lost.
   * A choice may have been a touch too many: where something can be typed, only the first line counts by itself, with the figures
   * that the form has filled in. Otherwise the user is asked.
   */
  heldLine(isFirst: boolean, rows: FormField[] = this.rows): HeldLine {
    const filled = rows.filter((row) => this.isFilled(row));
    const owned = filled.map(this.ownOf);
    if (owned.includes('typed') || owned.includes('scanned')) return 'surely';
    const isComplete = filled.length > 0 && rows.every((row) => filled.includes(row) || !(row.required || row.isMarked));
    if (isComplete && (isFirst || !rows.some(isTypedInto))) return 'surely';
    return owned.includes('chosen') ? 'perhaps' : 'no';
  }
}
