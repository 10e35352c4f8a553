/*
 * Keeps purchase and payment requests in memory and moves approved payments on to paid. Both kinds
 * start in askedBy, which gives them id, bill number and author and records the decision if the
 * state implies one; purchase and payment then add their own defaults. The payment list is shared
 * and changes later: requestPayment puts new requests in front, and currentPayments updates states
 * whenever it is read.
 */
import type { PaymentRequest, PurchaseRequest, SpendingState } from '@/api/records/people/spendings';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { partners } from '../partners';
import { idsAfter } from '../record';
import { stepsOf } from '../laterSteps';
import { findStaff } from '../staff';

const nextId = idsAfter(8800);

interface Asked {
  id: string;
  billNo: string;
  status: SpendingState;
  createUser: string;
  staffId: string;
  createDate: string;
  isAudit?: boolean;
}

/**
 * The author must be in the staff list, since the staff id is read without a check.
 */
function askedBy(letters: string, userName: string, status: SpendingState, days: number): Asked {
  const id = nextId();
  const billNo = billNumber(letters, id, daysAgo(days));
  // Every state but waiting and failed counts as approved, so a paid request also has an approval
  // behind it. The decision falls one day after the request.
  if (status !== 'Wait_Audit') decide(billNo, approver, status === 'Already_Fail' ? 'Already_Fail' : 'Already_Ratify', daysAgo(days - 1));
  return { id, billNo, status, createUser: userName, staffId: findStaff(userName)!.staffId, createDate: dateTime(daysAgo(days)) };
}

/**
 * The default total of a purchase comes from these goods: 20 × 23.5 = 470 for the paper and 4 ×
 * 680 = 2720 for the chairs, together 3190.
 */
const paper = { productName: 'A4复印纸', specification: '80克 500张', quantity: 20, unitName: '包', price: 23.5 };
const chairs = {
  productName: '可升降人体工学办公椅（带头枕及腰托，黑色网布）',
  specification: undefined,
  quantity: 4,
  unitName: '把',
  price: 680,
};

/**
 * money isn't calculated from productList, so an entry that changes the goods has to give the
 * matching sum as well, as the one with paper alone does with 470.
 */
const purchase = (
  userName: string,
  status: SpendingState,
  days: number,
  own: Partial<PurchaseRequest> & Partial<Asked> = {},
): PurchaseRequest & Asked => ({
  ...askedBy('CGSQ', userName, status, days),
  purchaseTypeName: '办公用品',
  productList: [paper, chairs],
  money: 3190,
  remark: '各部门季度补充',
  ...own,
});

export const purchaseRequests = [
  purchase('wangfang', 'Wait_Audit', 1),
  purchase('baijie', 'Wait_Audit', 1, { productList: [paper], money: 470, remark: undefined }),
  purchase('zhoujianguo', 'Wait_Audit', 2, { isAudit: false }),
  purchase('wangfang', 'Already_Ratify', 8, { purchaseTypeName: '非合同采购' }),
  // A purchase without goods
  purchase('baijie', 'Already_Ratify', 15, { productList: undefined, money: undefined }),
  purchase('wangfang', 'Already_Fail', 25),
];

/**
 * Both partners are read while the lists below are built, so partners needs at least two entries.
 */
const [first, second] = partners;

/**
 * The decision is recorded from the status argument before own is applied. A status inside own
 * would change the row but not its decision, so pass it as the argument.
 */
const payment = (
  userName: string,
  status: SpendingState,
  days: number,
  own: Partial<PaymentRequest> & Partial<Asked> = {},
): PaymentRequest & Asked => ({
  ...askedBy('FKSQ', userName, status, days),
  customerId: first!.companyId,
  customerName: first!.companyName,
  payTypeName: '银行转账',
  money: 128600.5,
  remark: '原料货款',
  ...own,
});

export const paymentRequests = [
  payment('wangfang', 'Wait_Audit', 1),
  payment('linjianjun', 'Wait_Audit', 1, { customerId: second!.companyId, customerName: second!.companyName, money: 9800000 }),
  payment('linjianjun', 'Wait_Audit', 3, { isAudit: false }),
  payment('linjianjun', 'Already_Ratify', 6, { payTypeName: undefined, remark: undefined }),
  payment('wangfang', 'Already_Expense', 20),
  payment('linjianjun', 'Already_Fail', 28),
];

/** Makes a request to pay for something that was approved elsewhere. */
export function requestPayment(
  userName: string,
  own: Pick<PaymentRequest, 'customerId' | 'customerName' | 'money' | 'remark'>,
): PaymentRequest {
  // A waiting request from today gets no decision, so it stays open until someone decides on it.
  const request = payment(userName, 'Wait_Audit', 0, own);
  // New requests go to the front. The caller gets the same object that is in the list, so later
  // changes of state show in both.
  paymentRequests.unshift(request);
  return request;
}

/** The requests for payments. Approved ones are paid after a while. */
export function currentPayments(): typeof paymentRequests {
  // Payment happens on reading, not by a timer: an approved request turns into a paid one at the
  // first call after stepsOf exceeds 1. The change is written into the stored row, so it isn't
  // repeated.
  for (const request of paymentRequests)
    if (request.status === 'Already_Ratify' && stepsOf(request) > 1) request.status = 'Already_Expense';
  return paymentRequests;
}
