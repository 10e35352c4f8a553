/** Servers write the lines of a record under one of several names, and may leave an empty list under the others. */
export const firstFilled = <Item>(...lists: (Item[] | null | undefined)[]): Item[] => lists.find((list) => list?.length) ?? [];
