import { type Call, call } from '@/api/endpoint';
import type { DepartmentNode } from '@/api/records/people/departments';
import type { ScheduledStaff, ShiftTime, WorkScheduling } from '@/api/records/people/schedules';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentTreeField } from '@/components/business/staffFields';
import { lastLevel } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { staffLabel } from '@/vocabulary/staff';
import { namesOf } from '../kit/staffRecords';
import { daysOf, toDays } from './schedules';

/** The groups whose shifts are planned separately: production works in teams, all others as single people. */
export type Subject = 'PRODUCE' | 'NOPRODUCE' | 'SPECIAL';

/** The values of the rows. The last row is for teams or people. */
export interface SchedulingValues {
  department?: Choice;
  frequencyTime?: Chosen<ShiftTime>;
  /** The chosen days. */
  workDate?: Choice;
  childDepart?: Choice;
  staffName?: Choice;
}

export function shiftLabel({ currentShift, startTime, endTime }: Partial<ShiftTime>): string {
  const [from, to] = [startTime, endTime].map((time) => unit.formatDate(time, 'HH:mm'));
  return `${currentShift ?? ''}班次 ${from}~${to}`;
}

export const trees: Record<Subject, Call<DepartmentNode[] | undefined>> = {
  PRODUCE: call(vodidiHuman.selectDepartmentListOrgConByType, { departmentPropertyEnum: 'product' }),
  NOPRODUCE: call(vodidiHuman.selectDepartmentNoTeamListCon, {}),
  SPECIAL: call(vodidiHuman.selectDepartmentListOrgConByType, {}),
};

type Field = FormField<SchedulingValues>;

const departmentOf = ({ department }: SchedulingValues) => lastLevel(department)?.value;

/** The message if no department is chosen yet: nothing can be offered then. */
const withoutDepartment = (held: SchedulingValues): string | undefined => (departmentOf(held) ? undefined : '请先选择部门');

export const departmentRow = (subject: Subject): Field => departmentTreeField('部门', 'department', trees[subject]);

/** The row for the shift. `held` returns the present values of the rows. */
export function shiftRow(subject: Subject, held: () => SchedulingValues): Field {
  const [load, id] =
    subject === 'PRODUCE' ? ([vodidiHuman.shiftTimeProductList, 'pk'] as const) : ([vodidiHuman.shiftTimeList, 'shiftTimeId'] as const);
  return {
    type: 'select',
    title: '班次/时间',
    name: 'frequencyTime',
    required: true,
    within: { row: 'department', as: 'departmentId' },
    attr: {
      showSearchBar: false,
      refusal: () => withoutDepartment(held()),
      list: choices(load, shiftLabel, id, () => ({ departmentId: departmentOf(held()) })),
    },
  };
}

/** The row for the teams that work in the shift, or for the department's people. */
export function memberRow(subject: Subject, rel: PermissionRecord, held: () => SchedulingValues, multiple = false): Field {
  const department = () => ({ departmentId: departmentOf(held()) });
  if (subject !== 'PRODUCE') {
    const people = choices(vodidiHuman.getAllStaffByDepartmentId, staffLabel, 'staffId', department);
    const settings = { multiple, ...(multiple && { format: namesOf }), refusal: () => withoutDepartment(held()) };
    const row = choiceField('员工姓名', 'staffName', 'staffName', people, settings);
    return { ...row, required: true, within: { row: 'department', as: 'departmentId' } };
  }
  const shift = () => {
    const { currentShift, startTime, endTime } = held().frequencyTime ?? {};
    return withRel({ ...department(), currentShift, startTime, endTime }, rel);
  };
  const teams = choices(vodidiHuman.departmentShiftList, 'departmentName', 'departmentId', shift);
  const withoutShift = (): string | undefined => (held().frequencyTime?.value ? undefined : '请先选择班次/时间');
  const refusal = (): string | undefined => withoutDepartment(held()) ?? withoutShift();
  const row = choiceField('子部门', 'childDepart', 'departmentName', teams, { multiple, refusal, showSearchBar: false });
  return { ...row, required: true, within: { row: 'frequencyTime', as: 'shiftTimeId' } };
}

/** The shift with the field names of a record. */
export const shiftBody = (shift?: Chosen<ShiftTime>): Pick<WorkScheduling, 'shiftTimeId' | 'currentShift' | 'startTime' | 'endTime'> => ({
  shiftTimeId: shift?.shiftTimeId ?? shift?.value,
  currentShift: shift?.currentShift,
  startTime: shift?.startTime,
  endTime: shift?.endTime,
});

/** The chosen teams or people, as records name them. */
export function membersOf({ childDepart, staffName }: SchedulingValues): Partial<WorkScheduling>[] {
  const several = (entry?: Choice): Choice[] => (Array.isArray(entry?.value) ? entry.value : entry?.value ? [entry] : []);
  return [
    ...several(childDepart).map(({ label, value }) => ({ departmentId: value, departmentName: label })),
    ...several(staffName).map(({ staffId, staffNo, staffName: name }: Chosen<ScheduledStaff>) => ({ staffId, staffNo, staffName: name })),
  ];
}

/** The name of a team or a person. People have their number, since two may have the same name. */
export const memberName = (member: Partial<WorkScheduling>): string =>
  member.staffId ? staffLabel(member) : (member.departmentName ?? '');

const memberId = ({ staffId, departmentId }: Partial<WorkScheduling>): string => `${staffId ?? ''}|${staffId ? '' : departmentId}`;

/** The lines with the entered ones. Throws if somebody has another line on the same day. */
export function addLines(lines: Partial<WorkScheduling>[], values: SchedulingValues): Partial<WorkScheduling>[] {
  const days: string[] = values.workDate?.value ?? [];
  const isTaken = (member: Partial<WorkScheduling>): boolean =>
    lines.some((line) => memberId(line) === memberId(member) && daysOf(line.workSchedulingTimeList).some((day) => days.includes(day)));
  const members = membersOf(values);
  const taken = members.filter(isTaken);
  if (taken.length) throw `${taken.map(memberName).join(',')}在所选日期已有班次，请先删除`;
  const planned = { ...shiftBody(values.frequencyTime), workSchedulingTimeList: toDays(days) };
  return [...lines, ...members.map((member) => ({ ...member, ...planned }))];
}
