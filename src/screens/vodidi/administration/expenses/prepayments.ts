import { call } from '@/api/endpoint';
import type { ExpenseState, PrepaymentApplication } from '@/api/records/administration/expenses';
import { vodidiControl } from '@/api/vodidiControl';
import { namedChoice } from '@/components/form/entries';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { isKnown } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { type Fact, firstOf, ownIn, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { submittedBySwitch } from '../kit/adminRules';
import { linkedFact } from '../kit/linkedNumbers';
import { isUnsubmitted, requestState } from '../kit/requestStates';
import { counterpartyField } from './counterparty';
import { expenseStates, openedInFull } from './expenseStates';
import { PrepaymentDialog } from './PrepaymentDialog';
import { balanceOf, givenPrepayment, prepaymentEntry, termsOf } from './prepaymentForm';

const add = adding({
  needed: 'never',
  ask: (page) => dialog(PrepaymentDialog, { title: '新增', page }),
  send: (entered, page) => call(vodidiControl.prePaymentApprovalAdd, prepaymentEntry(entered, page)),
});

const edit = editing({
  ask: async (prepayment: PrepaymentApplication, page) => {
    const values = givenPrepayment(prepayment);
    const { customerName } = values;
    const terms = customerName && (await termsOf(customerName, page));
    // oxlint-disable-next-line local/unknown-is-not-none -- the balance is only shown.
    const balance = customerName && (await balanceOf(customerName, page).catch(unit.Toast.show));
    const currency = namedChoice(prepayment.currencyUnit, prepayment.currencyId) ?? terms?.currencies[0];
    return dialog(PrepaymentDialog, { title: '修改', page, given: { ...values, terms, currency, balance: balance ?? undefined } });
  },
  send: ({ id }, entered, page) => call(vodidiControl.prePaymentApprovalUpdate, { ...prepaymentEntry(entered, page), id }),
});

function facts(prepayment: PrepaymentApplication, page: Page): Fact[] {
  const { dispatchNo, customerName, prePayStateName, costCategoryName, money, currencyUnit, remark } = prepayment;
  return [
    { label: '申请单号', value: dispatchNo, type: 'orderName' },
    linkedFact(prepayment, page),
    ['往来单位名称', customerName],
    ['付款类别', prePayStateName],
    ...(page.isDetail ? ([['费用类别', costCategoryName]] satisfies Fact[]) : []),
    ['金额', isKnown(money) ? `${unit.currency(money, { prefix: '' })}${currencyUnit || '元'}` : undefined],
    ...(page.isDetail ? ([['备注', remark]] satisfies Fact[]) : []),
  ];
}

const inState = (title: string, value: ExpenseState) =>
  tab<PrepaymentApplication>({
    title,
    value,
    holds: [title],
    facts,
    owner: makerOf,
    complete: withMakers,
    search: () => [counterpartyField('customerId'), periodField],
    list: (page) => call(ownIn(page, vodidiControl.prePaymentApprovalList), { auditState: value }),
    detail: ({ id, dispatchNo }) => firstOf(call(vodidiControl.prePaymentApprovalList, dispatchNo ? { dispatchNo } : { id })),
    approvals: ({ dispatchNo }) => ({ billNo: dispatchNo, approvalType: 'PRE_PAYMENT' }),
  });

const stateOf = ({ auditState, materialState }: PrepaymentApplication) => requestState(auditState || materialState);

const named = ({ id }: PrepaymentApplication) => ({ id });

/** Payments of the company in advance. */
export const prepayments = openedInFull(
  approvedKind({
    title: '预付款审批',
    ...submittedBySwitch,
    add,
    edit,
    tabs: [
      inState('待提交', 'WAIT_SUBMIT'),
      inState('待审批', 'Wait_Audit'),
      inState('已批准', 'Already_Ratify'),
      inState('已失效', 'Already_Fail'),
      { ...inState('详情', 'Already_Ratify'), value: 'all', holds: [], isUnlisted: true, operations: [] },
    ],
    // The state in `materialState` comes before that in the other field.
    stateName: 'materialState',
    stateOf,
    states: expenseStates,
    submit: ({ id }) => call(vodidiControl.prePaymentApprovalBatchSubmit, { ids: [id] }),
    cancel: (prepayment) =>
      call(
        isUnsubmitted(stateOf(prepayment)) ? vodidiControl.prePaymentApprovalSubmitCancel : vodidiControl.prePaymentApprovalCancel,
        named(prepayment),
      ),
    approve: ({ id }, { next, remark }) =>
      call(vodidiControl.prePaymentBatchApproval, { ids: [id], auditState: next, approvalRemark: remark }),
    remove: (prepayment) => call(vodidiControl.prePaymentApprovalDelete, named(prepayment)),
    operations: ({ cancel }) => ({ Already_Ratify: [cancel && { ...cancel, type: undefined }] }),
  }),
);
