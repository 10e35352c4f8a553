const day = 24 * 3600 * 1000;

/** "YYYY-MM-DD HH:mm:ss" */
export const dateTime = (date = new Date()): string => date.toLocaleString('sv');

/** The records are as old as they look: their dates count back from today. What is told of today has happened, however early it is. */
export function daysAgo(days: number, time = '09:00'): Date {
  const date = new Date(`${new Date(Date.now() - days * day).toLocaleDateString('sv')}T${time}:00`);
  return days === 0 && date.getTime() > Date.now() ? new Date() : date;
}

const began = dateTime();

/** When something happened that was there at first: by the time at which the records were made, however early that was. */
export const byThen = (time: string): string => (time < began ? time : began);

/** A day to come, "YYYY-MM-DD"; with a minus, one that has passed. */
export const inDays = (days: number): string => daysAgo(-days).toLocaleDateString('sv');

export const dayAfter = (date: string): string => new Date(Date.parse(`${date}T12:00:00`) + day).toLocaleDateString('sv');

/** The beginning of a day, "YYYY-MM-DD HH:mm:ss". */
export const midnightIn = (days: number): string => dateTime(daysAgo(-days, '00:00'));

/** A bill's number names its kind, its day and its place on that day. */
export const billNumber = (kind: string, serial: number | string, date = new Date()): string =>
  kind + date.toLocaleDateString('sv').replaceAll('-', '') + String(serial).padStart(4, '0');
