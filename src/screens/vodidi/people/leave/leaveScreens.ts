import { detailOf, listOf } from '@/documents/screens';
import { leaveApprovals, leaves } from './leave';
import { withOwnPoints } from './withOwnPoints';

export const VodidiUserLeave = withOwnPoints('VodidiUserLeave', listOf(leaves));
/** The details of leave, both for applicants and for approvers. */
export const VodidiUserLeaveDetail = detailOf(leaves);

export const VodidiDailyApprovalLeaveList = listOf(leaveApprovals);
