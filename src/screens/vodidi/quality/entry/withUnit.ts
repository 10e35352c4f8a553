import { getUnitName } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';

/** "12片"; nothing while nobody knows how many. */
export const withUnit = (amount: Amount, counted: Parameters<typeof getUnitName>[0]): string =>
  amount === undefined || amount === null || amount === '' ? '' : `${amount}${getUnitName(counted)}`;
