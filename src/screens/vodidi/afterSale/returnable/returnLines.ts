import type { Returnable } from '@/api/records/afterSale/returns';
import { unit } from '@/core/unit';
import { type Amount, isKnown } from '@/core/unit/money';
import { isCounted, isNumber } from '@/vocabulary/quantities';

/** A product at one of its prices, with the quantity that goes back. */
export interface ReturnLine extends Returnable {
  quantity: Amount;
}

/** The rule for a quantity, with the texts for its faults. */
export interface QuantityRule {
  /** The fault of goods that are counted in pieces. */
  counted: string;
  /** The fault of all other goods. */
  measured: string;
  decimals: number;
  /** The text before the highest quantity that can go back. */
  excess: string;
  /** Goods without a unit type are measured. Without this setting, they are counted in pieces. */
  measuresUnknown?: boolean;
}

/** Why the quantity isn't valid, apart from the highest one that can go back. */
export function formatFault({ quantity, unitType, businessQuantity }: ReturnLine, rule: QuantityRule): string | undefined {
  const text = String(quantity ?? '');
  const isPieces = isCounted(unitType) || (!unitType && !rule.measuresUnknown);
  // The whole rest can always go back, even if it has more decimals.
  const isRest = !isPieces && text === String(businessQuantity) && Number(text) > 0;
  if (isRest || isNumber(text, { decimals: isPieces ? 0 : rule.decimals, length: 11 })) return undefined;
  return isPieces ? rule.counted : rule.measured;
}

/** Why the quantity is too high. */
export const excessFault = (quantity: Amount, { businessQuantity }: Returnable, { excess }: QuantityRule): string | undefined =>
  businessQuantity !== undefined && Number(quantity) > Number(businessQuantity) ? `${excess}${businessQuantity}` : undefined;

/** Whether two lines are one. In purchases, each line of an order stays separate. */
const isSame =
  (one: Returnable) =>
  (other: Returnable): boolean =>
    one.materialCode === other.materialCode &&
    Number(one.businessDealPrice) === Number(other.businessDealPrice) &&
    one.itemId === other.itemId;

/** How much can go back beside these lines: what the form proposes. Undefined if the server names no limit. */
export const openBeside = (lines: ReturnLine[], line: Returnable): number | undefined =>
  isKnown(line.businessQuantity)
    ? Math.max(0, unit.math.subtract(line.businessQuantity, ...lines.filter(isSame(line)).map(({ quantity }) => quantity)))
    : undefined;

function refuse(fault: string | undefined): void {
  if (fault) throw fault;
}

/** The lines with one more. The same product at the same price is added to its line. Throws what is wrong with it. */
export function addLine<Line extends ReturnLine>(lines: Line[], line: Line, rule: QuantityRule): Line[] {
  const rest = { ...line, businessQuantity: openBeside(lines, line) };
  refuse(formatFault(rest, rule) ?? excessFault(line.quantity, line, rule));
  const same = lines.find(isSame(line));
  if (!same) return [...lines, line];
  const quantity = unit.math.add(same.quantity, line.quantity);
  refuse(excessFault(quantity, line, rule));
  return lines.map((each) => (each === same ? { ...each, quantity } : each));
}

/** Throws what is wrong with the lines, whose quantities can be changed in the list. */
export function checkLines(lines: ReturnLine[], rule: QuantityRule): void {
  for (const line of lines) {
    const sum = unit.math.add(...lines.filter(isSame(line)).map(({ quantity }) => quantity));
    refuse(excessFault(sum, line, rule) ?? formatFault(line, rule));
  }
}
