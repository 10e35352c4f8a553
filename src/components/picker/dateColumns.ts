import dayjs, { type Dayjs } from 'dayjs';
import { type DateValue, toDate } from '@/core/unit/dates';

export type DateMode = 'date' | 'datetime' | 'time';
type DatePart = 'year' | 'month' | 'date' | 'hour' | 'minute';

/** What one wheel offers. */
export interface DateColumn {
  part: DatePart;
  label: string;
  values: number[];
  /** The place of the chosen value. */
  index: number;
}

const parts: Record<DateMode, DatePart[]> = {
  date: ['year', 'month', 'date'],
  datetime: ['year', 'month', 'date', 'hour', 'minute'],
  time: ['hour', 'minute'],
};

const labels: Record<DatePart, string> = { year: '年', month: '月', date: '日', hour: '时', minute: '分' };

const valueOf = (date: Dayjs, part: DatePart): number => (part === 'month' ? date.month() + 1 : date.get(part));

const bounds = (date: Dayjs): Record<DatePart, [least: number, greatest: number]> => ({
  year: [1950, 2100],
  month: [1, 12],
  date: [1, date.daysInMonth()],
  hour: [0, 23],
  minute: [0, 59],
});

/** The wheels on which a date is chosen. They offer nothing before `first`. */
export function dateColumns(mode: DateMode, date: Dayjs, first?: Dayjs): DateColumn[] {
  let isAtFirst = first !== undefined;
  return parts[mode].map((part) => {
    const [natural, greatest] = bounds(date)[part];
    const least = first && isAtFirst ? valueOf(first, part) : natural;
    const value = valueOf(date, part);
    isAtFirst &&= value === least;
    const values = Array.from({ length: greatest - least + 1 }, (_value, index) => least + index);
    return { part, label: labels[part], values, index: values.indexOf(value) };
  });
}

const latest = (date: Dayjs, first?: Dayjs): Dayjs => (first && date.isBefore(first) ? first : date);

/** A day that is too early becomes the first one, at the same time of day if that is offered. */
const onDay = (date: Dayjs, first?: Dayjs): Dayjs =>
  latest(first && date.isBefore(first, 'day') ? first.hour(date.hour()).minute(date.minute()) : date, first);

/** The date after one wheel was turned. If the new month has no such day, its last day counts. */
export function turn(date: Dayjs, part: DatePart, value: number, first?: Dayjs): Dayjs {
  if (valueOf(date, part) === value) return date;
  if (part !== 'year' && part !== 'month') return onDay(date.set(part, value), first);
  const month = part === 'year' ? date.date(1).year(value) : date.date(1).month(value - 1);
  return onDay(month.date(Math.min(date.date(), month.daysInMonth())), first);
}

/** Reads a date as forms hold it: a text, a time of day, or undefined, which means now. */
export function readDate(value: unknown, first?: Dayjs): Dayjs {
  const date = dayjs(toDate(value as DateValue));
  return latest((date.isValid() ? date : dayjs()).startOf('minute'), first);
}
