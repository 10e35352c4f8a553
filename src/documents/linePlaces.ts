/** Names of the fields by which a server tells lines apart. */
const names = /(^id|Id|No|Sn)$/;

const keyOf = (line: unknown): string =>
  JSON.stringify(Object.entries(line ?? {}).filter(([name, value]) => names.test(name) && value !== undefined && value !== null));

/** For each line of a list that was read again: its place before, or -1. Undefined if the lines can't be told apart. */
function placesIn(before: unknown[], after: unknown[]): number[] | undefined {
  const [old, current] = [before.map(keyOf), after.map(keyOf)];
  const isSame = old.length === current.length && old.every((key, place) => key === current[place]);
  if (isSame) return current.map((_key, place) => place);
  const isClear = [old, current].every((keys) => new Set(keys).size === keys.length);
  return isClear ? current.map((key) => old.indexOf(key)) : undefined;
}

/**
 * For each line of a document that was read again: its place before, or -1 for a new line. Undefined if that can't be told. Documents
 * have other lists beside their lines, and kinds call the lines differently, so all lists of `count` lines have to agree.
 */
export function linePlaces(before: object, after: object, count: number): number[] | undefined {
  const lists = Object.entries(before).flatMap(([name, lines]) => {
    const current: unknown = after[name as keyof typeof after];
    return count && Array.isArray(lines) && lines.length === count && Array.isArray(current) ? [placesIn(lines, current)] : [];
  });
  const [first, ...others] = lists;
  return others.every((places) => String(places) === String(first)) ? first : undefined;
}
