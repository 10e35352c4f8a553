import { isQuantity, numberOf } from '@/vocabulary/quantities';

/** A line of a plan or a call, and how much of it the user asks for. */
export interface CallLine {
  productName?: string | null;
  unitName?: string | null;
  /** "Quantity_Unit": counted. */
  unitType?: string | null;
  /** As it was typed. */
  num: string;
}

/** The quantity that a text means: "007" and "7.0" are 7. Nothing, unless its unit allows it. */
export function quantityOf(text: string, unitType?: string | null): number | undefined {
  const quantity = numberOf(text.trim());
  return quantity !== undefined && isQuantity(String(quantity), unitType) ? quantity : undefined;
}

interface Rules<Line> {
  limitOf: (line: Line) => number;
  /** What is said of a line above its limit. */
  excess: (line: Line) => string;
  /** What is said of one that its unit doesn't allow. */
  malformed: string;
}

/** The quantities of all lines. Throws what is wrong with one: first whether it is too much, then whether it is a quantity at all. */
export function checkedLines<Line extends CallLine>(
  lines: Line[],
  { limitOf, excess, malformed }: Rules<Line>,
): (Line & { quantity: number })[] {
  const above = lines.find((line) => Number(line.num) > limitOf(line));
  if (above) throw excess(above);
  return lines.map((line) => {
    const quantity = quantityOf(line.num, line.unitType);
    if (quantity === undefined) throw malformed;
    return { ...line, quantity };
  });
}
