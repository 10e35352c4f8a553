import { call } from '@/api/endpoint';
import { crmCustomer } from '@/api/crmCustomer';
import { crmMarket } from '@/api/crmMarket';
import type { AdvertisingExpense, ExpenseState } from '@/api/records/crm/markets';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices, type Named } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { isKnown } from '@/core/unit/money';
import { atOnceVerdict, form } from '@/documents/ask';
import { companyOwner } from '@/documents/owners';
import { type Kind, tab } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { cancelling, editing } from '@/documents/usual';
import { ExpenseBody } from './ExpenseBody';
import { expenseOf, type ExpenseValues, expenseValues, payments } from './expenseEntry';

// Look-ups

const subjectField = () =>
  choiceField('费用科目', 'subjectName', 'subjectName', choices(crmMarket.getCostSubjectDown, 'subjectName', 'subjectId'));

const customerField = <Name extends string>(title: string, name: Name): Named<Name> =>
  choiceField(title, name, 'companyName', choices(crmCustomer.getCustomerPageDown, 'companyName', 'companyId'));

// Operations on an application that waits. No page of customer relations has a permission for them.

const whileWaiting = {
  needed: 'never',
  stays: true,
  // Users who come from another screen can only read the application, unless a notice has asked them to decide.
  isFor: (_expense: AdvertisingExpense, { isDetail, routeParams }: Page) =>
    !isDetail || routeParams.tabValue === 'WAIT_APPROVAL' || routeParams._sourceType === 'approval',
} as const;

const amountOf = (title: string) => ({
  number: { decimals: 2, fault: `${title}请输入数字（大于0，可保留2位小数）` },
  attr: { suffix: '元', placeholder: '请输入' },
});

export const expenseRows = (): FormField<ExpenseValues>[] => [
  { ...subjectField(), required: true },
  { ...customerField('客户名称', 'customerName'), required: true },
  customerField('关联业务客户', 'relevancyName'),
  { type: 'input', title: '金额', name: 'money', required: true, ...amountOf('金额') },
  ...payments.flatMap(({ title, time, money }): FormField<ExpenseValues>[] => [
    { type: 'datetime', title: `${title}时间`, name: time, attr: { format: 'YYYY/MM/DD HH:mm' } },
    { type: 'input', title: `${title}金额`, name: money, ...amountOf(`${title}金额`) },
  ]),
];

const edit = editing({
  ...whileWaiting,
  ask: (expense: AdvertisingExpense) => form<ExpenseValues>('修改', expenseRows(), expenseValues(expense)),
  send: ({ id }, values: ExpenseValues) => call(crmMarket.updateCost, { ...expenseOf(values), id }),
});

type Verdict = 'Already_Ratify' | 'Already_Fail';

const verdict = atOnceVerdict<Verdict>('Already_Ratify', 'Already_Fail');

const approve = operation({
  ...whileWaiting,
  // The server decides who may approve: `isAudit` doesn't say whom it asks next.
  point: '审批',
  isVerdict: true,
  type: 'white',
  ask: () => verdict,
  send: ({ applyNo }: AdvertisingExpense, auditStateEnum) =>
    call(crmMarket.approvalCost, {
      approvals: [{ approvalNo: applyNo ?? '', auditStateEnum, approvalTypeEnum: 'CrmAdvertisingPublicityApproval' }],
    }),
});

const cancel = operation({
  ...cancelling,
  ...whileWaiting,
  ask: '您确认取消吗？',
  send: ({ id }: AdvertisingExpense) => call(crmMarket.cancelCost, { id: id ?? '' }),
});

// States

export const inTenThousands = (money: AdvertisingExpense['money']): string =>
  isKnown(money) ? `${unit.currency(unit.math.divide(money, 10_000), { prefix: '', fixed: 4, format: true })}万元` : '';

const inState = (title: string, status: ExpenseState) =>
  tab<AdvertisingExpense>({
    title,
    value: status,
    Body: ExpenseBody,
    list: call(crmMarket.getSupervise, { status }),
    detail: ({ id, tabValue = 'WAIT_APPROVAL' }) =>
      call(crmMarket.getSuperviseDetails, { currentPage: 1, pageSize: 20, status: tabValue, detailsId: id ?? '' }),
    search: () => [customerField('客户名称', 'customerName'), subjectField(), periodField],
    searchNames: { customerName: 'customerId', subjectName: 'subjectId' },
    total: (count) => `共有${count}条信息`,
    owner: ({ subjectName, time, createDate }) => companyOwner(subjectName, time || createDate, 'YYYY.MM.DD HH:mm'),
    facts: ({ applyNo, payApplyNo, customerName, relevancyName, money }) => [
      ['申请单号', status === 'PAY_WAIT_APPROVAL' ? payApplyNo : applyNo],
      ['客户名称', customerName],
      ['关联业务客户', relevancyName],
      ['金额', inTenThousands(money)],
    ],
    operations: status === 'WAIT_APPROVAL' ? [cancel, approve, edit] : [],
  });

/** Applications for the costs of advertising and publicity. */
export const advertisingExpenses: Kind<AdvertisingExpense> = {
  title: '广告宣传费用',
  detailTitle: '详情',
  stateName: 'status',
  tabs: [
    inState('待审批', 'WAIT_APPROVAL'),
    inState('审批中', 'APPROVED'),
    inState('已批准', 'APPROVAL'),
    inState('付款审批', 'PAY_WAIT_APPROVAL'),
    inState('已失效', 'DISABLED'),
  ],
};
