import { account } from '@/api/account';
import { call } from '@/api/endpoint';
import type { FinanceState, GovernmentBill, TaxRefund } from '@/api/records/finance/documents';
import { vodidiFinance } from '@/api/vodidiFinance';
import { namedChoice, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { amountRow, figureForm, moneyOf } from '../kit/amountForms';
import { financeRules, remarkOf } from '../kit/financeRules';
import { longest } from './amounts';
import { financeSearch, financeTabs, usualStates, usualTabs } from './financeTabs';

/** The rules that both kinds of documents share. */
const course = { ...financeRules, canReject: true, stateName: 'status', states: usualStates } as const;

// Tax refunds

interface RefundForm {
  money?: Choice;
}

const refundRows: FormField<RefundForm>[] = [amountRow('退税金额', 'money', '元', '请填写')];
const refundId = ({ taxRefundId }: TaxRefund) => ({ taxRefundId });

export const taxRefunds = approvedKind({
  ...course,
  title: '退税',
  pageId: 5201,
  tabs: usualTabs(
    financeTabs<TaxRefund, FinanceState>({
      id: 'taxRefundId',
      list: ({ state, ...asked }) => call(vodidiFinance.taxRefundPage, { ...asked, ...(state && { status: state }) }),
      search: financeSearch(vodidiFinance.billListSearch),
      approvalType: 'TAX_REFUND',
      facts: ({ billNo, money, createDate }): Fact[] => [
        ['单据号', billNo],
        ['退税金额', yuan(money)],
        ['创建时间', unit.formatDate(createDate)],
      ],
    }),
  ),
  add: adding({
    ask: () => form<RefundForm>('新增', refundRows),
    send: ({ money }, { pageId }) => call(vodidiFinance.taxRefundAdd, { money: moneyOf(money, longest), pageId }),
  }),
  edit: editing({
    ask: ({ money }: TaxRefund) => figureForm<RefundForm>('修改', refundRows, { money: String(money ?? '') }),
    send: (refund, { money }, { pageId }) =>
      call(vodidiFinance.taxRefundUpdate, { ...refundId(refund), money: moneyOf(money, longest), pageId }),
  }),
  submit: ({ taxRefundId }, { pageId }) => call(vodidiFinance.taxRefundSubmit, { idList: [taxRefundId], pageId }),
  cancel: (refund) => call(vodidiFinance.taxRefundCancel, refundId(refund)),
  approve: (refund, { next, remark }) => call(vodidiFinance.taxRefundAudit, { ...refundId(refund), status: next, ...remarkOf(remark) }),
  remove: (refund) => call(vodidiFinance.taxRefundDelete, refundId(refund)),
});

// Payments from and to government departments

interface GovernmentForm {
  departmentName?: Choice;
  money?: Choice;
  remark?: Choice;
}

const governmentId = ({ governmentBillId }: GovernmentBill) => ({ governmentBillId });

const governmentRows = (): FormField<GovernmentForm>[] => [
  {
    ...choiceField(
      '政府部门名称',
      'departmentName',
      'selectStr',
      choices(account.unitNameListGet, 'label', 'value', { type: 'Government_Sector' }),
      { placeholder: '请选择政府部门名称', showSearchBar: false },
    ),
    required: true,
  },
  amountRow('金额', 'money', '元', '请填写'),
  { type: 'input', title: '备注', name: 'remark', attr: { numberOfLines: 3, maxLen: 100 } },
];

const governmentEntry = ({ departmentName, money, remark }: GovernmentForm, { pageId }: Page) => ({
  departmentId: departmentName?.value,
  departmentName: departmentName?.label,
  money: moneyOf(money, longest),
  remark: textOf(remark),
  pageId,
});

export const governmentBills = approvedKind({
  ...course,
  title: '政府部门单据',
  pageId: 5202,
  tabs: usualTabs(
    financeTabs<GovernmentBill, FinanceState>({
      id: 'governmentBillId',
      list: ({ state, ...asked }) => call(vodidiFinance.governmentBillPage, { ...asked, ...(state && { status: state }) }),
      search: financeSearch(vodidiFinance.billNoListGet),
      approvalType: 'GOVERNMENT_BILL',
      facts: ({ billNo, departmentName, money, remark, createDate }): Fact[] => [
        ['单据号', billNo],
        ['政府部门名称', departmentName],
        ['金额', yuan(money)],
        ['备注', remark],
        ['创建时间', unit.formatDate(createDate)],
      ],
    }),
  ),
  add: adding({
    ask: () => form<GovernmentForm>('新增', governmentRows()),
    send: (entered, page) => call(vodidiFinance.governmentBillAdd, governmentEntry(entered, page)),
  }),
  edit: editing({
    ask: ({ departmentId, departmentName, money, remark }: GovernmentBill) =>
      figureForm<GovernmentForm>('修改', governmentRows(), {
        departmentName: namedChoice(departmentName, departmentId),
        money: String(money ?? ''),
        remark: remark ?? '',
      }),
    send: (bill, entered, page) => call(vodidiFinance.governmentBillUpdate, { ...governmentEntry(entered, page), ...governmentId(bill) }),
  }),
  submit: ({ governmentBillId }, { pageId }) => call(vodidiFinance.governmentBillSubmit, { idList: [governmentBillId], pageId }),
  cancel: (bill) => call(vodidiFinance.governmentBillCancel, governmentId(bill)),
  approve: (bill, { next, remark }) =>
    call(vodidiFinance.governmentBillAudit, { ...governmentId(bill), status: next, ...remarkOf(remark) }),
  remove: (bill) => call(vodidiFinance.governmentBillDelete, governmentId(bill)),
});
