/** Lists that come from an older form of their record. */
const older = new WeakSet<object>();

/** Marks a list as older: the record may have the same lines under another name, in their current state. */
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
