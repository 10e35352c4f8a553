import { unit } from '@/core/unit';
import type { DateValue } from '@/core/unit/dates';

interface Limited {
  startDate?: DateValue;
  endDate?: DateValue;
}

/** The first and the last day on which a policy holds, if it has an end. */
export const daysOf = ({ startDate, endDate }: Limited): string[] | undefined =>
  startDate && endDate ? [startDate, endDate].map((day) => unit.formatDate(day)) : undefined;

/** The same in words. */
export const periodOf = (policy: Limited): string | undefined => daysOf(policy)?.join(' ~ ');
