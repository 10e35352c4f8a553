import { detailOf, listOf } from '@/documents/screens';
import { myApplications } from './myApprovals';
import { repunches, systemAssessments } from './staffReviews';

export { VodidiDailyApprovalList } from './myApprovals';
export * from './oaPages';

export const VodidiDailyApplyList = listOf(myApplications);

export const VodidiDailyApprovalRepunchList = listOf(repunches);
export const VodidiDailyApprovalRepunchDetail = detailOf(repunches);

export const VodidiDailyApprovalAssessList = listOf(systemAssessments);
export const VodidiDailyApprovalAssessDetail = detailOf(systemAssessments);
