import { regexp } from '@/core/regexp';

/** Pieces, which come in whole numbers; all other goods are measured. */
export const isCounted = (unitType?: string | null): boolean => unitType === 'Quantity_Unit';

/** More than 0: whole pieces, or up to 4 decimals of measured goods. */
export const isQuantity = (text: string, unitType?: string | null): boolean =>
  (isCounted(unitType) ? regexp.posInt : regexp.currencyMF).test(text);

/** A quantity that is no longer than the server takes it. */
export const fitsQuantity = (text: string, unitType?: string | null): boolean => isQuantity(text, unitType) && text.length <= 11;
