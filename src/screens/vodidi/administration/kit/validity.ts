import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';

/** The first and the last day of a long period. They are chosen with wheels, since a calendar would have to be scrolled for minutes. */
export interface Validity {
  start?: Choice;
  end?: Choice;
}

export const validityRows = (title: string, minDate?: string): FormField<Validity>[] => [
  { type: 'date', title: `${title}开始`, name: 'start', isMarked: true, attr: { minDate } },
  { type: 'date', title: `${title}结束`, name: 'end', isMarked: true, attr: { minDate } },
];

/** Both days as "YYYY-MM-DD". Throws if one is missing. */
export function validityOf({ start, end }: Validity): [start: string, end: string] {
  if (!start?.value || !end?.value) throw '有效期不能为空';
  if (start.value >= end.value) throw '有效期结束日期要晚于开始日期';
  return [start.value, end.value];
}

/** A period as text. Empty if both days are unknown. */
export const between = (start: unknown, end: unknown): string =>
  [start, end]
    .map((day) => unit.formatDate(day as string))
    .filter(Boolean)
    .join('~');
