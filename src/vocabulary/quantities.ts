import { regexp } from '@/core/regexp';

/**
 * The number that a typed text is: digits with at most one point. "1,280", "12元" and "1e3" are none: whoever takes them for 0,
 * or for what they begin with, gives goods away or leaves them behind.
 */
export const numberOf = (text: string): number | undefined => (/^(\d+\.?\d*|\.\d+)$/.test(text) ? Number(text) : undefined);

/** "12.5千克". What nobody knows has no unit either. */
export const withUnitName = (quantity?: string | number | null, unitName?: string | null): string | undefined =>
  quantity == null || quantity === '' ? undefined : `${quantity}${unitName ?? ''}`;

/** Pieces, which come in whole numbers; all other goods are measured. */
export const isCounted = (unitType?: string | null): boolean => unitType === 'Quantity_Unit';

/** More than 0: whole pieces, or up to 4 decimals of measured goods. */
export const isQuantity = (text: string, unitType?: string | null): boolean =>
  (isCounted(unitType) ? regexp.posInt : regexp.currencyMF).test(text);

/** A quantity that is no longer than the server takes it. */
export const fitsQuantity = (text: string, unitType?: string | null): boolean => isQuantity(text, unitType) && text.length <= 11;

/** Why a quantity isn't taken. `noun` says what it is of: "数量：". */
export const quantityFault = (text: string, unitType?: string | null, noun = ''): string | undefined =>
  fitsQuantity(text, unitType) ? undefined : `${noun}${isCounted(unitType) ? '大于零11位以下的正整数' : '大于零11位以下的数字(四位小数)'}`;
