import Big from 'big.js';

/** A number as records and inputs hold it. What is no number counts as 0. */
export type Amount = number | string | undefined;

/** Whether a record has this value at all: an unknown amount is not 0. */
export const isKnown = (value: unknown): boolean => value !== undefined && value !== null && value !== '';

function exact(value: Amount): Big {
  try {
    return new Big(typeof value === 'string' ? value.trim() : (value ?? 0));
  } catch {
    return new Big(0);
  }
}

/** Decimal arithmetic without the errors of binary fractions. */
export const math = {
  add: (...operands: Amount[]): number => operands.reduce((sum: Big, operand) => sum.plus(exact(operand)), exact(0)).toNumber(),
  /** Takes all later operands from the first. */
  subtract: (first: Amount, ...others: Amount[]): number =>
    others.reduce((rest: Big, operand) => rest.minus(exact(operand)), exact(first)).toNumber(),
  multiply: (...factors: Amount[]): number => factors.reduce((product: Big, factor) => product.times(exact(factor)), exact(1)).toNumber(),
  /** 0 if the divisor is 0. */
  divide: (dividend: Amount, divisor: Amount): number => (exact(divisor).eq(0) ? 0 : exact(dividend).div(exact(divisor)).toNumber()),
  /** Half up, to at most that many decimals. */
  round: (value: Amount, decimals: number): number => Number(write(exact(value), decimals)),
};

/** Rounded half up to exactly that many decimals. */
function write(number: Big, decimals: number, withSeparators = false): string {
  const rounded = number.round(decimals, Big.roundHalfUp);
  const [whole = '', ...fraction] = (rounded.eq(0) ? exact(0) : rounded).toFixed(decimals).split('.');
  return [withSeparators ? whole.replace(/\B(?=(\d{3})+$)/g, ',') : whole, ...fraction].join('.');
}

export interface CurrencyOptions {
  /** Text before the number. */
  prefix?: string;
  /** Number of decimals. Default: two, or up to four if they are not 0. */
  fixed?: number | string | null;
  /** With thousands separators; without them the text reads back as a number. */
  format?: boolean;
}

export function currency(value: Amount, { prefix = '¥', fixed, format }: CurrencyOptions = {}): string {
  const number = exact(value);
  const [, usedDecimals = ''] = number.round(4, Big.roundHalfUp).toFixed().split('.');
  const decimals = /^\d+$/.test(String(fixed)) ? Number(fixed) : Math.max(2, usedDecimals.length);
  return prefix + write(number, decimals, format);
}

/** What is reckoned from amounts or quantities, such as a sum. Undefined if one of them is unknown, or if there are none. */
export const reckoned = (reckon: (...figures: Amount[]) => number, ...figures: Amount[]): number | undefined =>
  figures.length && figures.every(isKnown) ? reckon(...figures) : undefined;

/** An amount of money as a text. Undefined if the amount is unknown: "-" is drawn then. */
export const knownCurrency = (value: Amount, options?: CurrencyOptions): string | undefined =>
  isKnown(value) ? currency(value, options) : undefined;

/** What a document comes to, for the line above its facts. */
export const totalLine = (amount: Amount): string | undefined =>
  isKnown(amount) ? `合计：${currency(amount, { format: true })}` : undefined;

/** An amount of money as "1234.50元". Undefined if it is unknown. */
export function yuan(value: number): string;
export function yuan(value: Amount): string | undefined;
export function yuan(value: Amount): string | undefined {
  return isKnown(value) ? `${currency(value, { prefix: '' })}元` : undefined;
}

export interface PercentOptions {
  /** Text after the number. */
  rate?: string;
  fixed?: number;
  /** Multiplies by 100: for a ratio. */
  mult?: boolean;
  format?: boolean;
}

/** A ratio as percentage text. Options replace the defaults as a whole, so with any of them `mult` must be asked for. */
export function percent(value: Amount, { rate = '%', fixed, mult, format }: PercentOptions = { mult: true }): string {
  if (!Number.isFinite(Number(value))) return '';
  return write(exact(value).times(mult ? 100 : 1), fixed || 2, format) + rate;
}
