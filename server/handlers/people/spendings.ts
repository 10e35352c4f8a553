import { handOn } from '../../world/laterSteps';
import { currentPayments, paymentRequests, purchaseRequests } from '../../world/people/spendings';
import { staff } from '../../world/staff';
import { approvedBills } from '../approvedBills';
import type { KindName } from '../approvedKinds/kind';
import { isWithin, search, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

/** One kind of applications for payments, with its list, approval and applicants. */
function spending<Row extends Body>(rows: Row[], kind: KindName<Row>) {
  const course = approvedBills({
    rows,
    id: 'id',
    billNo: 'billNo',
    state: 'status',
    states: { entered: 'Wait_Submit', waiting: 'Wait_Audit', passed: 'Already_Ratify', failed: 'Already_Fail' },
    kind,
  });
  return {
    list: (asked: Body) => page(search(rows.filter(isWithin(asked)), asked), asked),
    decide: ({ ids, status, approvalRemark }: Body, userName: string): void => course.decide(ids, status, userName, approvalRemark),
    people: ({ staffName, ...asked }: Body) => page(search(staff, { staffName, staffId: rows.map(({ staffId }) => staffId) }), asked),
  };
}

const purchases = spending(purchaseRequests, { type: 'PURCHASE_APPROVAL', name: '采购申请', path: 'VodidiDailyApprovalPurchaseList' });
const payments = spending(paymentRequests, { type: 'PAY_APPROVAL', name: '付款申请', path: 'VodidiDailyApprovalPayList' });

export const spendings = {
  vodidiControl: {
    purchaseApprovalList: purchases.list,
    purchaseApprovalUpdateStatus: purchases.decide,
    purchaseApprovalStaffList: purchases.people,
    paymentApprovalList: (asked) => {
      currentPayments();
      return payments.list(asked);
    },
    paymentApprovalUpdateStatus: (body, userName) => {
      payments.decide(body, userName);
      if (body.status === 'Already_Ratify') paymentRequests.filter(({ id }) => body.ids.includes(id)).forEach(handOn);
    },
    paymentApprovalStaffList: payments.people,
    paymentApprovalCustomerList: ({ customerName, ...asked }) =>
      page(unique(search(paymentRequests, { customerName }), 'customerId'), asked),
  },
} satisfies Handlers;
