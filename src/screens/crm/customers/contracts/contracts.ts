import type { WrittenDate } from '@/core/unit/dates';
import { call } from '@/api/endpoint';
import { crmCompany } from '@/api/crmCompany';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { ContractState, CustomerContract, ExecuteType } from '@/api/records/crm/contracts';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { type Fact, type Kind, noDetail, tab } from '@/documents/kind';
import { amountOf } from '../kit/amount';
import { customerOwner } from '../kit/CustomerCard';

const facts = (contract: CustomerContract): Fact[] => [
  ['合同编号', contract.contractNo],
  ['合同名称', contract.contractName],
  ['部门名称', contract.departName],
  ['合同金额', amountOf(contract.contractMoney)],
];

const period = (from?: WrittenDate, to?: WrittenDate): string =>
  [from, to]
    .map((date) => unit.formatDate(date))
    .filter(Boolean)
    .join(' ～ ');

const moreFacts = (contract: CustomerContract): Fact[] => [
  ...facts(contract),
  ['签订日期', unit.formatDate(contract.signDate)],
  ['合同期限', period(contract.startDate, contract.endDate)],
  ['经办人', contract.staffName],
  ['备注', contract.remark],
];

// Approving

const approvalSearch: FormField[] = [
  { type: 'input', title: '合同编号', name: 'contractNo' },
  { type: 'input', title: '客户名称', name: 'companyName' },
  periodField,
];

const inState = (title: string, state: ContractState) =>
  tab<CustomerContract>({
    title,
    value: state,
    list: call(crmCompany.getContractApprovalForPage, { workflowFlag: state }),
    search: () => approvalSearch,
    detail: ({ contractId, contractNo, dispatchNo }) =>
      call(crmCompany.getContractApprovalDetail, contractId ? { contractId } : { contractNo: contractNo ?? dispatchNo }),
    approvals: ({ contractNo }) => ({ billNo: contractNo, approvalType: 'CrmContractApproval' }),
    owner: customerOwner,
    facts,
    onDetail: { facts: moreFacts },
  });

/** Contracts with customers, before they are in force. */
export const contractApprovals = approvedKind({
  title: '合同审批',
  detailTitle: '合同审批详情',
  tabs: [inState('待审批', 'Approval_Wait'), inState('已批准', 'Approval_Agree'), inState('已失效', 'Already_Fail')],
  stateName: 'workflowFlag',
  states: { entered: [], waiting: 'Approval_Wait', passed: 'Approval_Agree', failed: 'Already_Fail' },
  // No page of customer relations has a permission for approving.
  steps: { approve: { needed: 'never' } },
  approve: ({ contractId }, { next, remark }) =>
    call(crmCompany.approveContract, { contractId, workflowFlag: next, approvalRemark: remark }),
});

// Carrying out

const executionSearch = (executeType: ExecuteType) => (): FormField[] => {
  const departments = choices(crmCustomerVisit.getDepartNameDown, 'departName', 'departId', { executeType });
  const customers = choices(crmCustomerVisit.getApproveContractCustomerDown, 'companyName', 'companyId', {
    executeType,
    workflowFlag: 'Approval_Agree',
  });
  return [
    choiceField('部门名称', 'departmentName', 'departName', departments),
    choiceField('客户名称', 'customerName', 'companyName', customers),
    periodField,
  ];
};

/** "12万元（60%）": the executed sum and its share of the contract. Empty if the sum is unknown. */
function progress({ contractMoney, executedMoney }: CustomerContract): string {
  const executed = amountOf(executedMoney);
  return executed && contractMoney ? `${executed}（${unit.percent(unit.math.divide(executedMoney, contractMoney))}）` : executed;
}

const inExecution = (title: string, executeType: ExecuteType) =>
  tab<CustomerContract>({
    title,
    value: executeType,
    detail: noDetail,
    list: call(crmCompany.getContractExecutionForPage, { executeType }),
    search: executionSearch(executeType),
    searchNames: { departmentName: 'departId', customerName: 'companyId' },
    owner: customerOwner,
    facts: (contract) => [
      ...facts(contract),
      ['已执行金额', progress(contract)],
      ['合同期限', period(contract.startDate, contract.endDate)],
    ],
  });

/** How far approved contracts have been carried out. */
export const contractExecution: Kind<CustomerContract> = {
  title: '合同执行',
  tabs: [inExecution('待执行', 'EXECUTE_WAIT'), inExecution('执行中', 'EXECUTING'), inExecution('已完成', 'EXECUTED')],
};
