import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { WrittenDate } from '@/core/unit/dates';

/** The value of a fact about work that has to be done until a day. It says so if that is today, or past. Without `end` nothing is due. */
export function dueBy(text: string, end?: WrittenDate | false): { value: string; color?: string } {
  const day = end && unit.formatDate(end);
  const today = unit.formatDate(Date.now());
  if (!day || day > today) return { value: text };
  return day === today ? { value: `${text} 今天到期`.trim() } : { value: `${text} 已逾期`.trim(), color: role.danger };
}
