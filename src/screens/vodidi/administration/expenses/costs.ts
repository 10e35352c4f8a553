import { type Call, call, prepared } from '@/api/endpoint';
import type { CostApplication, ExpenseState } from '@/api/records/administration/expenses';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { yuan } from '@/core/unit/money';
import { approvedKind, type Verdict } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { type Fact, firstOf, ownIn, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { staffLabel } from '@/vocabulary/staff';
import { fileFact } from '../../people/kit/fileFact';
import { submittedBySwitch } from '../kit/adminRules';
import { innerPage } from '../kit/innerPage';
import { linkedFact } from '../kit/linkedNumbers';
import { isUnsubmitted } from '../kit/requestStates';
import { carriersOf, CostDialog } from './CostDialog';
import { costEntry, givenCost } from './costForm';
import { expenseStates, type ExpenseTab, openedInFull } from './expenseStates';

// Entering

const add = adding({
  needed: 'never',
  ask: (page) => dialog(CostDialog, { title: '新增', page }),
  send: (entered, page) => call(vodidiControl.costApprovalSubmitInsert, costEntry(entered, page)),
});

const edit = editing({
  ask: async (cost: CostApplication, page) =>
    dialog(CostDialog, { title: '修改', page, given: { ...givenCost(cost), carriers: await carriersOf(cost.costName, page) } }),
  send: ({ id }, entered, page) => call(vodidiControl.costApprovalSubmitUpdate, { ...costEntry(entered, page), id }),
});

// What is shown

const numberLabels: Partial<Record<ExpenseTab, string>> = {
  Already_Account: '来源单',
  Already_Expense: '付款申请单号',
  Already_Fail: '付款申请单号',
};

/** Whether the title is "费用类别". Once the costs are booked, it is "费用名称". */
const isCategory = (state: ExpenseTab): boolean => ['WAIT_SUBMIT', 'Wait_Audit', 'Already_Ratify'].includes(state);

const facts =
  (state: ExpenseTab) =>
  (cost: CostApplication, page: Page): Fact[] => {
    const { dispatchNo, customerName, subjectName, costName, costDepartName, money, submitMoney, accountMoney, advanceStaffName } = cost;
    const number: Fact = { label: numberLabels[state] ?? '申请单号', value: dispatchNo, type: 'orderName' };
    const customer: Fact = ['往来单位名称', customerName];
    const category: Fact = [isCategory(state) ? '费用类别' : '费用名称', subjectName || costName];
    const sum: Fact = ['价税合计额', yuan(state === 'Already_Expense' ? submitMoney : money)];
    const linked = linkedFact(cost, page);
    const advancer: Fact = ['垫付款人', advanceStaffName];
    // An assistant enters the claims of many. What a cost doesn't have takes no line of its card.
    const own = [...(advanceStaffName ? [advancer] : []), ...(cost.otherNo ? [linked] : [])];
    if (!page.isDetail) return [number, ...own, customer, category, sum];
    return [
      number,
      linked,
      customer,
      category,
      ['部门名称', costDepartName],
      sum,
      advancer,
      ...(state === 'all'
        ? ([
            ['已立账金额', yuan(accountMoney)],
            ['已付款金额', yuan(submitMoney)],
          ] satisfies Fact[])
        : []),
      fileFact('附件', cost.wordPath, cost.wordName),
    ];
  };

// Search

const search = (auditState: ExpenseState) => (): FormField[] => {
  const more = () => ({ auditState });
  const customers = choices(innerPage(vodidiControl.customerSearch), 'lable', 'value', more);
  const applicants = choices(innerPage(vodidiControl.costStaffSearch), staffLabel, 'staffId', more);
  return [
    choiceField('往来单位', 'customer', 'customerName', customers),
    choiceField('员工姓名', 'staff', 'staffName', applicants),
    departmentField('部门名称', 'depart', call(vodidiHuman.selectAllMainDepartment, {})),
    periodField,
  ];
};

const inState = (title: string, value: ExpenseState) =>
  tab<CostApplication>({
    title,
    value,
    search: search(value),
    searchNames: { customer: 'customerId', staff: 'staffId', depart: 'costDepartId' },
    list: (page) => call(ownIn(page, vodidiControl.costApprovalList), { auditState: value }),
    complete: withMakers,
    owner: makerOf,
    facts: facts(value),
    detail: ({ id, dispatchNo }) => firstOf(call(vodidiControl.costApprovalList, dispatchNo ? { dispatchNo } : { id })),
    approvals: ({ dispatchNo }) => ({ billNo: dispatchNo, approvalType: 'COST_APPROVAL' }),
  });

// Operations

const named = ({ id, dispatchNo }: CostApplication) => ({ id, billNo: dispatchNo ?? '' });

/** Approves a cost. The server first checks the costs of a trip. */
const approveOnceChecked = ({ id, dispatchNo }: CostApplication, { next, remark }: Verdict<NonNullable<CostApplication['status']>>): Call =>
  prepared(async (permission) => {
    if (next === 'Already_Ratify') await vodidiControl.checkTravelCostApproval({ dispatchNos: [dispatchNo], ...permission });
    return call(vodidiControl.costApproval, { id, auditState: next, approvalRemark: remark });
  });

/** Payments of the company: they are approved, then booked, then paid. */
export const costs = openedInFull(
  approvedKind({
    title: '费用审批',
    ...submittedBySwitch,
    add,
    edit,
    tabs: [
      inState('待提交', 'WAIT_SUBMIT'),
      inState('待审批', 'Wait_Audit'),
      inState('已批准', 'Already_Ratify'),
      inState('已立账', 'Already_Account'),
      inState('已付款', 'Already_Expense'),
      inState('已失效', 'Already_Fail'),
      { ...inState('详情', 'Already_Ratify'), value: 'all', isUnlisted: true, operations: [], facts: facts('all') },
    ],
    stateName: 'status',
    states: expenseStates,
    submit: ({ id }) => call(vodidiControl.costApprovalSubmit, { id }),
    cancel: (cost) =>
      call(isUnsubmitted(cost.status) ? vodidiControl.costApprovalSubmitCancel : vodidiControl.costApprovalCancel, named(cost)),
    approve: approveOnceChecked,
    remove: ({ id }) => call(vodidiControl.costApprovalDelete, { id }),
  }),
);
