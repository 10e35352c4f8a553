type Fields = Record<string, unknown>;

/** Whether a value is a plain record, whose fields are copied and compared. A component or a function, for example, is one value. */
const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && [Object.prototype, null].includes(Object.getPrototypeOf(value));

export function cloneDeep<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(cloneDeep) as Value;
  if (value instanceof Date) return new Date(value) as Value;
  // A React element is a plain record, too, but React doesn't accept a copy of it.
  if (!isRecord(value) || '$$typeof' in value) return value;
  return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, cloneDeep(field)])) as Value;
}

export function isEqual(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (one instanceof Date && other instanceof Date) return one.getTime() === other.getTime();
  const areLists = Array.isArray(one) && Array.isArray(other);
  if (!areLists && !(isRecord(one) && isRecord(other))) return false;
  const [fields, others] = [one as Fields, other as Fields];
  const keys = Object.keys(fields);
  return keys.length === Object.keys(others).length && keys.every((key) => key in others && isEqual(fields[key], others[key]));
}

/**
 * Rows that were loaded again. Unchanged rows stay the same objects, so that only the changed ones are drawn. This also finds rows that
 * have moved up, since one before them was removed.
 */
export function withKnown<Row>(known: readonly Row[], rows: readonly Row[]): Row[] {
  const removed = Math.max(known.length - rows.length, 0);
  return rows.map((row, index) => [known[index], known[index + removed]].find((before) => isEqual(row, before)) ?? row);
}

/** True for a record without fields and for a missing one. */
export const isEmptyObject = (value: unknown): boolean => !value || Object.keys(value).length === 0;

/** The list without records whose value of the key repeats an earlier one. */
export function objectArrayReduce<Row extends object>(list: Row[] | null | undefined, key: keyof Row): Row[] {
  const seen = new Set<unknown>();
  return (list ?? []).filter((row) => !seen.has(row[key]) && seen.add(row[key]));
}

/** One record per value of the key, in order of appearance: the named fields of its first row, and its rows as `data`. */
export function setGroup<Row extends object, Field extends keyof Row>(
  rows: Row[] | null | undefined,
  key: keyof Row,
  fields: Field[] = [key as Field],
): (Pick<Row, Field> & { data: Row[] })[] {
  const groups = new Map<unknown, Pick<Row, Field> & { data: Row[] }>();
  for (const row of rows ?? []) {
    const group = groups.get(row[key]);
    if (group) group.data.push(row);
    else groups.set(row[key], { ...(Object.fromEntries(fields.map((field) => [field, row[field]])) as Pick<Row, Field>), data: [row] });
  }
  return [...groups.values()];
}

export function chunk<Item>(list: Item[] | null | undefined, size: number): Item[][] {
  const { length } = list ?? [];
  return Array.from({ length: Math.ceil(length / size) }, (_, index) => (list ?? []).slice(index * size, (index + 1) * size));
}
