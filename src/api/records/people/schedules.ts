import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Department, Shift } from './departments';
import type { StaffRecord } from './staff';

export type ScheduleState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'CONDUCT' | 'RATIFY' | 'ABATE';

/** The result of an approval dialog, in the form for these records. */
export type ScheduleVerdict = 'Already_Ratify' | 'Already_Fail' | 'ALREADY_REJECT';

/** A department and its path: the names from the top, separated by " > ". */
export interface ScheduledDepartment extends Pick<Department, 'departmentId' | 'departmentName' | 'departmentProperty'> {
  splitDepartmentName?: string;
  isTeam?: boolean;
}

/** A plan for a department, which is only valid after its approval. */
export interface Schedule extends ScheduledDepartment {
  billNo?: string;
  status?: ScheduleState;
  /** The id of the plan that is valid until this one replaces it. */
  replaceId?: Id;
  createDate?: WrittenDate;
}

/** The working hours of one shift. Times of day include seconds. */
export interface ShiftTime extends Omit<Shift, 'currentShift'> {
  /** The number of the shift in the day, or its name. */
  currentShift?: string | number;
  shiftTimeName?: string;
  restStartTime?: string;
  restEndTime?: string;
  /** Whether the staff also clock out and in for the break. */
  recessClock?: boolean;
  /** The id, in the list of production shifts. */
  pk?: Id;
}

/** The shifts in which a department works. */
export interface ShiftSystem extends Schedule {
  workShiftId: Id;
  shiftSystemCount?: number;
  shiftTimeList?: ShiftTime[];
}

export interface ScheduledDay {
  /** "YYYY-MM-DD" if the application has written the date. */
  workSchedulingDate: string | number;
}

export type ScheduledStaff = Pick<StaffRecord, 'staffId' | 'staffName' | 'staffNo'>;

/** Time off for the whole company, in milliseconds. */
export interface RestPeriod {
  startDate: number;
  endDate: number;
}

/** The days of a month on which a department works. */
export interface WorkDates extends Schedule {
  workScheDateId: Id;
  year?: number;
  moon?: number;
  workScheDateTimeViewDtoList?: ScheduledDay[];
  /** If set, the days are only for these employees of the department. A team always works as a whole. */
  workScheDateStaffViewDtoList?: ScheduledStaff[];
}

/** Working days that are added or changed. The lists have other names for a change. */
export interface WorkDatesBody extends ScheduledDepartment, Partial<Pick<WorkDates, 'workScheDateId' | 'status' | 'replaceId'>> {
  pageId: number;
  year: number;
  moon: number;
  workScheDateTimeAddBoList?: ScheduledDay[];
  workScheDateTimeUpdateBoList?: ScheduledDay[];
  workScheDateStaffAddBoList?: ScheduledStaff[];
  workScheDateStaffUpdateBoList?: ScheduledStaff[];
}

/** The shifts and days on which a team or an employee works. */
export interface WorkScheduling
  extends Schedule, ScheduledStaff, Pick<ShiftTime, 'shiftTimeId' | 'currentShift' | 'startTime' | 'endTime'> {
  workSchedulingId?: Id;
  /** The id of a special scheduling, which is a separate record. */
  specialSchedulingId?: Id;
  /** The department above a team. The team uses its shifts. */
  parentDepartmentId?: Id;
  workSchedulingTimeList?: ScheduledDay[];
  /** The staff who work on these days. Missing in lists. */
  staffList?: ScheduledStaff[];
}

export interface WorkSchedulingBody extends Omit<
  WorkScheduling,
  'workSchedulingId' | 'workSchedulingTimeList' | 'staffList' | 'billNo' | 'createDate'
> {
  pageId: number;
  workSchedulingId?: Id;
  isProduction: boolean;
}

/** Adds several schedulings for one department. */
export interface NewSchedulings extends Omit<ScheduledDepartment, 'departmentId'> {
  pageId: number;
  isProduction: boolean;
  parentDepartmentId?: Id;
  workSchedulingAddBoList: Partial<WorkScheduling>[];
}
