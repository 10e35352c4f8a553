import { findPath } from '@/core/trees';
import { manyChoices } from '../overlay/aroundDialog';
import type { Choice } from '../picker/choice';
import {
  fromValue,
  isFilled,
  isKept,
  isCalledTheSame,
  isStillOffered,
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
  /** How the user has entered it. Undefined if it was given with the form, or follows from a choice. */
  own?: Own;
  /** The row whose choice it follows from. */
  by?: string;
  /** What the picker answered, before anything was looked up for it. */
  picked?: FormEntry;
  /** The typed texts that this choice has emptied. */
  emptied?: Entries;
  /** A running number: an entry with a higher one than a choice was made after it. */
  at: number;
}

/** A choice that gave way to another one, and what brings back the form as it stood with that choice. */
interface Left {
  row: string;
  choice: FormEntry;
  picked?: FormEntry;
  at: number;
  bringBack: () => void;
}

/** Whether a choice is made again: the one that stood in a row, and that its picker had answered. */
const isMadeAgain = (row: FormField, choice: FormEntry, picked: FormEntry, now: FormEntry): boolean =>
  isKept(row, choice, now) && (!picked || isSameChoice(row, picked as Choice, now as Choice));

/** What the form needs from the component that draws it. */
export interface FormOwner<Values> {
  rows: (held: Values) => FormField<Values>[];
  draw: () => void;
  /** The user has changed an entry. `before` is the old one. */
  onEnter?: (row: FormField, entry: FormEntry, before: FormEntry) => void;
  /** Rows that follow from a choice were filled in. */
  onFill?: () => void;
  /** Replaces the usual rule, if the form has its own. */
  isFilled?: (row: FormField, entry: FormEntry) => boolean;
}

function entriesOf<Values>(rows: FormField<Values>[], given: GivenValues<Values>): Values {
  const byName = new Map<string, FormField>(rows.map((row) => [row.name, row]));
  return Object.fromEntries(Object.entries(given).map(([name, value]) => [name, fromValue(byName.get(name), value)])) as Values;
}

/** A plain value as an entry. Lists and objects stay as they are: rows may depend on them. */
const asText = (value: unknown): unknown => (value === undefined || typeof value === 'object' ? value : { label: String(value), value });

/** Given values as entries. These are needed before the rows, since which rows there are may depend on them. */
function startOf<Values>(rows: FormOwner<Values>['rows'], given: GivenValues<Values> = {}): Values {
  const texts = Object.fromEntries(Object.entries(given).map(([name, value]) => [name, asText(value)]));
  return entriesOf(rows(texts as Values), given);
}

/** What a form holds, and where each entry came from. It knows nothing of drawing. */
export class FormEntries<Values extends object = FormValues> {
  /** A new object after each change, since screens keep the old one. */
  values: Values;
  /** As they were last drawn. */
  rows: FormField<Values>[];
  private known = new Map<string, Known>();
  /** The choices that gave way since the form was filled in or emptied. */
  private left: readonly Left[] = [];
  private moment = 0;
  /** The names of rows that may stay empty, and that another choice has emptied. */
  private unmissed = new Set<string>();
  /** The entries before the user entered anything. */
  private given: Values;
  /** The row whose typed text doesn't count yet, and its entry before the typing. */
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

  /** Called before each drawing. Codes that were set before their rows existed get their names now. */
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

  /** Replaces all entries. None of them counts as the user's own. */
  replace(values: GivenValues<Values> = {}): void {
    this.known.clear();
    this.left = [];
    this.unmissed.clear();
    this.given = entriesOf(this.rows, values);
    this.store(this.given as Entries);
  }

  /** Gives what brings the entries back as they are now. */
  keep(): () => void {
    const { values, given, left } = this;
    const known = new Map(this.known);
    return () => {
      // What is still looked up is for the entries that give way.
      this.following.stop();
      Object.assign(this, { given, left, known: new Map(known) });
      this.store(values as Entries);
    };
  }

