import type { Id } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Position } from '@/core/services/geography';
import type { Staff } from './staff';

/** Coming and going. */
export type PunchType = 'ON_DUTY' | 'OFF_DUTY';

export interface Punch {
  punchCardAttendanceId?: Id;
  punchCardTime?: WrittenDate;
  status?: 'NORMAL' | 'ABNORMAL' | 'BE_LATE' | 'LEAVE_EARLY' | 'ABSENTEEISM';
  address?: string;
  /** Stored path of the picture that was taken. */
  photoUrl?: string;
}

/** A time of the day's shifts at which the clock has to be punched. */
export interface DuePunch {
  punchCardType: PunchType;
  /** It is the next one. */
  currentPunch?: boolean;
  shiftType?: string;
  /** As it was planned, "HH:mm". */
  time?: string;
  /** It was made, and can be moved to the present time. */
  updateFlag?: boolean;
  punchCardAttendance?: Punch;
}

/** Where the company's people clock in. */
export interface AttendanceAddress {
  latitude?: Amount;
  longitude?: Amount;
  /** Metres around it. */
  radius?: Amount;
}

export interface ClockRecord {
  userStaffBo?: Staff;
  punchCardShiftBOList?: DuePunch[];
  attendanceAddress?: AttendanceAddress[];
  /** Whether the user works out of the house. */
  punchCardAttendance?: 'GO_OUT' | 'NO_GO_OUT';
  /** Set: the user has no shift today. */
  isWorkingToday?: boolean;
  /** 0: today's punches are to be shown. */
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

/** A punch of an earlier day. One that was missed has no time. */
export interface PunchRecord extends Punch, Pick<DuePunch, 'punchCardType' | 'time'> {
  /** Of the shift's beginning. */
  workDate?: WrittenDate;
}
