import type { Choice } from '../picker/choice';
import { isCalledTheSame, isStillOffered } from './entries';
import { aboveOf, type FormEntry, type FormField } from './formField';
import type { Entries, Held } from './held';

interface Form {
  held: Held;
  rows: FormField[];
  /** The rows that it would have with other entries. */
  rowsFor: (entries: Entries) => FormField[];
}

/**
 * The names of the rows to empty when `now` takes the place of a choice: those that followed from the old one, depend on it or were meant
 * for it, and those that depend on these.
 */
export function emptiedWith(form: Form, name: string, now: FormEntry): string[] {
  const emptied = new Set([name]);
  // The loop also goes through what it adds.
  for (const each of emptied) dependingOn(form, each, each === name ? now : undefined).forEach((other) => emptied.add(other));
  emptied.delete(name);
  return [...emptied];
}

function dependingOn(form: Form, name: string, now: FormEntry): string[] {
  const { entries, origins } = form.held;
  const followed = Object.keys(entries).filter((other) => entries[other] !== undefined && origins[other]?.by === name);
  const isFirst = !(entries[name] as Choice | undefined)?.label;
  // What was typed before the first choice is meant for that one.
  const within = form.rows
    .filter((row) => aboveOf(row).some((above) => above.row === name) && !(isFirst && origins[row.name]?.own === 'typed'))
    .map((row) => row.name);
  return [...followed, ...within, ...meantFor(form, name, now)];
}

/** The rows that were meant for the old choice alone, not for the one that is made `now`. */
function meantFor({ held, rows, rowsFor }: Form, name: string, now: FormEntry): readonly string[] {
  const { entries, origins } = held;
  const before = entries[name] as Choice | undefined;
  const { empties = [], unitFor } = rows.find((row) => row.name === name) ?? {};
  const counted = unitFor ? [unitFor] : [];
  if (before?.label) return isCalledTheSame(before, now as Choice | undefined) ? [] : [...empties, ...counted];
  // The first choice may bring other lists, so choices from a list go. Typed and given entries stay, and so does what is still offered.
  const offered = rowsFor({ ...entries, [name]: now });
  const isNoLongerOffered = (other: string): boolean => {
    const row = offered.find((each) => each.name === other);
    return origins[other]?.own === 'chosen' && !(row && isStillOffered(row, entries[other]));
  };
  return [...empties.filter((other) => isNoLongerOffered(other) || origins[other]?.by), ...counted];
}
