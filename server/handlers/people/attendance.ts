import { dateText } from '@/core/unit/dates';
import type { PunchBody } from '@/api/records/people/attendance';
import { distanceBetween } from '@/core/services/geography';
import { addresses, currentOf, duesNow, isOutside, movePunch, photographed, punch, punches, toDue } from '../../world/people/attendance';
import { findStaff, type StaffMember } from '../../world/staff';
import { isWithin } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

const personOf = (userName: string): StaffMember => findStaff(userName) ?? refuse('未查询到员工信息');

/** The reason why somebody can't punch the clock now. */
function refusal(person: StaffMember, { latitude, longitude }: Pick<PunchBody, 'latitude' | 'longitude'>): string | undefined {
  const dues = duesNow(person);
  if (!dues.length) return '未设置排班不能打卡';
  const isInside = addresses.some((address) => {
    const place = { latitude: Number(address.latitude), longitude: Number(address.longitude) };
    return distanceBetween({ latitude, longitude }, place) <= Number(address.radius);
  });
  return isInside || isOutside(person) ? undefined : '内勤不在考勤范围不能打卡';
}

/** The records of clocking in and out. */
export const attendance = {
  vodidiHuman: {
    selectPunchCardInfo: (_body, userName) => {
      const person = personOf(userName);
      const dues = duesNow(person);
      const current = currentOf(person, dues);
      const [first, last = first] = [dues[0], dues.at(-1)].map((due) => due?.at.toLocaleDateString('sv'));
      return {
        userStaffBo: { staffId: person.staffId, staffName: person.staffName, staffNo: person.staffNo },
        punchCardShiftBOList: dues.map((due) => toDue(person, due, current)),
        attendanceAddress: addresses,
        punchCardAttendance: isOutside(person) ? 'GO_OUT' : 'NO_GO_OUT',
        isWorkingToday: dues.length ? undefined : true,
        isShow: dues.length ? 0 : 1,
        attendanceSourceType: 'SCHEDULE',
        onWorkingDate: first,
        offWorkingDate: last,
      };
    },
    checkPunchCard: (body, userName) => {
      const person = personOf(userName);
      const fault = refusal(person, body) ?? (currentOf(person, duesNow(person)) ? undefined : '今日打卡已完成');
      return fault ? { code: '1', message: fault } : { code: 0 };
    },
    addPunchCard: (body, userName) => {
      const person = personOf(userName);
      const fault = refusal(person, body);
      if (fault) refuse(fault);
      const due = currentOf(person, duesNow(person)) ?? refuse('今日打卡已完成');
      if (due.type !== body.punchCardType) refuse('打卡信息已变更，请刷新后重试');
      if (photographed.has(person.staffId) && !body.photoUrl) refuse('请拍照后打卡');
      punch(person, due, { address: body.address, photoUrl: body.photoUrl });
    },
    updatePunchCardDate: ({ punchCardAttendanceId, address, ...place }, userName) => {
      const person = personOf(userName);
      const fault = refusal(person, place);
      if (fault) refuse(fault);
      if (!movePunch(person, punchCardAttendanceId, { address })) refuse('该打卡记录不能更新');
    },
    punchCardRecordList: (asked, userName) => {
      const { staffId } = personOf(userName);
      const own = punches.filter((made) => made.staffId === staffId);
      return page(
        own.filter(({ workDate }) => isWithin(asked)({ createDate: `${dateText(workDate)} 12:00:00` })),
        asked,
      );
    },
    selectStaffPhotoSetting: (_body, userName) => ({ isPhoto: photographed.has(personOf(userName).staffId) }),
    updateStaffPhotoSetting: ({ isPhoto }, userName) => {
      const { staffId } = personOf(userName);
      if (isPhoto) photographed.add(staffId);
      else photographed.delete(staffId);
    },
  },
} satisfies Handlers;
