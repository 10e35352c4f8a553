import { isYes } from '@/core/flags';
import type { AttendanceAddress, ClockRecord, DuePunch, Punch } from '@/api/records/people/attendance';
import { distanceBetween, type Position } from '@/core/services/geography';
import { unit } from '@/core/unit';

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

/** Whether the user would clock out before the end of their shift. Nobody knows when work outside of the company ends. */
export function isEarly(record: ClockRecord, row?: ShiftRow): boolean {
  const { onWorkingDate, offWorkingDate, punchCardAttendance, punchCardShiftBOList } = record;
  if (row?.punchCardType !== 'OFF_DUTY' || !row.time || !offWorkingDate || punchCardAttendance === 'GO_OUT') return false;
  // Only times before that of the first punch belong to the next day: the break of a night shift may begin before midnight.
  const day = row.time < (punchCardShiftBOList?.[0]?.time ?? '') ? offWorkingDate : onWorkingDate;
  return unit.timestamp(`${unit.formatDate(day)} ${row.time}`, true) > Date.now();
}

export const workName = ({ punchCardType }: Pick<DuePunch, 'punchCardType'>): string => (punchCardType === 'ON_DUTY' ? '上班' : '下班');

export const statusTexts: Record<NonNullable<Punch['status']>, string> = {
  NORMAL: '',
  ABNORMAL: '异常',
  BE_LATE: '迟到',
  LEAVE_EARLY: '早退',
  ABSENTEEISM: '旷工',
};
