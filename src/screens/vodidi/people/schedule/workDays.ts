import type { RestPeriod, ScheduledStaff } from '@/api/records/people/schedules';
import { unit } from '@/core/unit';
import { staffLabel } from '@/vocabulary/staff';

/** Throws what is wrong with the chosen days. New schedules cannot begin before today. */
export function checkDays(days: readonly string[], isNew: boolean, today = unit.formatDate(Date.now())): void {
  if (new Set(days.map((day) => day.slice(0, 7))).size > 1) throw '不能跨年、跨月设置排班日程';
  if (isNew && days[0] && days[0] < today) throw '请选择本日或之后的日期';
}

/** Whether a day is one of the company's holidays. */
export function isRestDay(day: string, periods: readonly RestPeriod[]): boolean {
  const midnight = new Date(`${day}T00:00:00`).getTime();
  return periods.some(({ startDate, endDate }) => startDate <= midnight && midnight <= endDate);
}

/** The staff with some more. Throws the names of those who are listed already. */
export function addStaff(staff: ScheduledStaff[], chosen: readonly ScheduledStaff[]): ScheduledStaff[] {
  const known = staff.filter(({ staffId }) => chosen.some((person) => String(person.staffId) === String(staffId)));
  if (known.length) throw `${known.map(staffLabel).join(',')}已添加`;
  return [...staff, ...chosen.map(({ staffName, staffId, staffNo }) => ({ staffName, staffId, staffNo }))];
}
