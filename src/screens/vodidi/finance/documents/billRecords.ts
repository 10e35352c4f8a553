/*
 * Defines the screen for bills: its tabs, its form, and what can be done in each state. Adding and
 * editing share `askForBill`, which loads the bill types before it opens the form, and `billBody`,
 * which checks the entries on the way to the server. A submitted bill waits for approval; once
 * approved, it can be given its number and dates with `handle` or be transferred with `move`. Each
 * request identifies the bill by `receiptPaymentId`, alone or in a list.
 */
import { account } from '@/api/account';
import { call } from '@/api/endpoint';
import type { BillRecord, BillRecordState } from '@/api/records/finance/receipts';
import { type SubjectNode, vodidiFinance } from '@/api/vodidiFinance';
import { namedChoice, textOf } from '@/components/form/entries';
import type { DateRange, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { amountRow, figureForm } from '../kit/amountForms';
import { toPercent } from '../kit/figures';
import { financeRules, remarkOf } from '../kit/financeRules';
import { billBody, billEntered, type BillForm, moveBody, type MoveForm } from './billRecord';
import { financeSearch, financeTabs } from './financeTabs';
import { financeUnitField } from './financeUnits';

/**
 * Spread into request bodies, so it returns an object rather than the bare id.
 */
const idOf = ({ receiptPaymentId }: BillRecord) => ({ receiptPaymentId });

// What is shown

function facts(bill: BillRecord): Fact[] {
  const { billNo, customerName, businessName, receiptTypeName, money, deposit, receiptTerm, yearRate, createDate } = bill;
  const { receiptNo, receiptOutDay, receiptEndDay, inAccountName } = bill;
  // Days that format to nothing are dropped before joining, so a bill with only an end day shows
  // that day without a stray " ~ ".
  const days = [receiptOutDay, receiptEndDay].map((day) => unit.formatDate(day)).filter(Boolean);
  return [
    ['单据号', billNo],
    ['往来单位', customerName],
    ['银行', businessName],
    ['票据类型', receiptTypeName],
    ['金额', yuan(money)],
    ['押金', yuan(deposit)],
    ['票据期限', withUnitName(receiptTerm, '天')],
    ['年利率', yearRate && `${toPercent(yearRate)}%`],
    ...(receiptNo ? [['票据号', receiptNo] satisfies Fact, ['票据日期', days.join(' ~ ')] satisfies Fact] : []),
    ...(inAccountName ? [['所在账户', inAccountName] satisfies Fact] : []),
    ['创建时间', unit.formatDate(createDate)],
  ];
}

const inState = financeTabs<BillRecord, BillRecordState>({
  id: 'receiptPaymentId',
  // The query goes out unchanged, because this endpoint takes the state under the name `state`.
  list: (asked) => call(vodidiFinance.receiptPaymentPage, asked),
  search: financeSearch(vodidiFinance.receiptPaymentNoGet),
  facts,
  approvalType: 'RECEIPT_PAYMENT',
});

// Entering

function billRows(types: SubjectNode[] = []): FormField<BillForm>[] {
  const banks = choices(account.unitNameListGet, 'label', 'value', { type: 'Bank' });
  // `required: false` has to follow the spread, as it overrides what `amountRow` sets. `billBody`
  // then counts an empty deposit as 0.
  return [
    financeUnitField('往来单位', 'customerName'),
    { ...choiceField('银行', 'bankName', 'selectStr', banks, { showSearchBar: false }), required: true },
    { type: 'cascader', title: '票据类型', name: 'type', required: true, attr: { data: types } },
    amountRow('金额', 'money', '元', '请填写'),
    { ...amountRow('押金', 'deposit', '元', '请填写'), required: false },
    amountRow('票据期限', 'limit', '天', '请填写'),
    amountRow('年利率', 'rate', '%', '请填写'),
  ];
}

async function askForBill({ read }: Page, bill?: BillRecord) {
  // The cascader gets its types as plain data, so they must be there before the rows are built.
  const types = await read(call(vodidiFinance.getReceiptTypeTree, {}));
  // Without a bill, the last argument is undefined and the form starts empty under the title for
  // adding.
  return figureForm<BillForm>(bill ? '修改' : '新增', billRows(types), bill && billEntered(bill));
}

// Operations of approved bills

interface HandlingForm {
  billNo?: Choice;
  date?: DateRange;
}

/** Enters the number and the dates of the bill once it has come. */
const handle = operation({
  point: switchPoints,
  title: '办理',
  stays: true,
  // A bill that has its number is no longer offered this operation, so the number and dates are
  // entered once.
  isFor: ({ receiptNo }: BillRecord) => !receiptNo,
  ask: () =>
    form<HandlingForm>('票据办理', [
      { type: 'input', title: '票据号', name: 'billNo', required: true, attr: { placeholder: '请填写', maxLen: 50 } },
      { type: 'daterange', title: '票据日期', name: 'date' },
    ]),
  // The date range is optional. Without it both days are sent as empty strings, so the two keys
  // are present either way.
  send: (bill, { billNo, date }) =>
    call(vodidiFinance.handleReceiptPayment, {
      ...idOf(bill),
      receiptNo: textOf(billNo),
      receiptOutDay: date?.value?.[0] ?? '',
      receiptEndDay: date?.value?.[1] ?? '',
    }),
});

/**
 * `Name` keeps the literal, such as 'out', in the field's type, so that `form<MoveForm>` can match
 * it to a key. The `as const` tuple does the same for the arguments of `choiceField`.
 */
const accountField = <Name extends string>(title: string, name: Name): FormField & { name: Name } => ({
  ...choiceField(...([title, name, 'accountName'] as const), choices(vodidiFinance.getInternetCashAccount, 'accountName', 'serviceId')),
  required: true,
});

const move = operation({
  point: switchPoints,
  title: '转账',
  stays: true,
  // Proposes the account that the bill is in as the one to transfer from. The target is left open,
  // since it must differ.
  ask: ({ inAccountName, inAccountId }: BillRecord) =>
    form<MoveForm>('账户转账', [accountField('转出账户', 'out'), accountField('转入账户', 'in')], {
      out: namedChoice(inAccountName, inAccountId),
    }),
  // `moveBody` runs before `call`, so if both accounts are the same it throws and no request is
  // made.
  send: (bill, entered) => call(vodidiFinance.allotReceiptPayment, moveBody(bill, entered)),
});

/** Bills of exchange. */
export const billRecords = approvedKind({
  ...financeRules,
  title: '票据管理',
  pageId: 987,
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'Wait_Audit'),
    inState('已审批', 'Already_Ratify'),
    inState('已失效', 'Invalid'),
  ],
  stateName: 'state',
  states: { waiting: 'Wait_Audit', passed: 'Already_Ratify', failed: 'Invalid' },
  canReject: true,
  add: adding({
    ask: (page) => askForBill(page),
    // `pageId` comes from the page and not from the form, so it is added here to the checked body.
    send: (entered, { pageId }) => call(vodidiFinance.addReceiptPayment, { ...billBody(entered), pageId }),
  }),
  edit: editing({
    ask: (bill: BillRecord, page) => askForBill(page, bill),
    // The id comes from the saved bill, because the form doesn't hold it.
    send: (bill, entered, { pageId }) => call(vodidiFinance.updateReceiptPayment, { ...billBody(entered), ...idOf(bill), pageId }),
  }),
  // The endpoint takes a list, but one bill is submitted at a time.
  submit: ({ receiptPaymentId }, { pageId }) => call(vodidiFinance.payBatchSubmit, { idList: [receiptPaymentId], pageId }),
  cancel: (bill) => call(vodidiFinance.cancelReceiptPayment, idOf(bill)),
  approve: ({ receiptPaymentId }, { next, remark }) =>
    call(vodidiFinance.auditReceiptPayment, { receiptPaymentIds: [receiptPaymentId], state: next, ...remarkOf(remark) }),
  remove: (bill) => call(vodidiFinance.deleteReceiptPayment, idOf(bill)),
  // Both operations belong to approved bills only. `handle` drops out once the bill has a number,
  // while `move` has no such condition.
  operations: () => ({ Already_Ratify: [handle, move] }),
});
