import { isYes } from '@/core/flags';
import { accountHelpers } from '@/api/accountHelpers';
import type { ClockRecord, MovedPunch, PunchBody } from '@/api/records/people/attendance';
import { vodidiHuman } from '@/api/vodidiHuman';
import type { DeviceLocation } from '@/core/services/locationServices';
import type { ShiftRow } from './clockRules';

/** The parameters of the page on which a punch is made. */
export interface PunchParams {
  /** The punch needs a picture. */
  photo: boolean;
  clockInfo: ClockRecord;
  location: DeviceLocation;
  btnDisabled: boolean;
  rowItem?: ShiftRow;
  prevRowItem?: ShiftRow;
}

/** The user's punches of today. Their name and picture are added if they can be read. */
export async function readClockRecord(): Promise<ClockRecord> {
  const record = (await vodidiHuman.selectPunchCardInfo({ isUpdate: true })) ?? {};
  // oxlint-disable-next-line local/unknown-is-not-none -- name and picture are only shown.
  const [found] = await accountHelpers.account.getUserByStaffId([record.userStaffBo], 'staffId').catch(() => []);
  return { ...record, userStaffBo: { ...record.userStaffBo, ...found?.staff } };
}

/** The place and the device of a punch, as the server takes them. */
export const placeOf = (
  { attendanceSourceType }: ClockRecord,
  { latitude, longitude, address, platform, deviceName }: DeviceLocation,
): Omit<MovedPunch, 'punchCardAttendanceId'> => ({
  attendanceSourceType,
  latitude,
  longitude,
  address,
  punchCardPlatformInfo: platform,
  punchCardDeviceInfo: deviceName,
});

export const dueType = ({ punchCardShiftBOList }: ClockRecord) =>
  punchCardShiftBOList?.find(({ currentPunch }) => isYes(currentPunch))?.punchCardType;

export const punchTitle = (record: ClockRecord): string => (dueType(record) === 'ON_DUTY' ? '上班打卡' : '下班打卡');

export const punchBody = (record: ClockRecord, location: DeviceLocation, row?: ShiftRow): PunchBody => ({
  ...placeOf(record, location),
  punchCardType: dueType(record),
  punchCardAttendanceSource: 'APP_PUNCH_CARD',
  shiftType: row?.shiftType,
  onWorkingDate: record.onWorkingDate,
  offWorkingDate: record.offWorkingDate,
});
