import dayjs from 'dayjs';
import type { MonthRange } from '@/api/records/crm/statistics';
import type { DateRange } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { monthRange } from '../kit/monthRange';

export type ChartType = '环状图' | '折线图';

export interface ChartValues {
  type?: Choice;
  /** The month of the ring: "2026-05". */
  date?: Choice;
  /** The customer and the period of the line. */
  customer?: Choice;
  date1?: DateRange;
}

/** A chart, with what it shows. */
export interface ShownChart {
  type: ChartType;
  /** The month of the ring: "2026.5". */
  month: string;
  /** The chosen period and customer of the line. */
  range?: string;
  customerName?: string;
  /** The chosen values as the server takes them. They replace the usual ones in the request. */
  asked: { monthTime?: string; customerId?: string; startTime?: string; endTime?: string };
}

export const thisMonth = (now = new Date()): string => `${now.getFullYear()}.${now.getMonth() + 1}`;

/** The first day of a month, as the server takes it. */
export const firstDayOf = (month: string): string => `${month.replace('.', '-')}-01`;

/** The months of the line: those of the chosen period, or `month` alone. The server needs them beside the chosen days. */
export const monthsOf = ({ startTime, endTime }: ShownChart['asked'], month: string): Required<MonthRange> =>
  monthRange(dayjs(startTime ?? firstDayOf(month)), dayjs(endTime ?? firstDayOf(month)));

/** The chart that a search asks for. Each search starts without the values of the last one. */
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
