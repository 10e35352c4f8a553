import dayjs from 'dayjs';

/** Whether the user chooses the days from one to another, one day, or any number of single days. */
export type CalendarType = 'range' | 'single' | 'multiple';

/** The chosen days after one was pressed, as "YYYY-MM-DD" in their order. A range lies between two presses, in whichever order. */
export function pressDay(type: CalendarType, chosen: string[], day: string): string[] {
  if (type === 'single') return [day];
  if (type === 'multiple') return (chosen.includes(day) ? chosen.filter((other) => other !== day) : [...chosen, day]).sort();
  const [first = '', last] = chosen;
  return first && !last ? [first, day].sort() : [day];
}

export interface CalendarMonth {
  /** "YYYY-MM". */
  key: string;
  title: string;
  /** Seven places each, some of them empty. */
  weeks: (string | undefined)[][];
}

export function monthOf(start: dayjs.Dayjs): CalendarMonth {
  const key = start.format('YYYY-MM');
  const blanks = start.day();
  const length = start.daysInMonth();
  const dayAt = (place: number): string | undefined =>
    place >= 0 && place < length ? `${key}-${String(place + 1).padStart(2, '0')}` : undefined;
  const weeks = Array.from({ length: Math.ceil((blanks + length) / 7) }, (_week, row) =>
    Array.from({ length: 7 }, (_day, column) => dayAt(7 * row + column - blanks)),
  );
  return { key, title: start.format('YYYY年M月'), weeks };
}

/** How many months can be chosen before and after today: loans and insurances last for years. */
const reach = 120;

/** The months of ten years back and ahead, or from the first day that can be chosen, and those of the chosen days. */
export function calendarMonths(chosen: string[], minDate?: string): CalendarMonth[] {
  const today = dayjs().startOf('month');
  const earliest = minDate ? dayjs(minDate).startOf('month') : today.subtract(reach, 'month');
  const [first = earliest, last = earliest] = [chosen[0], chosen.at(-1)].map((day) => (day ? dayjs(day).startOf('month') : undefined));
  const start = first.isBefore(earliest) ? first : earliest;
  const end = (earliest.isAfter(today) ? earliest : today).add(reach, 'month');
  const length = (last.isAfter(end) ? last : end).diff(start, 'month') + 1;
  return Array.from({ length }, (_month, index) => monthOf(start.add(index, 'month')));
}
