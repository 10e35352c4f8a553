import { findPath } from '@/core/trees';
import type { Choice } from '../picker/choice';
import {
  fromValue,
  isFilled,
  isKept,
  isStillOffered,
  isUnlisted,
  isPicked,
  isTypedInto,
  plainValue,
  sentValue,
  textOf,
  toEntry,
  unnamedPath,
} from './entries';
import { emptiedWith } from './emptiedWith';
import { Following } from './Following';
import { aboveOf, type FormEntry, type FormField, type FormValues, type GivenValues } from './formField';
import { type Entries, type Held, isMadeAgain, type Left, type Origin, type Own, untouched, withEntry, without } from './held';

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

/** Holds the entries of a form, and changes with each one those that depend on it. It knows nothing of drawing. */
export class FormEntries<Values extends object = FormValues> {
  /** As they were last drawn. */
  rows: FormField<Values>[];
  private held: Held;
  /** Counts what was entered, chosen or set. */
  private moment = 0;
  /** The names of rows that may stay empty, and that another choice has emptied. */
  private unmissed = new Set<string>();
  /** The row whose typed text doesn't count yet, and its entry before the typing. */
  private typing?: { row: FormField; before: FormEntry };
  /** Entries whose names are being looked for, or were not found. */
  private askedNames = new WeakSet<object>();
  private following = new Following(this);

  constructor(
    private owner: FormOwner<Values>,
    given?: GivenValues<Values>,
  ) {
    this.held = untouched(startOf((held) => owner.rows(held), given) as Entries);
    this.rows = owner.rows(this.values);
  }

  /** A new object after each change, since screens keep the old one. */
  get values(): Values {
    return this.held.entries as Values;
  }

  /** Called before each drawing. Codes that were set before their rows existed get their names now. */
  makeRows(): FormField<Values>[] {
    this.rows = this.owner.rows(this.values);
    const { entries } = this.held;
    const named = entriesOf<Values>(this.rows, this.values) as Entries;
    if (Object.keys(named).some((name) => named[name] !== entries[name])) {
      this.held = { ...this.held, entries: named };
      this.rows = this.owner.rows(this.values);
    }
    return this.rows;
  }

  /** The form is gone: no answer counts any more. */
  stop(): void {
    this.following.stop();
  }

  private hold(changed: Partial<Held>): void {
    this.held = { ...this.held, ...changed };
    this.owner.draw();
  }

  private rowOf = (name: string): FormField | undefined => this.rows.find((row) => row.name === name);

  entryOf = ({ name }: FormField): FormEntry => this.held.entries[name];

  givenOf = ({ name }: FormField): FormEntry => this.held.given[name];

  /** How the user has entered what stands in a row, if they have. */
  ownOf = ({ name }: FormField): Own | undefined => this.held.origins[name]?.own;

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

  // What the program sets

  /** Replaces all entries. None of them counts as the user's own. */
  replace(values: GivenValues<Values> = {}): void {
    this.unmissed.clear();
    this.hold(untouched(entriesOf(this.rows, values) as Entries));
  }

  /** Gives what brings the entries back as they are now. */
  keep(): () => void {
    const { held } = this;
    return () => this.bringBack(held);
  }

  private bringBack(held: Held): void {
    // What is still looked up is for the entries that give way.
    this.following.stop();
    this.hold(held);
  }

  /** Replaces all entries with proposed ones, except typed texts and choices that are still offered. */
  beginAnew(values: GivenValues<Values> = {}): void {
    const { entries } = this.held;
    const entered = this.rows.filter((row) => !row.disabled && this.isFilled(row));
    const chosen = entered.filter((row) => this.ownOf(row) === 'chosen');
    const typed = this.typedIn(entered);
    this.replace(values);
    for (const { name } of chosen) {
      // What a row offers may depend on those above it.
      this.makeRows();
      const row = this.rowOf(name);
      if (row && isStillOffered(row, entries[name])) this.set({ [name]: entries[name] } as GivenValues<Values>, 'chosen');
    }
    this.set(typed as GivenValues<Values>, 'typed');
  }

  /** Sets the named entries and leaves the others. `own`: how the user has entered them, if they have. */
  set(values: GivenValues<Values>, own?: Own): void {
    this.put(entriesOf(this.rows, values) as Entries, (name, entry) => {
      const row = this.rowOf(name);
      // Rows with a scan icon are only set after a scan.
      const isScanned = row?.onScan && isFilled(row, entry);
      return { own: own ?? (isScanned ? 'scanned' : undefined) };
    });
  }

