import dayjs, { type Dayjs } from 'dayjs';

export interface Period {
  title: string;
  startTime: string;
  endTime: string;
}

const format = 'YYYY-MM-DD HH:mm:ss';

/** From the first day's first second to the last day's last one. */
const wholeDays = (first: Dayjs, last: Dayjs) => ({
  startTime: first.startOf('day').format(format),
  endTime: last.endOf('day').format(format),
});

const period = (title: string, first: Dayjs, last: Dayjs): Period => ({ title, ...wholeDays(first, last) });

/** This month, or this year. */
export const currentPeriod = (length: 'month' | 'year') => wholeDays(dayjs().startOf(length), dayjs().endOf(length));

/** Today, this week from Monday to Sunday, and this month. */
export function getDateTime(now?: string | Date): Period[] {
  const today = dayjs(now);
  const monday = today.subtract((today.day() + 6) % 7, 'day');
  return [
    period('本日', today, today),
    period('本周', monday, monday.add(6, 'day')),
    period('本月', today.startOf('month'), today.endOf('month')),
  ];
}

/** Ten days back at first, then a month for each further part. */
export const getOrderParams = (isFirst = true, day?: string | Date): { startTime: string; endTime: string } => {
  const last = dayjs(day);
  const first = isFirst ? last.subtract(10, 'day') : last.subtract(1, 'month');
  return wholeDays(first, last);
};
