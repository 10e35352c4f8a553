import { isYes } from '@/core/flags';
import type { AttendanceAddress, ClockRecord, DuePunch, Punch } from '@/api/records/people/attendance';
import { distanceBetween, type Position } from '@/core/services/geography';

/** How far the user is from the company's nearest address. */
export interface Reach {
  address: AttendanceAddress;
  /** The distance in metres outside its range, with two decimals. "0.00" if the user is within the range. */
  distance: string;
}

const inside = '0.00';

const placeOf = ({ latitude, longitude }: AttendanceAddress): Position => ({
  latitude: Number(latitude) || 0,
  longitude: Number(longitude) || 0,
});

/** The distance to the nearest address. Only the radius of that one counts; without a radius, any distance is within its range. */
export function reachOf({ attendanceAddress }: ClockRecord, location?: Position): Reach | undefined {
  if (!location) return undefined;
  const [nearest] = (attendanceAddress ?? [])
    .map((address) => ({ address, away: distanceBetween(location, placeOf(address)) }))
    .sort((one, other) => one.away - other.away);
  if (!nearest) return undefined;
  const { address, away } = nearest;
  const beyond = Math.max(0, away - Number.parseFloat(String(address.radius))) || 0;
  return { address, distance: beyond.toFixed(2) };
}

export const isInside = (reach?: Reach): boolean => reach?.distance === inside;

/** Why a punch isn't possible now. Undefined if it is. */
export function clockFault(record: ClockRecord, location?: Position): string | undefined {
  if (!location) return '定位失败，请刷新定位';
  if (isYes(record.isWorkingToday)) return '未设置排班不能打卡';
  const reach = reachOf(record, location);
  if (!reach) return '未查询到公司打卡信息';
  return record.punchCardAttendance === 'GO_OUT' || isInside(reach) ? undefined : '内勤不在考勤范围不能打卡';
}

/** A planned punch of the day, and how it was made. */
export interface ShiftRow extends Punch, Omit<DuePunch, 'punchCardAttendance'> {}

export const rowsOf = ({ punchCardShiftBOList }: ClockRecord): ShiftRow[] =>
  (punchCardShiftBOList ?? []).map(({ punchCardAttendance, ...due }) => ({ ...punchCardAttendance, ...due }));

/** The next punch, or the first one if none is due, and the one before it. */
export function dueRows(rows: readonly ShiftRow[]): { rowItem?: ShiftRow; prevRowItem?: ShiftRow } {
  const place = Math.max(
    0,
    rows.findIndex(({ currentPunch }) => isYes(currentPunch)),
  );
  return { rowItem: rows[place], prevRowItem: rows[place - 1] };
}

export const workName = ({ punchCardType }: Pick<DuePunch, 'punchCardType'>): string => (punchCardType === 'ON_DUTY' ? '上班' : '下班');

export const statusTexts: Record<NonNullable<Punch['status']>, string> = {
  NORMAL: '',
  ABNORMAL: '异常',
  BE_LATE: '迟到',
  LEAVE_EARLY: '早退',
  ABSENTEEISM: '旷工',
};
