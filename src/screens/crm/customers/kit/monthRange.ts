import type { Dayjs } from 'dayjs';
import type { MonthRange } from '@/api/records/crm/statistics';

const pattern = 'YYYY-M-DD HH:mm:ss';

/** Whole months, from the month of the first day to the month of the last day, as the server takes them. */
export const monthRange = (first: Dayjs, last: Dayjs): Required<MonthRange> => ({
  startMonth: first.startOf('month').format(pattern),
  endMonth: last.endOf('month').format(pattern),
});
