import { detailOf, listOf } from '@/documents/screens';
import { leaveApprovals, leaves } from './leave';
import { withOwnPoints } from './withOwnPoints';

export const VodidiUserLeave = withOwnPoints('VodidiUserLeave', listOf(leaves));
/** Of whoever asks, and of whoever decides. */
export const VodidiUserLeaveDetail = detailOf(leaves);

export const VodidiDailyApprovalLeaveList = listOf(leaveApprovals);
