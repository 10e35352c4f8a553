import { isSame } from '@/core/trees';
import { type Measured, numberOf, quantityRule } from '@/vocabulary/quantities';

/** A line of a plan or a call, with the quantity that the user asks for. */
export interface CallLine {
  productName?: string;
  unitName?: string;
  /** "Quantity_Unit" for goods that are counted. */
  unitType?: string;
  /** The quantity, as it was typed. */
  num: string;
  /** How much others have called or taken of the line already. */
  note?: string;
}

/** The typed quantity as a number: 2.0 is 2. Undefined if the unit doesn't allow it. */
export const quantityOf = (text: string, unitType?: string, measured?: Measured): number | undefined =>
  numberOf(text.trim(), quantityRule(unitType, measured));

interface Rules<Line> {
  limitOf: (line: Line) => number;
  /** The message about a line above its limit. */
  excess: (line: Line) => string;
  /** The message about a quantity that its unit doesn't allow. */
  malformed: string;
}

/** The quantities of all lines. Throws if there is no line, if a quantity is above its limit, or if it is invalid. */
export function checkedLines<Line extends CallLine>(
  lines: Line[],
  { limitOf, excess, malformed }: Rules<Line>,
): (Line & { quantity: number })[] {
  if (!lines.length) throw '请选择！';
  const above = lines.find((line) => Number(line.num) > limitOf(line));
  if (above) throw excess(above);
  return lines.map((line) => {
    const quantity = quantityOf(line.num, line.unitType, { wholes: [limitOf(line)] });
    if (quantity === undefined) throw malformed;
    return { ...line, quantity };
  });
}

/**
 * Throws if more was called since the lines were read: the server would have the same goods brought twice. `calledOf` gives how much of a line
 * was called altogether, which deliveries don't change.
 */
export function requireUncalled<Line extends object>(read: Line[], now: Line[], id: keyof Line, calledOf: (line: Line) => number): void {
  const isCalled = (line: Line): boolean => now.some((latest) => isSame(latest[id], line[id]) && calledOf(latest) > calledOf(line));
  if (read.some(isCalled)) throw '其中有刚被呼叫过的，请核对后再提交';
}
