import { call } from '@/api/endpoint';
import type { ExcessCost, ExpenseState } from '@/api/records/administration/expenses';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiHuman } from '@/api/vodidiHuman';
import { staffField } from '@/components/business/staffFields';
import { periodField } from '@/components/form/periodField';
import { math, yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { type Fact, firstOf, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { adminRules } from '../kit/adminRules';
import { expenseStates } from './expenseStates';

const facts = ({ dispatchNo, costName, standardMoney, money, remark }: ExcessCost): Fact[] => [
  { label: '申请单号', value: dispatchNo, type: 'orderName' },
  ['费用名称', costName],
  ['标准金额', yuan(standardMoney)],
  ['实际金额', yuan(money)],
  ['超标金额', yuan(math.subtract(money, standardMoney))],
  ['超标原因', remark],
];

const inState = (title: string, value: ExpenseState) =>
  tab<ExcessCost>({
    title,
    value,
    facts,
    owner: makerOf,
    complete: withMakers,
    search: () => [staffField('员工姓名', 'staffId', { from: call(vodidiHuman.staffListSearchByName, {}) }), periodField],
    list: call(vodidiControl.costOverStandardList, { auditState: value }),
    detail: ({ id, dispatchNo }) => firstOf(call(vodidiControl.costOverStandardList, dispatchNo ? { dispatchNo } : { id })),
    approvals: ({ dispatchNo }) => ({ billNo: dispatchNo, approvalType: 'COST_OVER_STANDARD' }),
  });

/** Costs above the company's limits. The system finds them, so they aren't entered here. */
export const excessCosts = approvedKind({
  title: '费用超标审批',
  ...adminRules,
  canReject: false,
  tabs: [inState('待审批', 'Wait_Audit'), inState('已审批', 'Already_Ratify'), inState('已失效', 'Already_Fail')],
  stateName: 'status',
  states: expenseStates,
  approve: ({ id }, { next, remark }) =>
    call(vodidiControl.costOverStandardBatchApproval, { ids: [id], auditState: next, approvalRemark: remark }),
});
