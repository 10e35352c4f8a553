import type { Rest, RestEntry } from '@/api/records/people/leave';
import type { StaffRecord } from '@/api/records/people/staff';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';

export interface RestForm {
  departmentName?: Choice;
  staffName?: Chosen<StaffRecord>;
  availableDays?: Choice;
  date?: Choice;
}

/** The person who takes the days off. */
export type Resting = Omit<RestEntry, 'availableDays' | 'empLeaveDateList'>;

const chosenStaff = ({ departmentName, staffName }: RestForm): Resting => ({
  departmentName: departmentName?.label,
  departmentId: departmentName?.value,
  staffName: staffName?.staffName,
  staffNo: staffName?.staffNo,
  staffId: staffName?.value,
});

/** The entered days off, for `own` or for the person chosen in the form. Throws what is wrong. */
export function restEntry(entered: RestForm, own?: Resting): RestEntry {
  const availableDays = Number(entered.availableDays?.value);
  const days: string[] = entered.date?.value ?? [];
  if (!availableDays) throw '可调休天数为0';
  if (!days.length) throw '调休日期不能为空';
  return { ...(own ?? chosenStaff(entered)), availableDays, empLeaveDateList: days.map((employeeLeaveDate) => ({ employeeLeaveDate })) };
}

export const daysOf = ({ empLeaveDateList }: Rest): string[] =>
  (empLeaveDateList ?? []).flatMap(({ employeeLeaveDate }) => employeeLeaveDate || []);
