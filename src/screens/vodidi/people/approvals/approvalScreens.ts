import { detailOf, listOf } from '@/documents/screens';
import { myApplications } from './myApprovals';
import { paymentApprovals, purchaseApprovals, purchaseRequests } from './spendings';
import { repunches, systemAssessments } from './staffReviews';

export { VodidiDailyApprovalList } from './myApprovals';
export * from './oaPages';

export const VodidiDailyApplyList = listOf(myApplications);

export const VodidiDailyApprovalRepunchList = listOf(repunches);
export const VodidiDailyApprovalRepunchDetail = detailOf(repunches);

export const VodidiDailyApprovalAssessList = listOf(systemAssessments);
export const VodidiDailyApprovalAssessDetail = detailOf(systemAssessments);

export const VodidiDailyApprovalPurchaseList = listOf(purchaseApprovals);
export const VodidiDailyApprovalPurchaseDetail = detailOf(purchaseApprovals);

export const VodidiDailyPurchaseList = listOf(purchaseRequests);
export const VodidiDailyPurchaseDetail = detailOf(purchaseRequests);

export const VodidiDailyApprovalPayList = listOf(paymentApprovals);
export const VodidiDailyApprovalPayDetail = detailOf(paymentApprovals);
