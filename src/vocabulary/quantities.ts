import { type Amount, math, reckoned } from '@/core/unit/money';

/** Which numbers a row or a line takes: those above 0, unless it says otherwise. */
export interface NumberRule {
  /** Digits behind the point, at most. 0: whole numbers alone. Without it, any. */
  decimals?: number;
  /** Also takes 0. */
  from0?: boolean;
  /** The highest number. */
  most?: number;
  /** The greatest number of characters that the server takes. */
  length?: number;
  /**
   * Figures that the form proposes: a rest, a stock or a reckoned usage. They are right however long they are, or the last of the goods could
   * never be moved.
   */
  wholes?: Amount[];
}

/** Whether a text is a number that the rule takes, in the usual form: "0.50", but not ".5", "012", "1,280" or "1e3". */
export function isNumber(text: string, rule: NumberRule): boolean {
  const { decimals = Infinity, from0 = false, most = Infinity, length = Infinity, wholes = [] } = rule;
  const [isWritten, fraction = ''] = /^(?:0|[1-9]\d*)(?:\.(\d+))?$/.exec(text) ?? [];
  const number = Number(text);
  if (!isWritten || (number === 0 && !from0)) return false;
  return (fraction.length <= decimals && text.length <= length && number <= most) || wholes.some((whole) => Number(whole) === number);
}

/**
 * The number in a typed text, for fields that show the result at once: "5." is 5, and ".5" is 0.5. Undefined for "1,280", "12元" and
 * "1e3": read as 0, or as their first digits, they would give a wrong quantity of goods. Also undefined for a number that the rule
 * doesn't take.
 */
export function numberOf(text: string, rule: NumberRule): number | undefined {
  const number = /^(\d+\.?\d*|\.\d+)$/.test(text) ? Number(text) : undefined;
  return number !== undefined && isNumber(String(number), rule) ? number : undefined;
}

/** A quantity with its unit: "12.5千克". Undefined if the quantity is unknown. */
export const withUnitName = (quantity?: string | number, unitName?: string): string | undefined =>
  quantity == null || quantity === '' ? undefined : `${quantity}${unitName ?? ''}`;

/** A quantity of goods with its unit. An unknown one reads "-": "0" would say that there are none. */
export const shownQuantity = (quantity?: Amount, unitName?: string): string => withUnitName(quantity, unitName) ?? '-';

/** A shown quantity as it stands beside its goods: "x12片". */
export const timesText = (quantity: number | string): string => (quantity === '-' ? quantity : `x${quantity}`);

/** The sum of quantities of goods, rounded. "-" if one of them isn't known. */
export const shownSum = (quantities: readonly Amount[], decimals = 6): string =>
  shownQuantity(reckoned((...known) => math.round(math.add(...known), decimals), ...quantities));

/** Whether goods are counted in whole pieces. All others are measured. */
export const isCounted = (unitType?: string): boolean => unitType === 'Quantity_Unit';

/** The highest quantity of goods. A longer number is a bar code that was scanned into the field. */
const mostGoods = 99_999_999_999;

/** What a quantity of measured goods may be. */
export type Measured = Pick<NumberRule, 'decimals' | 'wholes'>;

/** The rule for a quantity: whole pieces, or for measured goods a number with up to 4 decimals, unless `measured` says otherwise. */
export const quantityRule = (unitType?: string, { decimals = 4, wholes }: Measured = {}): NumberRule =>
  isCounted(unitType) ? { decimals: 0, most: mostGoods } : { decimals, most: mostGoods, wholes };

/** Whether a text is a possible quantity of goods, above 0. */
export const isQuantity = (text: string, unitType?: string, measured?: Measured): boolean =>
  isNumber(text, quantityRule(unitType, measured));

/** Whether a text is a possible quantity, and short enough for the server. */
export const fitsQuantity = (text: string, unitType?: string, measured?: Measured): boolean =>
  isNumber(text, { ...quantityRule(unitType, measured), length: 11 });

/** The message if a quantity is refused. It begins with `noun`, such as "数量：". */
export function quantityFault(text: string, unitType?: string, noun = '', measured?: Measured): string | undefined {
  if (fitsQuantity(text, unitType, measured)) return undefined;
  return `${noun}${isCounted(unitType) ? '大于零11位以下的正整数' : '大于零11位以下的数字(四位小数)'}`;
}
