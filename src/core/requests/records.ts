import { figures } from './figures';

/**
 * Servers write the same fact in several forms: a quantity as 15 or "15.00", an id as 7 or "7", nothing as null or not at all. Here,
 * where answers are read, each gets the one form that its type in `src/api` promises. The server also accepts this form.
 */

const names = new Set(figures.trim().split('\n'));

/** Whether answers have a number under this name. */
export const isFigure = (name: string): boolean => names.has(name);

/** The names of fields with ids. Some don't end like the others. */
const idNames = /(^ids?|^idList|Id|Ids|IdList|ID|^pk|^pkProvinece|^pkMarket|^pkRegion|^strKey|^start_id)$/;

/** Whether a field of that name holds an id. */
export const isIdName = (name: string): boolean => idNames.test(name);

/** Terms of payment. Some methods send their name, others their number, which may be 0. */
const termNames = /^(payTerm|codeListId|codeListName)$/;

/** A text that is a number. Longer ones are codes, and would lose digits. */
const figure = /^-?(0|[1-9]\d{0,11})(\.\d+)?$/;

/** Some servers reckon in binary fractions: their 16.650000000000002 is shown as a price, or as the most that can be typed. */
const withoutError = (number: number): number => (Number.isInteger(number) ? number : Number(number.toPrecision(15)));

function toValue(name: string, value: unknown): unknown {
  if (isFigure(name)) {
    const number = typeof value === 'string' && figure.test(value) ? Number(value) : value;
    return typeof number === 'number' ? withoutError(number) : value;
  }
  // Some methods send the id 0 for "none", others for a real record: see `Id`.
  const isId = termNames.test(name) || (value !== 0 && idNames.test(name));
  return typeof value === 'number' && isId ? String(value) : value;
}

/**
 * Leaves out fields that are null, except those in `nullable`, where null has a meaning. In a list, null keeps its place. `name` is the
 * name of the field that holds the answer.
 */
export function toRecord(answer: unknown, nullable: readonly string[] = [], name = ''): unknown {
  if (Array.isArray(answer)) return answer.map((item) => toRecord(item, nullable, name));
  if (typeof answer !== 'object' || answer === null) return toValue(name, answer);
  const record: Record<string, unknown> = {};
  for (const key of Object.keys(answer)) {
    const value = (answer as Record<string, unknown>)[key];
    if (value !== null || nullable.includes(key)) record[key] = toRecord(value, nullable, key);
  }
  return record;
}
