import { detailOf, listOf } from '@/documents/screens';
import {
  financingRequests,
  investmentRequests,
  paymentRequests,
  projectRequests,
  purchaseRequests,
  saleRequests,
} from './approvalRequests';

export const GroupGmSalesApproval = listOf(saleRequests);
export const GroupGmSalesApprovalDetail = detailOf(saleRequests);

export const GroupGmPurchaseApproval = listOf(purchaseRequests);
export const GroupGmPurchaseApprovalDetail = detailOf(purchaseRequests);

export const GroupGmPaymentApproval = listOf(paymentRequests);
export const GroupGmPaymentApprovalDetail = detailOf(paymentRequests);

export const GroupGmProjectApproval = listOf(projectRequests);
export const GroupGmProjectApprovalDetail = detailOf(projectRequests);

export const GroupGmFinancingApproval = listOf(financingRequests);
export const GroupGmFinancingApprovalDetail = detailOf(financingRequests);

export const GroupGmInvestApproval = listOf(investmentRequests);
export const GroupGmInvestApprovalDetail = detailOf(investmentRequests);
