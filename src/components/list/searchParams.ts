import type { Params } from '@/api/endpoint';
import { sentValue } from '../form/entries';
import { type DateRange, type FormField, type FormValues, settingsOf } from '../form/formField';
import type { Choice } from '../picker/choice';

/** The server's name for a condition. There are two for the start and end of a range, or for the label and value of a choice. */
export type SearchNames = Record<string, string | readonly [first: string, second: string]>;

/** Whether a condition says anything. */
export const isSet = (value: unknown): boolean =>
  value !== undefined && value !== null && value !== '' && value !== 'all' && !(Array.isArray(value) && !value.length);

/** The value of a condition. For several records, their ids. */
function valueIn(field: FormField, entry: Choice): unknown {
  const value = sentValue(field, entry);
  // Phones put a blank behind a word, and a number that was copied often brings one.
  if (field.type === 'input' && typeof value === 'string') return value.trim();
  return field.type === 'select' && settingsOf(field).multiple && Array.isArray(value)
    ? value.map((choice: Choice) => choice.value)
    : value;
}

/** Turns the search sheet's values into request parameters. Conditions that are not set are left out. */
export function searchParams(values: FormValues, fields: FormField[], names: SearchNames = {}): Params {
  const pairs = fields.flatMap((field): [string, unknown][] => {
    const { type, name } = field;
    const entry: DateRange = values[name] ?? {};
    const sent = names[name];
    const isRange = type === 'daterange';
    if (!isRange && !Array.isArray(sent)) return [[typeof sent === 'string' ? sent : name, valueIn(field, entry)]];
    const [first, second] = Array.isArray(sent) ? sent : ['startTime', 'endTime'];
    return [
      [first, isRange ? entry.startTime : entry.label],
      [second, isRange ? entry.endTime : valueIn(field, entry)],
    ];
  });
  return Object.fromEntries(pairs.filter(([, value]) => isSet(value)));
}
