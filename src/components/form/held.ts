import type { Choice } from '../picker/choice';
import { isKept, isSameChoice } from './entries';
import type { FormEntry, FormField } from './formField';

export type Entries = Record<string, FormEntry>;

/** How the user has entered something. */
export type Own = 'chosen' | 'scanned' | 'typed';

/** Where an entry came from. */
export interface Origin {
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

/** What a form holds. Each change makes another one, so an earlier one can be brought back. */
export interface Held {
  entries: Entries;
  /** The entries before the user entered anything. */
  given: Entries;
  /** By the names of the rows. */
  origins: Record<string, Origin>;
  /** The choices that gave way since the form was filled in or emptied. */
  left: readonly Left[];
}

/** A choice that gave way to another one, and what the form held with it. */
export interface Left {
  row: string;
  /** When it gave way, by the running number of the entries. */
  at: number;
  held: Held;
}

/** What it holds before the user has entered anything. */
export const untouched = (given: Entries): Held => ({ entries: given, given, origins: {}, left: [] });

export const withEntry = (held: Held, { name }: FormField, entry: FormEntry, origin: Origin): Held => ({
  ...held,
  entries: { ...held.entries, [name]: entry },
  origins: { ...held.origins, [name]: origin },
});

/** What it holds once the program has emptied these rows. No choice that gave way before comes back after that. */
export function without(held: Held, names: readonly string[]): Held {
  const rest = <Value>(record: Record<string, Value>): Record<string, Value> =>
    Object.fromEntries(Object.entries(record).filter(([name]) => !names.includes(name)));
  return { ...held, entries: rest(held.entries), origins: rest(held.origins), left: [] };
}

/** Whether a choice is made again: the one that stood in its row, and that its picker had answered. */
export function isMadeAgain(row: FormField, { entries, origins }: Held, now: FormEntry): boolean {
  const picked = origins[row.name]?.picked as Choice | undefined;
  return isKept(row, entries[row.name], now) && (!picked || isSameChoice(row, picked, now as Choice));
}
