import dayjs from 'dayjs';
import type { MonthRange } from '@/api/records/crm/statistics';
import type { DateRange } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { monthRange } from '../kit/monthRange';

export type ChartType = '环状图' | '折线图';

export interface ChartValues {
  type?: Choice;
  /** Of the ring: "2026-05". */
  date?: Choice;
  /** Of the line. */
  customer?: Choice;
  date1?: DateRange;
}

/** Which chart is shown, and of what. */
export interface ShownChart {
  type: ChartType;
  /** Of the ring: "2026.5" */
  month: string;
  /** Of the line, once they were chosen. */
  range?: string;
  customerName?: string;
  /** Laid over the request. */
  asked: { monthTime?: string; customerId?: string; startTime?: string; endTime?: string };
}

export const thisMonth = (now = new Date()): string => `${now.getFullYear()}.${now.getMonth() + 1}`;

/** The first day of a month, as the server takes it. */
export const firstDayOf = (month: string): string => `${month.replace('.', '-')}-01`;

/** The months of the line: without a chosen period it is `month` alone. With one they go beside its days, and must not say less. */
export const monthsOf = ({ startTime, endTime }: ShownChart['asked'], month: string): Required<MonthRange> =>
  monthRange(dayjs(startTime ?? firstDayOf(month)), dayjs(endTime ?? firstDayOf(month)));

/** The chart that was asked for. Every search begins anew. */
export function searched({ type: shown, month }: ShownChart, { type, date, customer, date1 }: ChartValues): ShownChart {
  const next: ChartType = type?.value ?? shown;
  if (next === '环状图') {
    const chosen: string | undefined = date?.value;
    return chosen
      ? { type: next, month: chosen.replace('-', '.'), asked: { monthTime: `${chosen}-01` } }
      : { type: next, month, asked: {} };
  }
  const { startTime, endTime } = date1 ?? {};
  const range = [startTime, endTime].filter(Boolean).map((day) => unit.formatDate(day, 'YYYY.MM.DD'));
  return {
    type: next,
    month,
    customerName: customer?.label,
    range: range.join('-') || undefined,
    asked: { ...(startTime && { startTime }), ...(endTime && { endTime }), ...(customer?.value && { customerId: customer.value }) },
  };
}
