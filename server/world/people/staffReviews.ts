/*
 * Builds two lists at load time: requests to add a forgotten clock punch, and penalties that the
 * system found. Both go through about, which gives a row its id, bill number and author and
 * records a decision when the state calls for one. forgot and found then add the fields of their
 * kind. Both kinds draw ids from the same counter.
 */
import type { AssessmentState, Repunch, RepunchState, SystemAssessment } from '@/api/records/people/staffReviews';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { idsAfter } from '../record';
import { findStaff } from '../staff';

/**
 * Joins the fields of either kind with those that about supplies, each with its own set of states.
 */
type Stored<Row, State> = Row & { billNo: string; status: State; createUser: string; staffId: string; isAudit?: boolean };

const nextId = idsAfter(7800);

/** A request by a member of the staff, or a finding of the system. */
function about<State extends string>(letters: string, userName: string, status: State, days: number) {
  const id = nextId();
  const billNo = billNumber(letters, id, daysAgo(days));
  // The two kinds name their approval differently, RATIFY and ADOPT, but share the verdict. WAIT
  // and CONDUCT aren't in the table, so verdict is undefined and nothing is recorded.
  const verdict = { RATIFY: 'Already_Ratify', ADOPT: 'Already_Ratify', ABATE: 'Already_Fail' }[status as string];
  // Dated one day after the row: one from 6 days ago was decided 5 days ago.
  if (verdict) decide(billNo, approver, verdict, daysAgo(days - 1));
  return { id, billNo, status, createUser: userName, staffId: findStaff(userName)!.staffId, createDate: dateTime(daysAgo(days)) };
}

/**
 * The missed punch lies one day before the request: with days = 1 it was asked for yesterday and
 * concerns the day before yesterday.
 */
const forgot = (userName: string, status: RepunchState, days: number, own: Partial<Repunch> = {}): Stored<Repunch, RepunchState> => ({
  ...about('BK', userName, status, days),
  punchDate: inDays(-days - 1),
  punchTime: '18:05',
  currentShift: '早班',
  remark: '下班时手机没电，忘记打卡',
  ...own,
});

export const repunches = [
  forgot('wangfang', 'WAIT', 1),
  forgot('yuhongbo', 'WAIT', 2, { punchTime: '16:02', currentShift: undefined, remark: undefined }),
  { ...forgot('zhoujianguo', 'WAIT', 2), isAudit: false },
  forgot('wuxiaomei', 'RATIFY', 6),
  forgot('yuhongbo', 'ABATE', 9),
];

/**
 * The remark names the same day as createDate, since both are counted from days.
 */
const found = (
  userName: string,
  status: AssessmentState,
  days: number,
  assessName: string,
  money: number,
): Stored<SystemAssessment, AssessmentState> => ({
  ...about('KH', userName, status, days),
  assessName,
  money,
  remark: `系统于${inDays(-days)}自动生成`,
});

export const systemAssessments = [
  found('zhaomingxuan', 'CONDUCT', 1, '日报迟交', 20),
  found('yuhongbo', 'CONDUCT', 1, '迟到15分钟以上', 50),
  found('wangfang', 'ADOPT', 8, '周报漏交', 50),
  found('sumin', 'ABATE', 12, '早退', 50),
];
