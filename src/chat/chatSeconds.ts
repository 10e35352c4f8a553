import { regexp } from '@/core/regexp';
import { timestamp } from '@/core/unit/dates';

/** The unix seconds of a date as the server writes it: a date text, seconds, or milliseconds. Now for none. */
export function chatSeconds(date = ''): number {
  return regexp.posInt.test(date) && date.length >= 10 ? Number(date.slice(0, 10)) : timestamp(date);
}
