import type { Overtime, OvertimeState } from '@/api/records/people/overtime';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { idsAfter } from '../record';
import { findStaff } from '../staff';

export interface StoredOvertime extends Overtime {
  status: OvertimeState;
  createUser: string;
  staffId: string;
  departmentId: string;
  /** The server's flags for who may change or approve the request. */
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
}

const nextId = idsAfter(7300);

/** A request that was made some days ago. `ahead` is the number of days until the overtime, negative for the past. */
export function requestOf(
  userName: string,
  status: OvertimeState,
  days: number,
  ahead: number,
  own: Partial<Overtime> = {},
): StoredOvertime {
  const { staffId, departmentId } = findStaff(userName)!;
  const overTimeId = nextId();
  const planned = { staDate: inDays(ahead), endDate: inDays(ahead), staTime: '18:00:00', endTime: '20:30:00' };
  const made = { sqBillNo: billNumber('JBSQ', overTimeId, daysAgo(days)), createDate: dateTime(daysAgo(days)), createUser: userName };
  return { overTimeId, status, staffId, departmentId, ...planned, ...made, billNo: undefined, remark: '赶制本周出口订单', ...own };
}

/** The number that a request gets when it is approved. */
export const numberOf = ({ overTimeId }: Pick<Overtime, 'overTimeId'>, days = 0): string => billNumber('JB', overTimeId, daysAgo(days));

const inForce = (userName: string, status: OvertimeState, days: number, own: Partial<Overtime> = {}): StoredOvertime => {
  const request = requestOf(userName, status, days, 2 - days, own);
  decide(request.sqBillNo!, approver, 'Already_Ratify', daysAgo(days - 1));
  return { ...request, billNo: numberOf(request, days - 1) };
};

export const overtimes: StoredOvertime[] = [
  requestOf('wangfang', 'WAIT_SUBMIT', 0, 2),
  requestOf('zhoujianguo', 'WAIT_SUBMIT', 1, 1, { remark: undefined }),
  { ...requestOf('wangfang', 'ALREADY_REJECT', 3, 1), remark: '客户展会布置，需要三名同事一起加班到展馆闭馆为止' },
  requestOf('wangfang', 'CONDUCT', 1, 1),
  requestOf('yuhongbo', 'CONDUCT', 1, 2),
  // A record that another user has to approve
  { ...requestOf('zhoujianguo', 'CONDUCT', 1, 3), isStart: false, isAudit: false },
  inForce('wangfang', 'RATIFY', 2),
  inForce('wangfang', 'RATIFY_STOP', 2),
  inForce('wangfang', 'OVERWORKED', 9, {
    onPunchCardTime: dateTime(daysAgo(7, '18:04')),
    offPunchCardTime: dateTime(daysAgo(7, '20:41')),
    repairRemark: '补打卡一次',
  }),
  // A person who forgot to clock out
  inForce('yuhongbo', 'OVERWORKED', 12, { onPunchCardTime: dateTime(daysAgo(10, '18:10')) }),
  inForce('zhoujianguo', 'NOT_OVERWORKED', 8),
  { ...requestOf('wangfang', 'ABATE', 20, -18), deleteSign: true },
  requestOf('wangfang', 'ABATE', 25, -23),
];
decide(overtimes.find(({ status }) => status === 'ABATE')!.sqBillNo!, approver, 'Already_Fail', daysAgo(19), '当天仓库盘点，请改期');
