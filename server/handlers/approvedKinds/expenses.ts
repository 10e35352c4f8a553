/*
 * Lists costs, prepayments, freight, travel claims, donations and other matters as bills to
 * approve. States mostly pass through as the records have them; just matters are translated by a
 * table here, and travel claims by `claimState`. Rows are fetched when `bills` is called, and
 * `expenseKind` covers the four tables that share the same fields.
 */
import { currentDonations } from '../../world/administration/donations';
import { currentCosts, excessCosts, freightCosts, prepayments } from '../../world/administration/expenses';
import { matters } from '../../world/administration/otherMatters';
import { currentClaims } from '../../world/people/trips';
import { claimState } from '../administration/travelClaims';
import type { ApprovedKind } from './kind';

/**
 * A flag not listed is handed on as it stands, rather than being taken for approved.
 */
const matterStates: Record<string, string | undefined> = {
  Approval_Wait: 'Wait_Audit',
  Approval_Agree: 'Already_Ratify',
  Approval_Refuse: 'Already_Fail',
};

/**
 * Derived from what `currentCosts` returns, so a change to these fields there is checked against
 * the other tables too.
 */
type Expense = Pick<ReturnType<typeof currentCosts>[number], 'id' | 'dispatchNo' | 'status' | 'isAudit' | 'createUser'>;

/**
 * `rows` is a function because `currentCosts` has to be called for each listing; the plain arrays
 * are wrapped to fit.
 */
const expenseKind = (approvalType: string, approvalTypeName: string, path: string, rows: () => Expense[]): ApprovedKind => ({
  approvalType,
  approvalTypeName,
  path,
  bills: () => rows().map(({ id, dispatchNo: billNo, status, isAudit, createUser }) => ({ billNo, id, status, isAudit, createUser })),
});

/** What the company spends, and what its staff agree on before. */
export const expenseKinds: ApprovedKind[] = [
  {
    approvalType: 'AdminCenterOtherApproval',
    approvalTypeName: '其他事务',
    path: 'VodidiControlApprovalOther',
    bills: () =>
      matters.map(({ approveNo: billNo, id, isAudit, createUser, workflowFlag }) => ({
        billNo,
        id,
        isAudit,
        createUser,
        status: matterStates[workflowFlag] ?? workflowFlag,
      })),
  },
  expenseKind('COST_APPROVAL', '费用申请', 'VodidiControlApprovalCost', currentCosts),
  expenseKind('PRE_PAYMENT', '预付款申请', 'VodidiControlApprovalPrePay', () => prepayments),
  expenseKind('COST_OVER_STANDARD', '费用超标', 'VodidiControlApprovalOverStandard', () => excessCosts),
  expenseKind('COST_TRANSPORT', '运费申请', 'VodidiControlCostTransport', () => freightCosts),
  {
    approvalType: 'TravelApproval',
    approvalTypeName: '差旅费报销',
    path: 'VodidiControlApprovalTravelCost',
    // The claim isn't destructured in the parameter, since `claimState` needs the whole record and
    // not just the fields of the bill.
    bills: () =>
      currentClaims().map((claim) => {
        const { billNo, billId, isAudit, createUser } = claim;
        return { billNo, billId, isAudit, createUser, status: claimState(claim) };
      }),
  },
  {
    approvalType: 'DONATION_FOREIGN',
    approvalTypeName: '捐赠赞助',
    path: 'VodidiControlDonation',
    // `currentDonations` is called for each listing, and its `status` goes out untranslated.
    bills: () =>
      currentDonations().map(({ billNo, donationId, isAudit, createUser, status }) => ({
        billNo,
        donationId,
        isAudit,
        createUser,
        status,
      })),
  },
];
