import { getUnitName } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';

/** A quantity with its unit: "12片". Empty if it is unknown. */
export const withUnit = (amount: Amount, counted: Parameters<typeof getUnitName>[0]): string =>
  amount === undefined || amount === null || amount === '' ? '' : `${amount}${getUnitName(counted)}`;
