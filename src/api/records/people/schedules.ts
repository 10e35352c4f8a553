import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Department, Shift } from './departments';
import type { StaffRecord } from './staff';

export type ScheduleState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'CONDUCT' | 'RATIFY' | 'ABATE';

/** What an approval dialog has found, as these records take it. */
export type ScheduleVerdict = 'Already_Ratify' | 'Already_Fail' | 'ALREADY_REJECT';

/** A department, and the way to it: the names from the top, with " > " between them. */
export interface ScheduledDepartment extends Pick<Department, 'departmentId' | 'departmentName' | 'departmentProperty'> {
  splitDepartmentName?: string;
  isTeam?: boolean;
}

/** Something that is planned for a department, and approved before it counts. */
export interface Schedule extends ScheduledDepartment {
  billNo?: string;
  status?: ScheduleState;
  /** Of what is in force until this one is. */
  replaceId?: Id;
  createDate?: WrittenDate;
}

/** Working hours of one shift. Times of day have seconds. */
export interface ShiftTime extends Omit<Shift, 'currentShift'> {
  /** Which one of the day it is, or how people call it. */
  currentShift?: string | number;
  shiftTimeName?: string;
  restStartTime?: string;
  restEndTime?: string;
  /** The break is clocked, too. */
  recessClock?: boolean;
  /** Its id where shifts of production are listed. */
  pk?: Id;
}

/** The shifts in which a department works. */
export interface ShiftSystem extends Schedule {
  workShiftId: Id;
  shiftSystemCount?: number;
  shiftTimeList?: ShiftTime[];
}

export interface ScheduledDay {
  /** "YYYY-MM-DD", as far as the client writes it. */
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
  /** Of the department these only; a team works as a whole. */
  workScheDateStaffViewDtoList?: ScheduledStaff[];
}

/** What is sent of it. The lists of an edit have names of their own. */
export interface WorkDatesBody extends ScheduledDepartment, Partial<Pick<WorkDates, 'workScheDateId' | 'status' | 'replaceId'>> {
  pageId: number;
  year: number;
  moon: number;
  workScheDateTimeAddBoList?: ScheduledDay[];
  workScheDateTimeUpdateBoList?: ScheduledDay[];
  workScheDateStaffAddBoList?: ScheduledStaff[];
  workScheDateStaffUpdateBoList?: ScheduledStaff[];
}

/** Who works in which shift on which days: a team, or one of the staff. */
export interface WorkScheduling
  extends Schedule, ScheduledStaff, Pick<ShiftTime, 'shiftTimeId' | 'currentShift' | 'startTime' | 'endTime'> {
  workSchedulingId?: Id;
  /** Special ones are records of their own. */
  specialSchedulingId?: Id;
  /** Of the department to whose shifts it keeps. A team lies below it. */
  parentDepartmentId?: Id;
  workSchedulingTimeList?: ScheduledDay[];
  /** Who works then. Lists leave it out. */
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

/** Several at once, of one department. */
export interface NewSchedulings extends Omit<ScheduledDepartment, 'departmentId'> {
  pageId: number;
  isProduction: boolean;
  parentDepartmentId?: Id;
  workSchedulingAddBoList: Partial<WorkScheduling>[];
}
