import { numberOf, quantityRule } from '@/vocabulary/quantities';

/** A line of a plan or a call, and how much of it the user asks for. */
export interface CallLine {
  productName?: string;
  unitName?: string;
  /** "Quantity_Unit": counted. */
  unitType?: string;
  /** As it was typed. */
  num: string;
  /** What others have called or taken of it already. */
  note?: string;
}

/** The quantity that was typed: 2.0 is 2. Nothing, unless its unit allows it. */
export const quantityOf = (text: string, unitType?: string): number | undefined => numberOf(text.trim(), quantityRule(unitType));

interface Rules<Line> {
  limitOf: (line: Line) => number;
  /** What is said of a line above its limit. */
  excess: (line: Line) => string;
  /** What is said of one that its unit doesn't allow. */
  malformed: string;
}

/** The quantities of all lines, of which there has to be one. Throws what is wrong with one: first whether it is too much, then whether it is a quantity at all. */
export function checkedLines<Line extends CallLine>(
  lines: Line[],
  { limitOf, excess, malformed }: Rules<Line>,
): (Line & { quantity: number })[] {
  if (!lines.length) throw '请选择！';
  const above = lines.find((line) => Number(line.num) > limitOf(line));
  if (above) throw excess(above);
  return lines.map((line) => {
    const quantity = quantityOf(line.num, line.unitType);
    if (quantity === undefined) throw malformed;
    return { ...line, quantity };
  });
}
