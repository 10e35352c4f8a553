import { figures } from './figures';

/**
 * Servers write the same fact in several forms: a quantity as 15 or "15.00", an id as 7 or "7", nothing as null or not at all. Here,
 * where answers are read, each gets the one form that its type in `src/api` promises. What is sent back in it, the server reads as its own.
 */

const names = new Set(figures.trim().split('\n'));

/** Whether answers have a number under this name. */
export const isFigure = (name: string): boolean => names.has(name);

/** Not all of them end as ids do. */
const idNames = /(^ids?|^idList|Id|Ids|IdList|ID|^pk|^pkProvinece|^pkMarket|^pkRegion|^strKey|^start_id)$/;

/** Whether a field of that name holds an id. */
export const isIdName = (name: string): boolean => idNames.test(name);

/** Terms of payment: by some methods their name, by others their number. The first is 0. */
const termNames = /^(payTerm|codeListId|codeListName)$/;

/** Longer ones are codes, and would lose digits. */
const figure = /^-?(0|[1-9]\d{0,11})(\.\d+)?$/;

function toValue(name: string, value: unknown): unknown {
  if (isFigure(name)) return typeof value === 'string' && figure.test(value) ? Number(value) : value;
  // 0 is the id of nothing by some methods, and by others of something: see `Id`.
  const isId = termNames.test(name) || (value !== 0 && idNames.test(name));
  return typeof value === 'number' && isId ? String(value) : value;
}

/**
 * What is null is left out: in a list its place counts, and fields in `nullable` mean something by it. `name` is that of the field
 * that holds the answer.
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
