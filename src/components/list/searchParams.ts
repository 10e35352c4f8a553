import type { Params } from '@/api/endpoint';
import type { DateRange, FormField, FormValues } from '../form/formField';

/** What the server calls a condition: one name, or two for the start and end of a range, or for the text and the value of a choice. */
export type SearchNames = Record<string, string | readonly [first: string, second: string]>;

const isSet = (value: unknown): boolean =>
  value !== undefined && value !== null && value !== '' && value !== 'all' && !(Array.isArray(value) && !value.length);

/** Turns the search sheet's values into request parameters. Conditions that are not set are left out. */
export function searchParams(values: FormValues, fields: FormField[], names: SearchNames = {}): Params {
  const pairs = fields.flatMap(({ type, name }): [string, unknown][] => {
    const entry: DateRange = values[name] ?? {};
    const sent = names[name];
    const isRange = type === 'daterange';
    if (!isRange && !Array.isArray(sent)) return [[typeof sent === 'string' ? sent : name, entry.value]];
    const [first, second] = Array.isArray(sent) ? sent : ['startTime', 'endTime'];
    return [
      [first, isRange ? entry.startTime : entry.label],
      [second, isRange ? entry.endTime : entry.value],
    ];
  });
  return Object.fromEntries(pairs.filter(([, value]) => isSet(value)));
}
