/*
 * Defines the approval screens for receipts and payments, which share the `CashBill` record and
 * its facts but have their own endpoints and state names. There is no adding or editing here, only
 * approving, cancelling and deleting. `factsWith` takes the label of the other party, as it pays
 * in one case and is paid in the other.
 */
import { call } from '@/api/endpoint';
import type { CashBill, PaymentState, ReceiptState } from '@/api/records/finance/receipts';
import { vodidiFinance } from '@/api/vodidiFinance';
import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import type { Fact } from '@/documents/kind';
import { financeRules, remarkOf } from '../kit/financeRules';
import { financeSearch, financeTabs } from './financeTabs';

/**
 * Serves both kinds, since receipts and payments are both identified by `cashBillId`.
 */
const idOf = ({ cashBillId }: CashBill) => ({ cashBillId });

/** The facts of documents that others enter for their sales or purchases. They are only approved here. */
const factsWith =
  (party: string) =>
  ({ billNo, billTypeName, sourceNo, customerName, money, accountName, remark, createDate }: CashBill): Fact[] => [
    ['单据号', billNo],
    ['来源单号', [billTypeName, sourceNo].filter(Boolean).join(' ')],
    [party, customerName],
    ['金额', yuan(money)],
    ['账户', accountName],
    ['备注', remark],
    ['创建时间', unit.formatDate(createDate)],
  ];

const receiptIn = financeTabs<CashBill<ReceiptState>, ReceiptState>({
  id: 'cashBillId',
  // The tabs ask by `state`, but the endpoint expects `status`. For 'Wait_Audit' the query gets
  // `status: 'Wait_Audit'`; without a state the key is left out altogether.
  list: ({ state, ...asked }) => call(vodidiFinance.receiptPage, { ...asked, ...(state && { status: state }) }),
  search: financeSearch(vodidiFinance.receiptNoGet),
  facts: factsWith('付款单位'),
  approvalType: 'FINANCE_RECEIPT',
});

export const receipts = approvedKind({
  ...financeRules,
  title: '收款管理',
  tabs: [receiptIn('收款待审', 'Wait_Audit'), receiptIn('已收款', 'Already_Take'), receiptIn('已失效', 'Invalid')],
  stateName: 'status',
  states: { waiting: 'Wait_Audit', passed: 'Already_Take', failed: 'Invalid', entered: [] },
  cancel: (bill) => call(vodidiFinance.receiptCancel, idOf(bill)),
  // The cast only satisfies the type checker. The values that can arrive come from `states`, so
  // those must remain valid receipt states.
  approve: (bill, { next, remark }) =>
    call(vodidiFinance.receiptAudit, { ...idOf(bill), status: next as ReceiptState, ...remarkOf(remark) }),
  remove: (bill) => call(vodidiFinance.receiptDelete, idOf(bill)),
});

const paymentIn = financeTabs<CashBill<PaymentState>, PaymentState>({
  id: 'cashBillId',
  // Renames `state` to `status`, as for receipts.
  list: ({ state, ...asked }) => call(vodidiFinance.paymentPage, { ...asked, ...(state && { status: state }) }),
  search: financeSearch(vodidiFinance.paymentNoGet),
  facts: factsWith('收款单位'),
  approvalType: 'FINANCE_PAYMENT',
});

/**
 * Waiting and passed have other names than for receipts, so the two sets of states can't be
 * exchanged.
 */
export const payments = approvedKind({
  ...financeRules,
  title: '付款管理',
  tabs: [paymentIn('付款待审', 'Payment_Audit'), paymentIn('已付款', 'Already_Payment'), paymentIn('已失效', 'Invalid')],
  stateName: 'status',
  states: { waiting: 'Payment_Audit', passed: 'Already_Payment', failed: 'Invalid', entered: [] },
  cancel: (bill) => call(vodidiFinance.paymentCancel, idOf(bill)),
  // `remarkOf` adds its keys last, after the id and the new status.
  approve: (bill, { next, remark }) =>
    call(vodidiFinance.paymentAudit, { ...idOf(bill), status: next as PaymentState, ...remarkOf(remark) }),
  remove: (bill) => call(vodidiFinance.paymentDelete, idOf(bill)),
});
