import { call } from '@/api/endpoint';
import type { ExpenseState, TravelClaim } from '@/api/records/administration/expenses';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffField } from '@/components/business/staffFields';
import { periodField } from '@/components/form/periodField';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { totalLine, yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { type Fact, firstOf, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Page } from '@/documents/operation';
import { tripBody } from '../../people/trips/TripBody';
import { adminRules } from '../kit/adminRules';
import { linkedFact } from '../kit/linkedNumbers';
import { expenseStates, type ExpenseTab, openedInFull } from './expenseStates';

/** The fault that was found in a claim. A claim that nobody has checked counts as faulty, too. */
const problem = ({ travelCostError }: TravelClaim): Fact[] => (travelCostError === '正常' ? [] : [['异常信息', travelCostError]]);

/** The amount of a claim that is booked and paid by now. */
const settled: Partial<Record<ExpenseTab, (claim: TravelClaim) => Fact[]>> = {
  Already_Ratify: ({ accountMoney }) => [['已报销金额', yuan(accountMoney)]],
  Already_Account: ({ accountMoney }) => [['已立账金额', yuan(accountMoney)]],
  all: ({ accountMoney, submitMoney }) => [
    ['已立账金额', yuan(accountMoney)],
    ['已付款金额', yuan(submitMoney)],
  ],
};

export const claimFacts =
  (state: ExpenseTab) =>
  (claim: TravelClaim, page: Page): Fact[] => {
    const number: Fact = { label: '报销申请单号', value: claim.dispatchNo, type: 'orderName' };
    const trip: Fact = ['关联出差单号', claim.businessTripNo];
    if (state === 'Wait_Audit' || state === 'Already_Fail') {
      if (page.isDetail) return [number, trip, ...problem(claim)];
      const day: Fact = ['出差时间', unit.formatDate(claim.dispatchDate, 'YYYY.MM.DD')];
      // Whoever decides in the list reads what the check has found, too.
      return [number, day, ...(state === 'Wait_Audit' && claim.travelCostError ? problem(claim) : [])];
    }
    const linked = linkedFact(claim, page);
    const sum: Fact = ['金额', yuan(claim.sumMoney)];
    return page.isDetail ? [number, trip, linked, sum, ...(settled[state]?.(claim) ?? [])] : [number, linked, sum];
  };

const sumOf = ({ sumMoney }: TravelClaim): string | undefined => totalLine(sumMoney);

/** Adds the single costs to a claim, since the list only has their sum. If they cannot be read, the user is told, and sees the sum. */
async function withCosts(claims: TravelClaim[], page: Page): Promise<TravelClaim[]> {
  const [claim] = await withMakers(claims);
  if (!claim) return [];
  const found = await page
    .read(call(vodidiHuman.getBusinessTripWipeListByBillNo, { billNo: claim.dispatchNo }))
    // oxlint-disable-next-line local/unknown-is-not-none -- the sum is known without them.
    .catch(tellUnread);
  const { businessTripWipeList, businessTripAttrList } = found ?? {};
  return [{ ...claim, businessTripWipeList, businessTripAttrList }];
}

const inState = (title: string, value: ExpenseState) =>
  tab<TravelClaim>({
    title,
    value,
    facts: claimFacts(value),
    owner: makerOf,
    complete: withMakers,
    // Whoever decides on a claim has to know what it comes to. The other lists have that among the facts.
    ...(value === 'Wait_Audit' && { sum: sumOf }),
    onDetail: { complete: withCosts, sum: sumOf },
    Body: tripBody({ costs: true, files: true }),
    search: () => [staffField('员工姓名', 'staffId', { from: call(vodidiHuman.staffListSearchByName, {}) }), periodField],
    list: call(vodidiControl.travelCostApprovalList, { auditState: value }),
    detail: ({ id, dispatchNo }) => firstOf(call(vodidiControl.travelCostApprovalList, dispatchNo ? { dispatchNo } : { id })),
    approvals: ({ dispatchNo }) => ({ billNo: dispatchNo, approvalType: 'TravelApproval' }),
  });

/** Claims of the staff for their business trips. They are entered under 出差报销. */
export const travelClaims = openedInFull(
  approvedKind<TravelClaim, 'status'>({
    title: '差旅费审批',
    ...adminRules,
    tabs: [
      inState('待审批', 'Wait_Audit'),
      inState('已批准', 'Already_Ratify'),
      inState('已立账', 'Already_Account'),
      inState('已付款', 'Already_Expense'),
      inState('已失效', 'Already_Fail'),
      { ...inState('详情', 'Already_Ratify'), value: 'all', isUnlisted: true, operations: [], facts: claimFacts('all') },
    ],
    stateName: 'status',
    states: expenseStates,
    approve: ({ id }, { next, remark }) =>
      call(vodidiControl.travelCostBatchApproval, { ids: [id], auditState: next, approvalRemark: remark }),
  }),
);
