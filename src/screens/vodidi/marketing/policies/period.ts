import { unit } from '@/core/unit';
import type { DateValue } from '@/core/unit/dates';

interface Limited {
  startDate?: DateValue;
  endDate?: DateValue;
}

/** The first and the last day of a policy. Undefined if it has no end. */
export const daysOf = ({ startDate, endDate }: Limited): string[] | undefined =>
  startDate && endDate ? [startDate, endDate].map((day) => unit.formatDate(day)) : undefined;

/** The period of a policy as a text. */
export const periodOf = (policy: Limited): string | undefined => daysOf(policy)?.join(' ~ ');
