import { regexp } from '@/core/regexp';
import { timestamp } from '@/core/unit/dates';

/** The unix seconds of a date from the server: a date text, seconds, or milliseconds. Without a date, the current time. */
export function chatSeconds(date = ''): number {
  return regexp.posInt.test(date) && date.length >= 10 ? Number(date.slice(0, 10)) : timestamp(date);
}
