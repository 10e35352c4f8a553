/**
 * Servers write the same fact in several forms: a quantity as 15 or "15.00", an id as 7 or "7", nothing as null or not at all. Here,
 * where answers are read, each gets the one form that all screens know. What is sent back in it, the server reads as its own.
 */

const idNames = /(^ids?|Ids?|ID)$/;

/** Whether a field of that name holds an id. */
export const isIdName = (name: string): boolean => idNames.test(name);

/** Terms of payment: by some methods their name, by others their number. The first is 0. */
const termNames = /^(payTerm|codeListId|codeListName)$/;
/** The numbers that the application itself has for its systems, menus and pages. */
const ownNumbers = /^(sys|auth|authority|parent|page|module)Id$/;

const figureNames = /(quantity|qutity|amount|money|price|weight|volume|dosage|usage|ratio|rate|rebate)$/i;
/** These name codes, too, but no code has decimals. */
const countNames = /(?<!version)(num|number|count|stock|cycle|term|mileage)$/i;

const figure = /^-?(0|[1-9]\d{0,11})(\.\d+)?$/;

const isFigure = (name: string, text: string): boolean =>
  figure.test(text) && (figureNames.test(name) || (text.includes('.') && countNames.test(name)));

function toValue(name: string, value: unknown): unknown {
  if (typeof value === 'number' && termNames.test(name)) return String(value);
  // 0 is the id of nothing, and screens read it so.
  if (typeof value === 'number') return value && idNames.test(name) && !ownNumbers.test(name) ? String(value) : value;
  return typeof value === 'string' && isFigure(name, value) ? Number(value) : value;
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
