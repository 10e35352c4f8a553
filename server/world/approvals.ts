import { dateTime, daysAgo } from './dates';
import { findStaff } from './staff';

interface Step {
  staffName: string;
  auditState: 'WAIT_AUDIT' | 'ALREADY_RATIFY' | 'ALREADY_FAIL' | 'ALREADY_REJECT';
  auditTime?: string;
  approvalRemark?: string;
}

const courses = new Map<string, Step[]>();
/** Who decides when nobody else does. */
export const approver = 'shenguoping';

/** The approval course of a bill; at first it waits. */
export const approvalsOf = (billNo: string): Step[] =>
  courses.get(billNo) ?? [{ staffName: findStaff(approver)!.staffName, auditState: 'WAIT_AUDIT' }];

/** Nobody has been asked about the bill yet. */
export const withhold = (billNo: string): void => void courses.set(billNo, []);

/** From now on it waits for a decision. */
export const askFor = (billNo: string): void => void courses.delete(billNo);

/** Keeps who decided on a bill, how, and what was said to it. `result` is what the approval dialog sends. */
export function decide(billNo: string, userName: string, result: string, date = new Date(), approvalRemark = ''): void {
  const auditState = result.toUpperCase() as Step['auditState'];
  const step = { staffName: findStaff(userName)?.staffName ?? userName, auditState, auditTime: dateTime(date), approvalRemark };
  courses.set(billNo, [...(courses.get(billNo) ?? []), step]);
}

/** The approvals behind a bill of some days ago, by the state that it is in. */
export function passTo(state: string | undefined, billNo: string, days: number): void {
  if (state === 'Submit_Wait' || state === 'Wait_Submit') return;
  if (state === 'Approval_Wait' || state === 'Wait_Approval') askFor(billNo);
  else decide(billNo, approver, state === 'Already_Fail' ? 'Already_Fail' : 'Already_Ratify', daysAgo(days - 1));
}
