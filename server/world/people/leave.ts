import type { Leave, RequestState, Rest } from '@/api/records/people/leave';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { idsAfter } from '../record';
import { findStaff } from '../staff';

/** A request by a member of the staff that others approve. */
export interface Requested {
  billNo: string;
  status: RequestState;
  createUser: string;
  staffId: string;
  createDate: string;
  /** The server's flags for who may change or approve the request. */
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
}

/** A request that was made some days ago, and decided on the day after. */
export function requested(letters: string, id: string, userName: string, status: RequestState, days: number): Requested {
  const billNo = billNumber(letters, id, daysAgo(days));
  if (status === 'RATIFY') decide(billNo, approver, 'Already_Ratify', daysAgo(days - 1));
  if (status === 'ABATE') decide(billNo, approver, 'Already_Fail', daysAgo(days - 1), '当天有客户验厂，请改期');
  return { billNo, status, createUser: userName, staffId: findStaff(userName)!.staffId, createDate: dateTime(daysAgo(days)) };
}

export type StoredLeave = Leave & Requested;

const nextLeave = idsAfter(7900);

export function leaveOf(userName: string, status: RequestState, days: number, own: Partial<StoredLeave> = {}): StoredLeave {
  const vacationId = nextLeave();
  return {
    vacationId,
    ...requested('QJ', vacationId, userName, status, days),
    type: 'thing_leave',
    startDate: `${inDays(2 - days)} 08:00:00`,
    endDate: `${inDays(2 - days)} 17:30:00`,
    vacationCaption: '家中有事需要处理',
    ...own,
  };
}

export const leaves: StoredLeave[] = [
  leaveOf('wangfang', 'WAIT_SUBMIT', 0),
  leaveOf('wangfang', 'ALREADY_REJECT', 2, {
    type: 'annual_leave',
    vacationCaption: '与家人外出旅行，请假期间由赵明轩代为跟进全部客户订单',
  }),
  leaveOf('wangfang', 'CONDUCT', 1, { type: 'sick_leave', vacationCaption: '到医院复查' }),
  leaveOf('yuhongbo', 'CONDUCT', 1, { type: 'paternity_leave', endDate: `${inDays(15)} 17:30:00` }),
  // A record that another user has to approve
  leaveOf('zhoujianguo', 'CONDUCT', 1, { isAudit: false }),
  leaveOf('wangfang', 'RATIFY', 12, { type: 'home_leave' }),
  // A type that only the web application knows, and no remark
  leaveOf('zhaomingxuan', 'RATIFY', 20, { type: 'other_leave', vacationCaption: undefined }),
  leaveOf('wangfang', 'ABATE', 30),
  leaveOf('wangfang', 'ABATE', 40, { deleteSign: false }),
];

export type StoredRest = Rest & Requested;

/** The days off that people have earned by overtime. All others have none. */
const earned: Record<string, number | undefined> = { wangfang: 7, yuhongbo: 2.5, zhoujianguo: 6, zhaomingxuan: 2 };

const nextRest = idsAfter(7950);

export function restOf(userName: string, status: RequestState, days: number, dates: string[], own: Partial<StoredRest> = {}): StoredRest {
  const employeeLeaveId = nextRest();
  const { staffName, staffNo, departmentId, departmentName } = findStaff(userName)!;
  return {
    employeeLeaveId,
    staffName,
    staffNo,
    departmentId,
    departmentName,
    availableDays: earned[userName] ?? 0,
    ...requested('TX', employeeLeaveId, userName, status, days),
    empLeaveDateList: dates.map((employeeLeaveDate) => ({ employeeLeaveDate })),
    ...own,
  };
}

export const rests: StoredRest[] = [
  // Clients submit new requests at once. This one was entered on a computer.
  restOf('wangfang', 'WAIT_SUBMIT', 0, [inDays(3)]),
  restOf('yuhongbo', 'ALREADY_REJECT', 3, [inDays(1), inDays(2)]),
  restOf('wangfang', 'CONDUCT', 1, [inDays(4), inDays(5), inDays(11)]),
  restOf('yuhongbo', 'CONDUCT', 1, [inDays(2)]),
  restOf('zhoujianguo', 'CONDUCT', 1, [inDays(6)], { isStart: false, isAudit: false }),
  restOf('wangfang', 'RATIFY', 9, [inDays(1)]),
  restOf('zhaomingxuan', 'RATIFY', 9, [], { empLeaveDateList: undefined }),
  restOf('wangfang', 'ABATE', 20, [inDays(-15)]),
  restOf('zhoujianguo', 'ABATE', 22, [inDays(-20)], { deleteSign: false }),
];

/** The days that a person can still take off, without those that are already requested. */
export function availableDays(userName: string): number {
  const asked = rests.filter(({ staffId, status }) => staffId === findStaff(userName)?.staffId && ['CONDUCT', 'RATIFY'].includes(status));
  return (earned[userName] ?? 0) - asked.reduce((days, { empLeaveDateList }) => days + (empLeaveDateList?.length ?? 0), 0);
}
