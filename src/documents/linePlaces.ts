/** By what a server tells lines apart. */
const names = /(^id|Id|No|Sn)$/;

const keyOf = (line: unknown): string =>
  JSON.stringify(Object.entries(line ?? {}).filter(([name, value]) => names.test(name) && value !== undefined && value !== null));

/** For each line of a list that was read again its place before. Nothing where lines can't be told apart. */
function placesIn(before: unknown[], after: unknown[]): number[] | undefined {
  const [old, current] = [before.map(keyOf), after.map(keyOf)];
  const isSame = old.length === current.length && old.every((key, place) => key === current[place]);
  if (isSame) return current.map((_key, place) => place);
  const isClear = [old, current].every((keys) => new Set(keys).size === keys.length);
  return isClear ? current.map((key) => old.indexOf(key)) : undefined;
}

/**
 * For each of a document's `count` lines, once it was read again, the place at which that stood before: -1 for a new one. Nothing where
 * nobody can say so. Kinds call their lines differently, and other things are listed beside them, so all that may be meant has to agree.
 */
export function linePlaces(before: object, after: object, count: number): number[] | undefined {
  const lists = Object.entries(before).flatMap(([name, lines]) => {
    const current: unknown = after[name as keyof typeof after];
    return count && Array.isArray(lines) && lines.length === count && Array.isArray(current) ? [placesIn(lines, current)] : [];
  });
  const [first, ...others] = lists;
  return others.every((places) => String(places) === String(first)) ? first : undefined;
}
