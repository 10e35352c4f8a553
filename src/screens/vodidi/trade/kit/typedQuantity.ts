import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { fitsQuantity, isCounted, numberOf, quantityRule } from '@/vocabulary/quantities';

/** A line whose quantity is typed. */
export interface TypedLine {
  /** The last accepted quantity. */
  quantity: number;
  /** The text in the field, which may have been refused. */
  inputCount: string;
}

/** A line of goods that are moved on, all or a part of them. */
export interface MovedLine extends TypedLine {
  /** The most that can be moved. */
  baseQuantity: string;
}

interface Refusals {
  empty: string;
  /** The fault of goods that are counted in pieces. */
  whole: string;
  /** The fault of all other goods. */
  decimal: string;
}

/** What is wrong with a typed quantity. Goods without a unit type are measured. `most` is all that can be moved. */
export function quantityFault(
  text: string,
  unitType: string | undefined,
  { empty, whole, decimal }: Refusals,
  most?: Amount,
): string | undefined {
  if (!Number(text)) return empty;
  // What people type may read "5." or "03", and is short. The whole rest may be long.
  const isTyped = text.length <= 11 && numberOf(text, quantityRule(unitType)) !== undefined;
  const isRest = fitsQuantity(text, unitType, { wholes: [most] });
  return isTyped || isRest ? undefined : isCounted(unitType) ? whole : decimal;
}

/** A refused text stays in its field, while the last accepted quantity counts. */
export function withQuantity<Line extends TypedLine>(line: Line, text: string, fault?: string): Line {
  if (fault) unit.Toast.show(fault);
  return { ...line, inputCount: text, ...(!fault && { quantity: Number(text) }) };
}

/**
 * The lines as colleagues have left them. What was typed stays; where nothing was, all that is left is moved. Once nothing is left, the
 * lines stay for the server to refuse.
 */
export function leftToMove<Line extends MovedLine>(lines: Line[], now: Line[], id: keyof Line): Line[] {
  const left = lines.flatMap((line) => {
    const found = now.find((other) => other[id] === line[id]);
    if (!found) return [];
    return line.inputCount === line.baseQuantity ? found : { ...line, baseQuantity: found.baseQuantity };
  });
  return left.length ? left : lines;
}

/** Throws the first fault of the lines, and names the goods: a refused text may still stand in its field. */
export function checkLines<Line extends { productName?: string }>(lines: Line[], faultOf: (line: Line) => string | undefined): void {
  for (const line of lines) {
    const fault = faultOf(line);
    if (fault) throw `${line.productName || '商品'}：${fault}`;
  }
}
