/** Lists that only an older form of their record has. */
const older = new WeakSet<object>();

/** A list for a record that may have the same entries under another name, as they are by now. */
export function asOlder<Item>(list: Item[]): Item[] {
  const copy = [...list];
  older.add(copy);
  return copy;
}

/** Servers write the lines of a record under one of several names, and may leave an empty list under the others. */
export function firstFilled<Item>(...lists: (Item[] | null | undefined)[]): Item[] {
  const filled = lists.flatMap((list) => (list?.length ? [list] : []));
  return filled.find((list) => !older.has(list)) ?? filled[0] ?? [];
}
