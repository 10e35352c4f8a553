import type { Id } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Position } from '@/core/services/geography';
import type { Staff } from './staff';

/** Clocking in or out. */
export type PunchType = 'ON_DUTY' | 'OFF_DUTY';

export interface Punch {
  punchCardAttendanceId?: Id;
  punchCardTime?: WrittenDate;
  status?: 'NORMAL' | 'ABNORMAL' | 'BE_LATE' | 'LEAVE_EARLY' | 'ABSENTEEISM';
  address?: string;
  /** Stored path of the picture that was taken. */
  photoUrl?: string;
}

/** A time at which the user has to clock in or out today. */
export interface DuePunch {
  punchCardType: PunchType;
  /** Whether this is the next punch. */
  currentPunch?: boolean;
  shiftType?: string;
  /** The planned time, as "HH:mm". */
  time?: string;
  /** Whether the punch was made, and can be moved to the present time. */
  updateFlag?: boolean;
  punchCardAttendance?: Punch;
}

/** A place where the staff clock in. */
export interface AttendanceAddress {
  latitude?: Amount;
  longitude?: Amount;
  /** The allowed distance in metres. */
  radius?: Amount;
}

export interface ClockRecord {
  userStaffBo?: Staff;
  punchCardShiftBOList?: DuePunch[];
  attendanceAddress?: AttendanceAddress[];
  /** Whether the user works outside of the company. */
  punchCardAttendance?: 'GO_OUT' | 'NO_GO_OUT';
  /** If set, the user has no shift today. */
  isWorkingToday?: boolean;
  /** 0: today's punches are shown. */
  isShow?: number;
  attendanceSourceType?: string;
  onWorkingDate?: WrittenDate;
  offWorkingDate?: WrittenDate;
}

interface PunchPlace extends Partial<Position> {
  address?: string;
  punchCardPlatformInfo: string;
  punchCardDeviceInfo: string;
  attendanceSourceType?: string;
}

export interface PunchBody extends PunchPlace, Pick<ClockRecord, 'onWorkingDate' | 'offWorkingDate'> {
  punchCardType?: PunchType;
  punchCardAttendanceSource: 'APP_PUNCH_CARD';
  shiftType?: string;
  photoUrl?: string;
}

export interface MovedPunch extends PunchPlace, Pick<Punch, 'punchCardAttendanceId'> {}

/** A punch of an earlier day. A missed punch has no time. */
export interface PunchRecord extends Punch, Pick<DuePunch, 'punchCardType' | 'time'> {
  /** The day on which the shift began. */
  workDate?: WrittenDate;
}
