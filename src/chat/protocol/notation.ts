interface Field {
  id: number;
  type: string;
  rule?: 'repeated';
}
export type Definition = { fields: Record<string, Field> } | { values: Record<string, number> };
export type Definitions = Record<string, Definition>;

/** A message's fields in the order of their numbers, starting with 1. */
export const message = (fields: Record<string, string>): Definition => ({
  fields: Object.fromEntries(
    Object.entries(fields).map(([name, text], index): [string, Field] => {
      const type = text.replace('repeated ', '');
      return [name, { id: index + 1, type, ...(type !== text && { rule: 'repeated' }) }];
    }),
  ),
});

/** An enumeration's names in the order of their values, starting with 0. */
export const enumeration = (...names: string[]): Definition => ({ values: Object.fromEntries(names.map((name, value) => [name, value])) });
