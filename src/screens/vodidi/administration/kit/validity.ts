import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';

/** The first and the last day of what lasts for years: wheels reach them, where a calendar would have to be scrolled for minutes. */
export interface Validity {
  start?: Choice;
  end?: Choice;
}

export const validityRows = (title: string, minDate?: string): FormField<Validity>[] => [
  { type: 'date', title: `${title}开始`, name: 'start', isMarked: true, attr: { minDate } },
  { type: 'date', title: `${title}结束`, name: 'end', isMarked: true, attr: { minDate } },
];

/** Both days, "YYYY-MM-DD". */
export function validityOf({ start, end }: Validity): [start: string, end: string] {
  if (!start?.value || !end?.value) throw '有效期不能为空';
  if (start.value >= end.value) throw '有效期结束日期要晚于开始日期';
  return [start.value, end.value];
}

/** From one day to another; nothing where neither is known. */
export const between = (start: unknown, end: unknown): string =>
  [start, end]
    .map((day) => unit.formatDate(day as string))
    .filter(Boolean)
    .join('~');
