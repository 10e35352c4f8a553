import type { SignInRecord } from '@/api/vodidiSale';
import { unit } from '@/core/unit';

/** Whether the user has signed in today. A new day begins at midnight, not 24 hours after the last sign-in. */
export const hasSignedIn = ({ lastUpdatetime }: SignInRecord, now = new Date()): boolean => {
  const day = (date: string | Date): string => unit.formatDate(date, 'YYYY-MM-DD');
  return Boolean(lastUpdatetime) && unit.dateDiff(day(lastUpdatetime ?? ''), day(now), 'days') < 1;
};
