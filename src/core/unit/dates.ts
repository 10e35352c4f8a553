import dayjs, { type ManipulateType } from 'dayjs';

/** A date as records and forms hold it: milliseconds, or a text written with "-", "/", "." or "年月日". */
export type DateValue = Date | number | string | null | undefined;

/**
 * A date in a server's record: some write texts, some milliseconds. It has to be formatted before it is drawn or cut. `Date` is only
 * in this type so that the type checker insists on that.
 */
export type WrittenDate = string | number | Date;

const DAY = 86_400_000;
const weekdays = ['星期日', '星期一', '星期二', '星期三', '星期四', '星期五', '星期六'];

const aheadAt = (time: number): number => (8 * 60 + new Date(time).getTimezoneOffset()) * 60_000;

/**
 * By how many milliseconds the companies' clocks are ahead of the phone's: elsewhere that may depend on the season. Servers write texts by
 * these clocks, and name no zone. In China it is 0 for all dates, also for births in the summers that had another time.
 */
const ahead = (time: number): number => aheadAt(Date.now()) && aheadAt(time);

/** The date and time that the companies' clocks show, or showed. */
function parse(value: DateValue): dayjs.Dayjs {
  if (typeof value === 'number') return dayjs(value ? value + ahead(value) : NaN);
  if (typeof value !== 'string') return dayjs(value ?? NaN);
  const text = value.trim();
  if (/^\d{12,}$/.test(text)) return parse(Number(text));
  // A time without a date, as in shifts and time fields, means today.
  if (/^\d{1,2}:\d{2}(:\d{2})?$/.test(text)) return dayjs(`${formatDate(Date.now())} ${text}`);
  const date = /^(\d{4})[.年](\d{1,2})(?:[.月](\d{1,2}))?[月日]?/;
  return dayjs(text.replace(date, (_, year, month, day = 1) => `${year}-${month}-${day}`) || NaN);
}

/** The date of a value, or with the format "X" of unix seconds. An invalid one when it cannot be read. */
export const toDate = (value: DateValue, format?: 'X'): Date => parse(format === 'X' && value ? Number(value) * 1000 : value).toDate();

/** The date in a pattern such as "YYYY-MM-DD HH:mm"; empty for what is no date. */
export function formatDate(value: DateValue, pattern = 'YYYY-MM-DD'): string {
  const date = parse(value);
  return date.isValid() ? date.format(pattern) : '';
}

/** A date without its year, if that is this one. In another year it has the `long` pattern, or it would be taken for a day of this year. */
export function shortDate(value: DateValue, short = 'MM-DD HH:mm', long = `YYYY-${short}`): string {
  const isThisYear = formatDate(value, 'YYYY') === formatDate(Date.now(), 'YYYY');
  return formatDate(value, isThisYear ? short : long);
}

/** The date as a text, with its time unless that is midnight. A text from the server stays as it is. */
export function dateText(value?: WrittenDate): string {
  if (typeof value === 'string' && !/^\d{12,}$/.test(value.trim())) return value;
  return formatDate(value, 'YYYY-MM-DD HH:mm:ss').replace(/ 00:00:00$/, '');
}

/** End minus start in whole units ("day", "month", "hours", "m" for minutes, "s"), or in milliseconds; NaN when one is no date. */
export function dateDiff(start: DateValue, end: DateValue, unit?: ManipulateType): number {
  const [from, to] = [parse(start), parse(end)];
  return from.isValid() && to.isValid() ? to.diff(from, unit) : NaN;
}

/** Unix seconds, or milliseconds when asked for, wherever the phone is; those of now for what is no date. */
export function timestamp(value?: DateValue, inMilliseconds = false): number {
  const date = parse(value);
  const time = date.isValid() ? date.valueOf() - ahead(date.valueOf()) : Date.now();
  return inMilliseconds ? time : Math.floor(time / 1000);
}

export const getWeek = (time: DateValue): string => weekdays[toDate(time).getDay()] ?? '';

/** Weeks begin on Monday. */
export function startOfWeek(date: dayjs.Dayjs): dayjs.Dayjs {
  const daysSinceMonday = (date.day() + 6) % 7;
  return date.subtract(daysSinceMonday, 'day').startOf('day');
}

/** How a list shows a point in time: the nearer it is, the shorter. */
export function showListTime(time: DateValue, pattern = 'YYYY年MM月DD日'): string {
  const date = parse(time);
  const now = parse(Date.now());
  if (!date.isValid()) return '';
  if (date.isSame(now, 'day')) return date.format('HH:mm');
  if (date.isSame(now.subtract(1, 'day'), 'day')) return date.format('昨天 HH:mm');
  if (startOfWeek(date).isSame(startOfWeek(now))) return getWeek(date.toDate());
  return date.format(date.isSame(now, 'year') ? 'MM月DD日' : pattern);
}

/** `showListTime` for unix seconds. */
export const getChatTime = (seconds: number | string | null | undefined, pattern?: string): string =>
  seconds ? showListTime(toDate(seconds, 'X'), pattern) : '';

/** A duration, split into years of 365 days and their twelfths. What the pattern does not name is left out. */
export function millToDate(duration: number | string | null | undefined, pattern = 'HH小时mm分钟', unit: ManipulateType = 'ms'): string {
  const time = Math.max(
    0,
    dayjs(0)
      .add(Number(duration) || 0, unit)
      .valueOf(),
  );
  const days = Math.floor(time / DAY);
  const months = Math.floor(((days % 365) * 12) / 365);
  const parts: Record<string, number> = {
    MM: months,
    DD: (days % 365) - Math.ceil((months * 365) / 12),
    HH: Math.floor(time / 3_600_000) % 24,
    mm: Math.floor(time / 60_000) % 60,
    ss: Math.floor(time / 1000) % 60,
  };
  return pattern.replace('YYYY', String(Math.floor(days / 365))).replace(/MM|DD|HH|mm|ss/g, (name) => String(parts[name]).padStart(2, '0'));
}
