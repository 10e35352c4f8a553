/** The sum of amounts, rounded to cents. They may be numbers or texts. */
export const sum = (numbers: unknown[]): number =>
  Math.round(numbers.reduce<number>((total, number) => total + (Number(number) || 0), 0) * 100) / 100;

/** Groups rows by name. The order of the rows stays. */
export function groups<Row>(rows: Row[], nameOf: (row: Row) => string): [name: string, rows: Row[]][] {
  const found = new Map<string, Row[]>();
  for (const row of rows) {
    const own = found.get(nameOf(row));
    if (own) own.push(row);
    else found.set(nameOf(row), [row]);
  }
  return [...found];
}
