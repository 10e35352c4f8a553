import type { Returnable } from '@/api/records/afterSale/returns';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { isCounted, isNumber } from '@/vocabulary/quantities';

/** A product at one of its prices, and how much of it is to go back. */
export interface ReturnLine extends Returnable {
  quantity: Amount;
}

/** What a dialog takes for a quantity, and what it says of others. */
export interface QuantityRule {
  /** Of pieces. */
  counted: string;
  /** Of all other goods. */
  measured: string;
  decimals: number;
  /** Before the quantity that may still go back. */
  excess: string;
  /** Goods without a kind of unit are measured; otherwise they are pieces. */
  measuresUnknown?: boolean;
}

/** Why that much of a product can't go back, whatever there is of it. */
export function formatFault({ quantity, unitType, businessQuantity }: ReturnLine, rule: QuantityRule): string | undefined {
  const text = String(quantity ?? '');
  const isPieces = isCounted(unitType) || (!unitType && !rule.measuresUnknown);
  // All that is left may go back, however finely it was weighed.
  const isRest = !isPieces && text === String(businessQuantity) && Number(text) > 0;
  if (isRest || isNumber(text, { decimals: isPieces ? 0 : rule.decimals, length: 11 })) return undefined;
  return isPieces ? rule.counted : rule.measured;
}

/** Why it is more than may go back. */
export const excessFault = (quantity: Amount, { businessQuantity }: Returnable, { excess }: QuantityRule): string | undefined =>
  businessQuantity !== undefined && Number(quantity) > Number(businessQuantity) ? `${excess}${businessQuantity}` : undefined;

/** Of purchases each line of an order stands for itself. */
const isSame =
  (one: Returnable) =>
  (other: Returnable): boolean =>
    one.materialCode === other.materialCode &&
    Number(one.businessDealPrice) === Number(other.businessDealPrice) &&
    one.itemId === other.itemId;

function refuse(fault: string | undefined): void {
  if (fault) throw fault;
}

/** The lines with one more. The same product at the same price joins its line. Throws what is wrong with it. */
export function addLine<Line extends ReturnLine>(lines: Line[], line: Line, rule: QuantityRule): Line[] {
  refuse(formatFault(line, rule) ?? excessFault(line.quantity, line, rule));
  const same = lines.find(isSame(line));
  if (!same) return [...lines, line];
  const quantity = unit.math.add(same.quantity, line.quantity);
  refuse(excessFault(quantity, line, rule));
  return lines.map((each) => (each === same ? { ...each, quantity } : each));
}

/** Throws what is wrong with lines whose quantities were changed since. */
export function checkLines(lines: ReturnLine[], rule: QuantityRule): void {
  for (const line of lines) {
    const sum = unit.math.add(...lines.filter(isSame(line)).map(({ quantity }) => quantity));
    refuse(excessFault(sum, line, rule) ?? formatFault(line, rule));
  }
}