  /** Replaces all entries with proposed ones, except typed texts and choices that are still offered. */
  beginAnew(values: GivenValues<Values> = {}): void {
    const before = this.held;
    const entered = this.rows.filter((row) => !row.disabled && this.isFilled(row));
    const chosen = entered.filter((row) => this.ownOf(row) === 'chosen');
    const typed = this.typedIn(entered);
    this.replace(values);
    for (const { name } of chosen) {
      // What a row offers may depend on those above it.
      this.makeRows();
      const row = this.rowOf(name);
      if (row && isStillOffered(row, before[name])) this.set({ [name]: before[name] } as GivenValues<Values>, 'chosen');
    }
    this.set(typed as GivenValues<Values>, 'typed');
  }

  /** Sets the named entries and leaves the others. `own`: how the user has entered them, if they have. */
  set(values: GivenValues<Values>, own?: Own): void {
    this.put(entriesOf(this.rows, values) as Entries, (row, entry) => {
      // Rows with a scan icon are only set after a scan.
      const isScanned = row?.onScan && isFilled(row, entry);
      return { own: own ?? (isScanned ? 'scanned' : undefined) };
    });
  }

  /** Sets only entries that neither the user nor a choice has filled in. */
  propose(values: GivenValues<Values>): void {
    const isFree = (name: string): boolean => !this.known.get(name)?.own && !this.known.get(name)?.by;
    this.set(Object.fromEntries(Object.entries(values).filter(([name]) => isFree(name))) as GivenValues<Values>);
  }

  clear(names: readonly string[]): void {
    this.left = [];
    names.forEach((name) => this.known.delete(name));
    this.store(Object.fromEntries(Object.entries(this.held).filter(([name]) => !names.includes(name))));
  }

  /** Sets entries that the program has found. An entry that says the same as before keeps its origin. */
  private put(found: Entries, origin: (row: FormField | undefined, entry: FormEntry, name: string) => Partial<Known>): void {
    for (const [name, entry] of Object.entries(found)) {
      const row = this.rowOf(name);
      if (!isKept(row, this.held[name], entry)) this.known.set(name, { at: ++this.moment, ...origin(row, entry, name) });
    }
    this.store({ ...this.held, ...found });
  }

  /** Finds the names of paths that were set by their codes, if the tree with the names has to be loaded first. */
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
      // If the tree could not be loaded, the next change of the form tries again.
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

  /** Whether the user has only opened the picker and pressed the choice that was ticked already. */
  private isChosenAgain(row: FormField, now: FormEntry): boolean {
    return Boolean(now) && isPicked(row) && isMadeAgain(row, this.entryOf(row), this.known.get(row.name)?.picked, now);
  }

  /** What was looked up for a choice since it was made, or given. */
  private lookedUp(row: FormField): Entries {
    const before = (this.known.get(row.name)?.picked ?? (this.given as Entries)[row.name]) as Entries | undefined;
    const now = this.entryOf(row) as unknown as Entries;
    return Object.fromEntries(Object.entries(now).filter(([fact, value]) => value !== before?.[fact]));
  }

  /** Takes the text after each key. It counts once the user does anything else. Draws nothing. */
  type(row: FormField, text: string): void {
    this.typing = { row, before: this.typing ? this.typing.before : this.entryOf(row) };
    this.known.set(row.name, { own: 'typed', at: ++this.moment });
    this.values = { ...this.values, [row.name]: toEntry(row, text) };
  }

  isTypedElsewhere(row: FormField): boolean {
    return this.typing !== undefined && this.typing.row.name !== row.name;
  }

  /** The typed text counts now, as one change. Returns true if anything depends on it. */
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

  /** Removes a choice if its facts could not be loaded. Texts that were typed before it, or since, are restored. */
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

