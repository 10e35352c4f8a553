const day = 24 * 3600 * 1000;

/** "YYYY-MM-DD HH:mm:ss" */
export const dateTime = (date = new Date()): string => date.toLocaleString('sv');

/** A time some days ago, but never in the future. All dates count back from today, so the records don't grow older. */
export function daysAgo(days: number, time = '09:00'): Date {
  const date = new Date(`${new Date(Date.now() - days * day).toLocaleDateString('sv')}T${time}:00`);
  return days === 0 && date.getTime() > Date.now() ? new Date() : date;
}

const began = dateTime();

/** The time of an event, but not later than the creation of the first records. */
export const byThen = (time: string): string => (time < began ? time : began);

/** A day in the future as "YYYY-MM-DD". A negative number gives a past day. */
export const inDays = (days: number): string => daysAgo(-days).toLocaleDateString('sv');

export const dayAfter = (date: string): string => new Date(Date.parse(`${date}T12:00:00`) + day).toLocaleDateString('sv');

/** The beginning of a day, "YYYY-MM-DD HH:mm:ss". */
export const midnightIn = (days: number): string => dateTime(daysAgo(-days, '00:00'));

/** The number of a bill: its type, its date, and a serial number. */
export const billNumber = (kind: string, serial: number | string, date = new Date()): string =>
  kind + date.toLocaleDateString('sv').replaceAll('-', '') + String(serial).padStart(4, '0');
