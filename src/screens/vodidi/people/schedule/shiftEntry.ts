import type { WrittenDate } from '@/core/unit/dates';
import { isYes } from '@/core/flags';
import type { ShiftSystem, ShiftTime } from '@/api/records/people/schedules';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { departmentBody } from './schedules';

export interface ShiftHead {
  department?: Choice;
  shift?: Choice;
}

/** The values of one shift. */
export interface ShiftValues {
  shiftTimeName?: Choice;
  workingHours?: Choice;
  closingTime?: Choice;
  restStartTime?: Choice;
  restEndTime?: Choice;
  /** Whether the staff punch in and out for the break. */
  restCard?: Choice;
}

/** One shift of the day. An existing one has an id. */
export interface ShiftSection {
  values: ShiftValues;
  shiftTimeId?: ShiftTime['shiftTimeId'];
}

const answers: Choice[] = [
  { label: '是', value: 'YES' },
  { label: '否', value: 'NO' },
];

const hasBreak = ({ restStartTime, restEndTime }: ShiftValues): boolean => Boolean(restStartTime?.value && restEndTime?.value);

export const shiftRows = (values: ShiftValues): FormField<ShiftValues>[] => [
  { type: 'input', title: '班次名称', name: 'shiftTimeName', isMarked: true },
  { type: 'time', title: '上班时间', name: 'workingHours', isMarked: true },
  { type: 'time', title: '下班时间', name: 'closingTime', isMarked: true },
  { type: 'time', title: '休息开始', name: 'restStartTime' },
  { type: 'time', title: '休息结束', name: 'restEndTime' },
  { type: 'picker', title: '休息打卡', name: 'restCard', disabled: !hasBreak(values), attr: { items: answers, canClear: false } },
];

/** Whether there are punches for the break. Only a break with both times can have them. Unless the user chooses them, it has none. */
export const breakClocked = (values: ShiftValues): Choice | undefined => (hasBreak(values) ? (values.restCard ?? answers[1]) : undefined);

/** The first fault of the shifts. Missing names come first. */
export function shiftFault(sections: readonly ShiftSection[]): string | undefined {
  const all = sections.map(({ values }) => values);
  if (all.some(({ shiftTimeName }) => !textOf(shiftTimeName))) return '班次名称不能为空';
  if (all.some(({ workingHours, closingTime }) => !workingHours?.value || !closingTime?.value)) return '请选择完整的时间';
  if (all.some(({ restStartTime, restEndTime }) => Boolean(restStartTime?.value) !== Boolean(restEndTime?.value))) {
    return '请选择完整的休息时间';
  }
  return undefined;
}

const withSeconds = (time?: Choice): string => (time?.value ? `${time.value}:00` : '');

export const shiftTimes = (sections: readonly ShiftSection[]): ShiftTime[] =>
  sections.map(({ values, shiftTimeId }, index) => ({
    ...(shiftTimeId !== undefined && { shiftTimeId }),
    currentShift: index + 1,
    shiftTimeName: textOf(values.shiftTimeName),
    startTime: withSeconds(values.workingHours),
    endTime: withSeconds(values.closingTime),
    restStartTime: withSeconds(values.restStartTime),
    restEndTime: withSeconds(values.restEndTime),
    recessClock: values.restCard?.value === 'YES',
  }));

/** The shifts as they are sent. Throws what is wrong with them. */
export function shiftBody({ department, shift }: ShiftHead, sections: readonly ShiftSection[]) {
  const fault = shiftFault(sections);
  if (fault) throw fault;
  const { isTeam: _isTeam, ...chosen } = departmentBody(department);
  return { ...chosen, shiftSystemCount: Number(shift?.value), shiftTimeList: shiftTimes(sections) };
}

export type ShiftBody = ReturnType<typeof shiftBody>;

const byNumber = (one: ShiftTime, other: ShiftTime): number => Number(one.currentShift) - Number(other.currentShift) || 0;

const timeEntry = (time?: WrittenDate): Choice | undefined => {
  const text = unit.formatDate(time, 'HH:mm');
  return text ? { label: text, value: text } : undefined;
};

/** The values for existing shifts, in the order of the day: each is sent with its place. */
export const sectionsOf = ({ shiftTimeList }: Partial<ShiftSystem>): ShiftSection[] =>
  [...(shiftTimeList ?? [])]
    .sort(byNumber)
    .map((time) => ({
      shiftTimeId: time.shiftTimeId,
      values: {
        shiftTimeName: { label: time.shiftTimeName, value: time.shiftTimeName },
        workingHours: timeEntry(time.startTime),
        closingTime: timeEntry(time.endTime),
        restStartTime: timeEntry(time.restStartTime),
        restEndTime: timeEntry(time.restEndTime),
        restCard: timeEntry(time.restStartTime) && timeEntry(time.restEndTime) ? answers[isYes(time.recessClock) ? 0 : 1] : undefined,
      },
    }));
