/*
 * Makes 28 example contracts when loaded, each worked out from its index, so that customers,
 * sellers and states repeat in fixed cycles. Those no longer waiting are then decided in the
 * approvals as well, under their contract number, so that both places tell the same result.
 */
import type { CustomerContract, ExecuteType } from '@/api/records/crm/contracts';
import { approver, decide } from '../approvals';
import { crmCustomers, sellers } from './customers';
import { billNumber, daysAgo, inDays } from '../dates';

export interface StoredContract extends CustomerContract {
  contractId: string;
  contractNo: string;
  workflowFlag: NonNullable<CustomerContract['workflowFlag']>;
}

const executeTypes: ExecuteType[] = ['EXECUTE_WAIT', 'EXECUTING', 'EXECUTED'];

const contractOf = (index: number): StoredContract => {
  const customers = crmCustomers();
  const { companyId, companyName, logoUrl, phone } = customers[index % customers.length]!;
  // Needs at least three sellers.
  const { staffName, departmentId: departId, departmentName: departName } = sellers[index % 3]!;
  // Of every seven contracts, the first two wait, the next four are agreed and the last has
  // failed.
  const workflowFlag = index % 7 === 6 ? 'Already_Fail' : index % 7 < 2 ? 'Approval_Wait' : 'Approval_Agree';
  const contractMoney = 86_000 + index * 12_340.5;
  const executeType = workflowFlag === 'Approval_Agree' ? executeTypes[index % 3] : undefined;
  // Only agreed contracts are carried out; the others count as 0. Index 4 is EXECUTING: 35 percent
  // of 135,362 is 47,376.7, rounded to 47,377.
  const done = { EXECUTE_WAIT: 0, EXECUTING: 0.35, EXECUTED: 1 }[executeType ?? 'EXECUTE_WAIT'];
  return {
    contractId: String(8701 + index),
    contractNo: billNumber('KHHT', 8701 + index, daysAgo(index)),
    workflowFlag,
    executeType,
    contractName: index % 5 ? '年度供货合同' : '样板工程材料采购及现场技术服务框架合同',
    companyId,
    companyName,
    logoUrl,
    phone,
    departId,
    departName,
    staffName,
    contractMoney,
    executedMoney: Math.round(contractMoney * done),
    createDate: daysAgo(index, '14:10').getTime(),
    signDate: inDays(-index - 3),
    startDate: inDays(-index),
    endDate: inDays(365 - index),
    remark: index % 2 ? undefined : '货到验收合格后三十日内付款',
    ...(index === 1 && { isAudit: false }),
  };
};

export const contracts = Array.from({ length: 28 }, (_, index) => contractOf(index));

for (const { contractNo, workflowFlag } of contracts) {
  // The first two contracts wait, so each decided one was created at least two days ago, before
  // its decision.
  if (workflowFlag !== 'Approval_Wait')
    decide(contractNo, approver, workflowFlag === 'Approval_Agree' ? 'Already_Ratify' : 'Already_Fail', daysAgo(1));
}
