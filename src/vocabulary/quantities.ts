/** Which numbers a row or a line takes: those above 0, unless it says otherwise. */
export interface NumberRule {
  /** Digits behind the point, at most. 0: whole numbers alone. Without it, any. */
  decimals?: number;
  /** 0 is taken, too. */
  from0?: boolean;
  /** The highest one. */
  most?: number;
  /** Characters, at most: the server takes no more. */
  length?: number;
}

/** Whether a text is such a number as one writes it: "0.50", but neither ".5" nor "012", and never "1,280" or "1e3". */
export function isNumber(text: string, rule: NumberRule): boolean {
  const { decimals = Infinity, from0 = false, most = Infinity, length = Infinity } = rule;
  const [isWritten, fraction = ''] = /^(?:0|[1-9]\d*)(?:\.(\d+))?$/.exec(text) ?? [];
  if (!isWritten || fraction.length > decimals || text.length > length) return false;
  return Number(text) <= most && (from0 || Number(text) > 0);
}

/**
 * The number that a text means where the field shows it at once as it was understood: "5." is 5, and ".5" is 0.5. "1,280", "12元"
 * and "1e3" are none: whoever takes them for 0, or for what they begin with, gives goods away or leaves them behind. So is a number
 * that the rule doesn't take.
 */
export function numberOf(text: string, rule: NumberRule): number | undefined {
  const number = /^(\d+\.?\d*|\.\d+)$/.test(text) ? Number(text) : undefined;
  return number !== undefined && isNumber(String(number), rule) ? number : undefined;
}

/** "12.5千克". What nobody knows has no unit either. */
export const withUnitName = (quantity?: string | number, unitName?: string): string | undefined =>
  quantity == null || quantity === '' ? undefined : `${quantity}${unitName ?? ''}`;

/** Pieces, which come in whole numbers; all other goods are measured. */
export const isCounted = (unitType?: string): boolean => unitType === 'Quantity_Unit';

/** Nobody has more of any goods. A longer number is a bar code that was scanned into the field. */
const mostGoods = 99_999_999_999;

/** Whole pieces, or so many decimals of measured goods. */
export const quantityRule = (unitType?: string, decimals = 4): NumberRule => ({
  decimals: isCounted(unitType) ? 0 : decimals,
  most: mostGoods,
});

/** Whether there can be so much of some goods: more than 0 of them. */
export const isQuantity = (text: string, unitType?: string, decimals?: number): boolean => isNumber(text, quantityRule(unitType, decimals));

/** A quantity that is no longer than the server takes it. */
export const fitsQuantity = (text: string, unitType?: string): boolean => isNumber(text, { ...quantityRule(unitType), length: 11 });

/** Why a quantity isn't taken. `noun` says what it is of: "数量：". */
export const quantityFault = (text: string, unitType?: string, noun = ''): string | undefined =>
  fitsQuantity(text, unitType) ? undefined : `${noun}${isCounted(unitType) ? '大于零11位以下的正整数' : '大于零11位以下的数字(四位小数)'}`;
