import { dateText } from '@/core/unit/dates';
import { beginSoon, currentLeases, leaseOf, leases as rows, renew } from '../../world/administration/leaseIn';
import { approvedBills } from '../approvedBills';
import { billList } from '../billList';
import { type Handlers, refuse } from '../handler';

const course = approvedBills({
  rows,
  id: 'leaseId',
  billNo: 'billNo',
  state: 'state',
  states: { entered: 'WAIT_SUBMIT', waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
  kind: { type: 'LEASE_OTHER', name: '租入申请', path: 'VodidiControlLeaseIn', current: currentLeases },
});

/** Assets that the company rents from others. */
export const leases = {
  vodidiControl: {
    leaseOtherList: (asked) => billList(currentLeases(), 'state')(asked),
    leaseOtherAdd: (entry, userName) => course.add(leaseOf(entry, userName, 'WAIT_SUBMIT')),
    leaseOtherUpdate: course.change,
    leaseOtherSubmit: ({ ids }) => course.submit(ids),
    leaseOtherAudit: ({ leaseId, state, approvalRemark }, userName) => {
      course.decide(leaseId, state!, userName, approvalRemark);
      if (state === 'Already_Audit') beginSoon(course.find(leaseId));
    },
    leaseOtherCancel: ({ leaseId }) => course.revoke(leaseId),
    leaseOtherDel: ({ leaseId }) => course.remove(leaseId),
    leaseOtherRenewal: ({ leaseId, leaseEndTime, rentTerm }) => {
      const lease = course.find(leaseId);
      if (lease.state !== 'Rent_In') refuse('单据状态已变更，请刷新后重试');
      renew(lease, dateText(leaseEndTime), rentTerm);
    },
  },
} satisfies Handlers;