  /** Sets only entries that neither the user nor a choice has filled in. */
  propose(values: GivenValues<Values>): void {
    const { origins } = this.held;
    const isFree = (name: string): boolean => !origins[name]?.own && !origins[name]?.by;
    this.set(Object.fromEntries(Object.entries(values).filter(([name]) => isFree(name))) as GivenValues<Values>);
  }

  clear(names: readonly string[]): void {
    this.hold(without(this.held, names));
  }

  /** Sets entries that the program has found. An entry that says the same as before keeps its origin. */
  private put(found: Entries, originOf: (name: string, entry: FormEntry) => Partial<Origin>): void {
    const { entries, origins } = this.held;
    const changed = Object.entries(found).filter(([name, entry]) => !isKept(this.rowOf(name), entries[name], entry));
    const anew = changed.map(([name, entry]) => [name, { at: ++this.moment, ...originOf(name, entry) }]);
    this.hold({ entries: { ...entries, ...found }, origins: { ...origins, ...Object.fromEntries(anew) } });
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

  // What the user enters

  /** A picker or control has answered. */
  choose(row: FormField, answer: unknown): void {
    const { held } = this;
    const now = toEntry(row, answer);
    const own = isTypedInto(row) ? 'typed' : 'chosen';
    // The user may only have opened the picker, and pressed the choice that was ticked already.
    if (!now || !isPicked(row) || !isMadeAgain(row, held, now)) {
      this.change(row, now, { own, picked: now });
      return;
    }
    const { label, value } = now as Choice;
    const entry = { ...(this.entryOf(row) as Choice), ...(now as Choice), ...this.lookedUp(row), label, value };
    this.hold(withEntry(held, row, entry, { at: 0, ...held.origins[row.name], own, picked: now }));
    this.following.again(row);
  }

  /** What was looked up for a choice since it was made, or given. */
  private lookedUp(row: FormField): Entries {
    const { given, origins } = this.held;
    const before = (origins[row.name]?.picked ?? given[row.name]) as Entries | undefined;
    const now = this.entryOf(row) as unknown as Entries;
    return Object.fromEntries(Object.entries(now).filter(([fact, value]) => value !== before?.[fact]));
  }

  /** Takes the text after each key. It counts once the user does anything else. Draws nothing. */
  type(row: FormField, text: string): void {
    this.typing = { row, before: this.typing ? this.typing.before : this.entryOf(row) };
    this.held = withEntry(this.held, row, toEntry(row, text), { own: 'typed', at: ++this.moment });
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
    const typed = { ...this.held.origins[row.name]?.emptied, ...this.typedIn(this.rows) };
    this.change(row, undefined);
    const lost = Object.keys(typed).filter((name) => this.held.entries[name] === undefined);
    if (!lost.length) return;
    this.set(Object.fromEntries(lost.map((name) => [name, typed[name]])) as GivenValues<Values>, 'typed');
    lost.forEach((name) => this.rowOf(name)?.onChange?.(typed[name]));
    this.owner.onFill?.();
  }

  private typedIn(rows: FormField[]): Entries {
    const typed = rows.filter((row) => this.ownOf(row) === 'typed' && this.entryOf(row) !== undefined);
    return Object.fromEntries(typed.map((row) => [row.name, this.entryOf(row)]));
  }

  // What changes with it

  /** Sets another choice or text, tells the rows that have changed, and looks up what follows from them. */
  private change(row: FormField, entry: FormEntry, origin: Partial<Origin> = {}): void {
    const before = this.held.entries;
    const earlier = this.held.left.findLast((left) => left.row === row.name && this.isBackTo(row, left, entry));
    // Whoever empties a row by hand misses nothing.
    this.unmissed.delete(row.name);
    if (earlier) this.goBackTo(row, earlier);
    else this.giveWay(row, entry, origin);
    const others = (this.rows as FormField[]).filter(({ name }) => name !== row.name && before[name] !== this.held.entries[name]);
    others.forEach((other) => other.onChange?.(this.entryOf(other)));
    row.onChange?.(entry);
    this.owner.onEnter?.(row, entry, before[row.name]);
    if (earlier) void this.followAgain([row, ...others]);
    else [...others, row].forEach((each) => void this.following.follow(each));
  }

  /** Whether the user comes back to a choice, and has entered nothing else since: they had made another one by mistake. */
  private isBackTo(row: FormField, { at, held }: Left, now: FormEntry): boolean {
    const isSince = ([name, origin]: [string, Origin]): boolean => name !== row.name && Boolean(origin.own) && origin.at > at;
    return isMadeAgain(row, held, now) && !Object.entries(this.held.origins).some(isSince);
  }

  /** Brings back the form as it stood with a choice. */
  private goBackTo(row: FormField, { held }: Left): void {
    // What was given counts as the user's own now, and as entered before all else: no proposal replaces it.
    const given = Object.keys(held.entries).filter((name) => name !== row.name && !held.origins[name]);
    const origins = Object.fromEntries(given.map((name) => [name, { own: 'chosen', at: 0 } as const]));
    this.bringBack({ ...held, origins: { ...held.origins, ...origins } });
    // Some rows are there for this choice alone.
    this.makeRows();
  }

  /** Sets the entry, and empties what was meant for the last one. If that was a choice, the user may come back to it. */
  private giveWay(row: FormField, entry: FormEntry, origin: Partial<Origin>): void {
    const { held } = this;
    const at = ++this.moment;
    const rowsFor = (entries: Entries): FormField[] => this.owner.rows(entries as Values);
    const names = emptiedWith({ held, rows: this.rows, rowsFor }, row.name, entry);
    const emptied = (this.rows as FormField[]).filter(({ name }) => names.includes(name));
    emptied.filter(this.isUnmissed).forEach(({ name }) => this.unmissed.add(name));
    const none = Object.fromEntries(names.map((name) => [name, undefined]));
    const since = Object.fromEntries(names.map((name) => [name, { at }]));
    this.hold({
      entries: { ...held.entries, ...none, [row.name]: entry },
      origins: { ...held.origins, ...since, [row.name]: { at, emptied: this.typedIn(emptied), ...origin } },
      left: isPicked(row) ? [...held.left, { row: row.name, at, held }] : held.left,
    });
  }

  /** Looks up what follows from choices that came back, one after the other: some screens keep the facts that the next one needs. */
  private async followAgain(rows: FormField[]): Promise<void> {
    // oxlint-disable-next-line no-await-in-loop -- one after the other.
    for (const row of rows) await this.following.follow(row);
  }

  /**
   * Fills in what follows from a choice, except rows that the user has entered since. A proposal never replaces typed text.
   * Returns the other rows whose choice has changed by this.
   */
  fillIn(source: FormField, found: GivenValues<Values>, isProposal: boolean): FormField[] {
    const { entries: before, origins } = this.held;
    const chosen = origins[source.name];
    const since = chosen?.at ?? 0;
    const isLeft = (name: string): boolean => {
      const { own, at = 0 } = origins[name] ?? {};
      const row = this.rowOf(name);
      const isFromList = own === 'chosen' && !(row && isUnlisted(row));
      return Boolean(own && plainValue(before[name])) && (at >= since || (isProposal && !isFromList));
    };
    const withName = (name: string): readonly string[] => source.together?.find((names) => names.includes(name)) ?? [name];
    const filled = Object.entries(found).filter(([name]) => name === source.name || !withName(name).some(isLeft));
    this.put(entriesOf(this.rows, Object.fromEntries(filled) as GivenValues<Values>) as Entries, (name) =>
      name === source.name ? { ...chosen } : { by: source.name },
    );
    this.owner.onFill?.();
    const others = (this.rows as FormField[]).filter((row) => row.name in found && row.name !== source.name && isPicked(row));
    return others.filter((row) => !isKept(row, before[row.name], this.entryOf(row)));
  }

  /** Rows that another choice has emptied, and that may stay empty: nobody would miss what stood there. Each is named once. */
  takeEmptied(rows: FormField[] = this.rows): FormField[] {
    return rows.filter((row) => this.unmissed.delete(row.name) && !row.disabled && !this.isFilled(row));
  }

  /** Whether a row may stay empty, and holds what the user has entered without a list, and what didn't follow from a choice. */
  private isUnmissed = (row: FormField): boolean => {
    const isFree = isTypedInto(row) || isUnlisted(row) || row.type === 'upload' || row.type === 'dialog';
    return isFree && !row.required && !row.isMarked && this.isFilled(row) && !this.held.origins[row.name]?.by;
  };
}