  /** Sets another choice or text, and empties what was meant for the last one. */
  private change(row: FormField, entry: FormEntry, known: Partial<Known> = {}): void {
    const before = this.held;
    const mistaken = this.left.findLast((left) => left.row === row.name && this.isTakenBack(row, left, entry));
    const at = ++this.moment;
    // Whoever empties a row by hand misses nothing.
    this.unmissed.delete(row.name);
    if (mistaken) {
      mistaken.bringBack();
      // What was given counts as the user's own now, and as entered before all else: no proposal replaces it.
      const given = Object.keys(this.held).filter((name) => name !== row.name && !this.known.has(name));
      given.forEach((name) => this.known.set(name, { own: 'chosen', at: 0 }));
      // Some rows are there for this choice alone.
      this.makeRows();
    } else {
      const [, ...emptied] = this.emptiedWith(row.name, entry);
      const emptiedRows = (this.rows as FormField[]).filter(({ name }) => emptied.includes(name));
      const typed = this.typedIn(emptiedRows);
      emptiedRows.filter(this.isUnmissed).forEach(({ name }) => this.unmissed.add(name));
      if (isPicked(row)) this.left = [...this.left, this.leftNow(row, at)];
      emptied.forEach((name) => this.known.set(name, { at }));
      this.known.set(row.name, { at, emptied: typed, ...known });
      this.store({ ...before, ...Object.fromEntries(emptied.map((name) => [name, undefined])), [row.name]: entry });
    }
    const others = (this.rows as FormField[]).filter(({ name }) => name !== row.name && before[name] !== this.held[name]);
    others.forEach((other) => other.onChange?.(this.entryOf(other)));
    row.onChange?.(entry);
    this.owner.onEnter?.(row, entry, before[row.name]);
    if (mistaken) void this.followAgain([row, ...others]);
    else [...others, row].forEach((each) => void this.following.follow(each));
  }

  /** Looks up what follows from choices that came back, one after the other: some screens keep the facts that the next one needs. */
  private async followAgain(rows: FormField[]): Promise<void> {
    // oxlint-disable-next-line no-await-in-loop -- one after the other.
    for (const row of rows) await this.following.follow(row);
  }

  private leftNow(row: FormField, at: number): Left {
    const picked = this.known.get(row.name)?.picked;
    return { row: row.name, choice: this.entryOf(row), picked, at, bringBack: this.keep() };
  }

  /** Whether the user comes back to a choice, and has entered nothing else since: they had made another one by mistake. */
  private isTakenBack(row: FormField, { choice, picked, at }: Left, now: FormEntry): boolean {
    const isSince = ([name, { own, at: enteredAt }]: [string, Known]): boolean => name !== row.name && Boolean(own) && enteredAt > at;
    return isMadeAgain(row, choice, picked, now) && ![...this.known].some(isSince);
  }

  /** The rows to empty with a choice: those that followed from it, depend on it or were meant for it, and those that depend on these. */
  private emptiedWith(name: string, now?: FormEntry, emptied = new Set([name])): Set<string> {
    const followed = Object.keys(this.held).filter((other) => this.held[other] !== undefined && this.known.get(other)?.by === name);
    const isFirst = !(this.held[name] as Choice | undefined)?.label;
    // What was typed before the first choice is meant for that one.
    const within = (this.rows as FormField[])
      .filter((row) => aboveOf(row).some((above) => above.row === name) && !(isFirst && this.ownOf(row) === 'typed'))
      .map((row) => row.name);
    for (const other of [...followed, ...within, ...this.meantFor(name, now)]) {
      if (!emptied.has(other)) this.emptiedWith(other, undefined, emptied.add(other));
    }
    return emptied;
  }

  /** The rows that were meant for the old choice alone, not for the one that is made `now`. */
  private meantFor(name: string, now?: FormEntry): readonly string[] {
    const before = this.held[name] as Choice | undefined;
    const { empties = [], unitFor } = this.rowOf(name) ?? {};
    const counted = unitFor ? [unitFor] : [];
    if (before?.label) return isCalledTheSame(before, now as Choice | undefined) ? [] : [...empties, ...counted];
    // The first choice may bring other lists, so choices from a list go. Typed and given entries stay, and so does what is still offered.
    const rows: FormField[] = this.owner.rows({ ...this.values, [name]: now });
    const isListed = (other: string): boolean => {
      const row = rows.find((each) => each.name === other);
      return this.known.get(other)?.own === 'chosen' && !(row && isStillOffered(row, this.held[other]));
    };
    return [...empties.filter((other) => isListed(other) || this.known.get(other)?.by), ...counted];
  }

