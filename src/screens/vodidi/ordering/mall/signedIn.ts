import type { SignInRecord } from '@/api/vodidiSale';
import { unit } from '@/core/unit';

/** A new day begins at midnight, not a day's length after the last sign-in. */
export const hasSignedIn = ({ lastUpdatetime }: SignInRecord, now = new Date()): boolean => {
  const day = (date: string | Date): string => unit.formatDate(date, 'YYYY-MM-DD');
  return Boolean(lastUpdatetime) && unit.dateDiff(day(lastUpdatetime ?? ''), day(now), 'days') < 1;
};
