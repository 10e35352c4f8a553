import type { ExpenseState, TravelClaim } from '@/api/records/administration/expenses';
import { decide } from '../../world/approvals';
import { agreedMatters } from '../../world/administration/otherMatters';
import { handOn } from '../../world/laterSteps';
import { currentClaims, type StoredClaim, trips } from '../../world/people/trips';
import { isWithin, search } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';
import { release } from '../people/trips';

/** The state of a travel claim, by its name in accounting. */
export function claimState({ state, status }: StoredClaim): ExpenseState {
  if (state === 'ABATE') return 'Already_Fail';
  if (state === 'REIMBURSED') return 'Already_Expense';
  if (state === 'RECUPERATEDCEN') return 'Already_Account';
  return status === 'RATIFY' ? 'Already_Ratify' : status === 'ALREADY_REJECT' ? status : 'Wait_Audit';
}

function shown(claim: StoredClaim) {
  const { billId: id, billNo: dispatchNo, createUser, createDate, staffId, reimbursementMoney: sumMoney, legIds, isStart, isAudit } = claim;
  const trip = trips.find(({ businessTripDeteilList: legs }) => legs.some((leg) => legIds.includes(String(leg.businessTripDeteilId))));
  const status = claimState(claim);
  const isBooked = status === 'Already_Account' || status === 'Already_Expense';
  return {
    id,
    dispatchNo,
    status,
    createUser,
    createDate,
    staffId,
    sumMoney,
    isStart,
    isAudit,
    businessTripNo: trip?.billNo,
    dispatchDate: trip?.businessTripDeteilList[0]?.staDate,
    otherNo:
      Number(id) % 2
        ? ''
        : agreedMatters()
            .slice(0, 2)
            .map(({ approveNo }) => approveNo)
            .join(','),
    relationTypeEnum: '其他事务单号',
    travelCostError: claim.travelCostError ?? '正常',
    accountMoney: isBooked ? sumMoney : 0,
    submitMoney: status === 'Already_Expense' ? sumMoney : 0,
  } satisfies TravelClaim & Body;
}

const find = (id: unknown): StoredClaim => currentClaims().find(({ billId }) => billId === String(id)) ?? refuse('单据不存在或已被删除');

export const travelClaims = {
  vodidiControl: {
    travelCostApprovalList: ({ auditState: status, ...asked }) =>
      page(search(currentClaims().map(shown).filter(isWithin(asked)), { ...asked, status }), asked),
    travelCostBatchApproval: ({ ids, auditState, approvalRemark }, userName) => {
      const decided = ids.map(find);
      if (decided.some((claim) => claimState(claim) !== 'Wait_Audit' || claim.isAudit === false)) refuse('单据状态已变更，请刷新后重试');
      for (const claim of decided) {
        decide(claim.billNo, userName, auditState, new Date(), approvalRemark);
        if (auditState === 'Already_Ratify') {
          claim.status = 'RATIFY';
          handOn(claim);
        } else if (auditState === 'Already_Fail') {
          Object.assign(claim, { state: 'ABATE', status: 'ABATE' });
          release(claim);
        } else claim.status = auditState;
      }
    },
  },
} satisfies Handlers;