  /**
   * Fills in what follows from a choice, except rows that the user has entered since. A proposal never replaces typed text.
   * Returns the other rows whose choice has changed by this.
   */
  fillIn(source: FormField, found: GivenValues<Values>, isProposal: boolean): FormField[] {
    const before = this.held;
    const since = this.known.get(source.name)?.at ?? 0;
    const isLeft = (name: string): boolean => {
      const { own, at = 0 } = this.known.get(name) ?? {};
      const row = this.rowOf(name);
      const isFromList = own === 'chosen' && !(row && isUnlisted(row));
      return Boolean(own && plainValue(before[name])) && (at >= since || (isProposal && !isFromList));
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

  /** The row with the choices that it depends on: its look-up gets them, and the row is locked while one is missing. */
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

  private missingIn = (rows: FormField[]): FormField[] => rows.filter((row) => row.required && !this.isFilled(row));

  /** Whether a row still holds what it was given. Computers take longer texts than phones do. */
  private isAsGiven = (row: FormField): boolean => isKept(row, (this.given as Entries)[row.name], this.entryOf(row));

  /** The message when the user submits: the first thing that is wrong. */
  faultOf(rows: FormField[] = this.rows): string | undefined {
    const values = this.values as FormValues;
    const missing = this.missingIn(rows);
    const entered = rows.filter((row) => !this.isAsGiven(row));
    return unknownMessage(missing, values) ?? missingMessage(missing) ?? lengthMessage(entered, values) ?? numberMessage(rows, values);
  }

  /** The first row that this message is about. */
  faultyRow(rows: FormField[] = this.rows): FormField | undefined {
    const fault = this.faultOf(rows);
    // Several empty rows have one message.
    return fault ? (rows.find((row) => this.faultOf([row]) === fault) ?? this.missingIn(rows)[0]) : undefined;
  }

  /** Rows that another choice has emptied, and that may stay empty: nobody would miss what stood there. Each is named once. */
  takeEmptied(rows: FormField[] = this.rows): FormField[] {
    return rows.filter((row) => this.unmissed.delete(row.name) && !row.disabled && !this.isFilled(row));
  }

  /** Whether a row may stay empty, and holds what the user has entered without a list, and what didn't follow from a choice. */
  private isUnmissed = (row: FormField): boolean => {
    const isFree = isTypedInto(row) || isUnlisted(row) || row.type === 'upload' || row.type === 'dialog';
    return isFree && !row.required && !row.isMarked && this.isFilled(row) && !this.known.get(row.name)?.by;
  };

  private ownOf = (row: FormField): Own | undefined => this.known.get(row.name)?.own;

  /** Whether the user has entered anything. */
  get isEntered(): boolean {
    return this.rows.some((row: FormField) => this.ownOf(row) && this.isFilled(row));
  }

  /** The rows that the user has changed. */
  private get changed(): FormField[] {
    return (this.rows as FormField[]).filter((row) => {
      const [entry, given] = [this.entryOf(row), (this.given as Entries)[row.name]];
      return this.ownOf(row) && (isFilled(row, entry) || isFilled(row, given)) && !isKept(row, given, entry);
    });
  }

  /** How many choices going back would lose. */
  get lostChoices(): number {
    return this.changed.flatMap((row) => (takesSeveral(row) && (this.entryOf(row) as Choice | undefined)?.value) || [row]).length;
  }

  /** Whether going back would lose a text, a code or a file that the user has entered, or many choices. */
  get isUnsaved(): boolean {
    return this.lostChoices >= manyChoices || this.changed.some((row) => row.type === 'upload' || this.ownOf(row) !== 'chosen');
  }

  /**
   * Whether a submission adds the line that stands in these rows, if the user hasn't added it. Typed text must not be lost.
   * A mere choice may be a slip: if the form has rows to type in, only the first line is added without a question, with the figures
   * that the form has filled in. Figures that are typed as they were filled in make no further line, unless they complete one: the next
   * piece is often the same as the last.
   */
  heldLine(isFirst: boolean, rows: FormField[] = this.rows): HeldLine {
    const filled = rows.filter((row) => this.isFilled(row));
    const owned = filled.filter((row) => isFirst || !this.isAsGiven(row)).map(this.ownOf);
    if (owned.includes('typed') || owned.includes('scanned')) return 'surely';
    const isComplete = filled.length > 0 && rows.every((row) => filled.includes(row) || !(row.required || row.isMarked));
    if (isComplete && (isFirst || !rows.some(isTypedInto))) return 'surely';
    const isTypedAgain = isComplete && filled.some((row) => this.ownOf(row));
    return isTypedAgain || owned.includes('chosen') ? 'perhaps' : 'no';
  }
}
