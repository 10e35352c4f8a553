import { isNo } from '@/core/flags';
import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { IncentiveState, LeadIncentive } from '@/api/records/crm/leads';
import { periodField } from '@/components/form/periodField';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { type Approval, approval } from '@/documents/ask';
import { tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation, type Page } from '@/documents/operation';
import { free } from '@/documents/usual';

const idsOf = (incentives: LeadIncentive[]) => incentives.map(({ incentiveId }) => incentiveId);

const decide = (incentives: LeadIncentive[], approvalStatus: IncentiveState, approvalRemark: string) =>
  call(crmCustomerVisit.approveClueIncentive, { incentiveIds: idsOf(incentives), approvalStatus, approvalRemark });

const approveAll = {
  ...operation({
    ...free,
    isVerdict: true,
    ask: (incentives: LeadIncentive[]) => {
      const others = incentives.find(({ isAudit }) => isNo(isAudit));
      if (others) throw `${others.incentiveNo}不由您审批`;
      return approval();
    },
    send: (incentives, { result, remark }: Approval) =>
      decide(incentives, result === 'Already_Ratify' ? 'Approval_Agree' : 'Already_Fail', remark),
  }),
  title: '审批',
};

const inState = (title: string, state: IncentiveState) =>
  tab<LeadIncentive>({
    title,
    value: state,
    list: call(crmCustomerVisit.getClueIncentivePageList, { approvalStatus: state }),
    complete: withMakers,
    search: () => [
      { type: 'input', title: '激励单号', name: 'incentiveNo' },
      { type: 'input', title: '客户名称', name: 'companyName' },
      periodField,
    ],
    detail: ({ incentiveId }) => call(crmCustomerVisit.getClueIncentiveDetail, { incentiveId }),
    approvals: ({ incentiveNo }) => ({ billNo: incentiveNo, approvalType: 'CLUE_INCENTIVE' }),
    owner: makerOf,
    facts: ({ incentiveNo, companyName, incentiveReason, money, remark }, { isDetail }) => [
      ['激励单号', incentiveNo],
      ['客户名称', companyName],
      ['激励原因', incentiveReason],
      ['激励金额', yuan(money)],
      ...(isDetail ? [['备注', remark] as [string, typeof remark]] : []),
    ],

    batch: state === 'Approval_Wait' ? { title: '审批', operation: approveAll, isOpen: true } : undefined,
  });

/** These buttons only stand on the details. In the list, several incentives are ticked and decided on at once. */
const onDetail = { ...free, isFor: (_incentive: LeadIncentive, { isDetail }: Page) => isDetail };

/** Rewards for colleagues who have found leads. */
export const incentives = approvedKind({
  title: '线索激励',
  detailTitle: '线索激励详情',
  tabs: [inState('待审批', 'Approval_Wait'), inState('已批准', 'Approval_Agree'), inState('已失效', 'Already_Fail')],
  stateName: 'approvalStatus',
  states: { waiting: 'Approval_Wait', passed: 'Approval_Agree', failed: 'Already_Fail' },
  steps: { approve: onDetail, cancel: onDetail },
  approve: (incentive, { next, remark }) => decide([incentive], next as IncentiveState, remark),
  cancel: (incentive) => call(crmCustomerVisit.cancelClueIncentive, { incentiveIds: idsOf([incentive]) }),
});
