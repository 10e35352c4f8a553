import dayjs from 'dayjs';

const format = 'YYYY-MM-DD HH:mm:ss';
const months = { year: 12, quarter: 3, month: 1 };

/** The year, quarter or month that contains a day, from its first second to its last. */
export function periodWith(length: keyof typeof months, day?: string | Date) {
  const date = dayjs(day);
  const first = date.startOf('month').subtract(date.month() % months[length], 'month');
  return { startTime: first.format(format), endTime: first.add(months[length], 'month').subtract(1, 'second').format(format) };
}

/** The current period as the user calls it. */
export function periodName(length: keyof typeof months): string {
  const now = dayjs();
  const names = { year: '', quarter: `第${Math.floor(now.month() / 3) + 1}季度`, month: `${now.month() + 1}月` };
  return `${now.year()}年${names[length]}`;
}
