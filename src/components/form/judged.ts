import { manyChoices } from '../overlay/aroundDialog';
import type { Choice } from '../picker/choice';
import { isFilled, isKept, isTypedInto, lengthMessage, missingMessage, numberMessage, takesSeveral, unknownMessage } from './entries';
import type { FormEntries } from './FormEntries';
import type { FormField } from './formField';
import type { HeldLine } from './settleLine';

/** A form as it stands. What is said of it here changes nothing. */
type Form = Pick<FormEntries<any>, 'rows' | 'values' | 'entryOf' | 'givenOf' | 'ownOf' | 'isFilled'>;

const missingIn = (form: Form, rows: FormField[]): FormField[] => rows.filter((row) => row.required && !form.isFilled(row));

/** Whether a row still holds what it was given. Computers take longer texts than phones do. */
const isAsGiven = (form: Form, row: FormField): boolean => isKept(row, form.givenOf(row), form.entryOf(row));

/** The message when the user submits: the first thing that is wrong. */
export function faultOf(form: Form, rows: FormField[] = form.rows): string | undefined {
  const { values } = form;
  const missing = missingIn(form, rows);
  const entered = rows.filter((row) => !isAsGiven(form, row));
  return unknownMessage(missing, values) ?? missingMessage(missing) ?? lengthMessage(entered, values) ?? numberMessage(rows, values);
}

/** The first row that this message is about. */
export function faultyRow(form: Form, rows: FormField[] = form.rows): FormField | undefined {
  const fault = faultOf(form, rows);
  // Several empty rows have one message.
  return fault ? (rows.find((row) => faultOf(form, [row]) === fault) ?? missingIn(form, rows)[0]) : undefined;
}

/** Whether the user has entered anything. */
export const isEntered = (form: Form): boolean => form.rows.some((row) => form.ownOf(row) && form.isFilled(row));

/** The rows that the user has changed. */
const changedIn = (form: Form): FormField[] =>
  form.rows.filter((row) => {
    const [entry, given] = [form.entryOf(row), form.givenOf(row)];
    return form.ownOf(row) && (isFilled(row, entry) || isFilled(row, given)) && !isKept(row, given, entry);
  });

/** How many choices going back would lose. */
export const lostChoices = (form: Form): number =>
  changedIn(form).flatMap((row) => (takesSeveral(row) && (form.entryOf(row) as Choice | undefined)?.value) || [row]).length;

/** Whether going back would lose a text, a code or a file that the user has entered, or many choices. */
export const isUnsaved = (form: Form): boolean =>
  lostChoices(form) >= manyChoices || changedIn(form).some((row) => row.type === 'upload' || form.ownOf(row) !== 'chosen');

/**
 * Whether a submission adds the line that stands in these rows, if the user hasn't added it. Typed text must not be lost.
 * A mere choice may be a slip: if the form has rows to type in, only the first line is added without a question, with the figures
 * that the form has filled in. Figures that are typed as they were filled in make no further line, unless they complete one: the next
 * piece is often the same as the last.
 */
export function heldLine(form: Form, isFirst: boolean, rows: FormField[] = form.rows): HeldLine {
  const filled = rows.filter((row) => form.isFilled(row));
  const owned = filled.filter((row) => isFirst || !isAsGiven(form, row)).map(form.ownOf);
  if (owned.includes('typed') || owned.includes('scanned')) return 'surely';
  const isComplete = filled.length > 0 && rows.every((row) => filled.includes(row) || !(row.required || row.isMarked));
  if (isComplete && (isFirst || !rows.some(isTypedInto))) return 'surely';
  const isTypedAgain = isComplete && filled.some((row) => form.ownOf(row));
  return isTypedAgain || owned.includes('chosen') ? 'perhaps' : 'no';
}
