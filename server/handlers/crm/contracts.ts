/*
 * Lists contracts and takes them from approval into execution. The shared approval course records
 * a decision, and an agreed contract also gets its first execution state, by which the execution
 * lists and their filters find it.
 */
import { contracts } from '../../world/crm/contracts';
import { approvedBills } from '../approvedBills';
import { isWithin, search, unique } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

/**
 * Tells the shared approval which fields of a contract hold its id, number and state, and what the
 * states are called.
 */
const course = approvedBills({
  rows: contracts,
  id: 'contractId',
  billNo: 'contractNo',
  state: 'workflowFlag',
  states: { entered: 'WAIT_SUBMIT', waiting: 'Approval_Wait', passed: 'Approval_Agree', failed: 'Already_Fail' },
  kind: { type: 'CrmContractApproval', name: '客户合同', path: 'CrmContractApproval' },
});

/**
 * Filters at each call, so a contract that was just approved shows up at once.
 */
const approved = (executeType: string) => contracts.filter((contract) => contract.executeType === executeType);

/** Contracts with customers: their approval and their progress. */
export const crmContracts = {
  crmCompany: {
    getContractApprovalForPage: (asked) => page(search(contracts.filter(isWithin(asked)), asked), asked),
    getContractApprovalDetail: (asked) => search(contracts, asked)[0] ?? refuse('合同不存在'),
    // The decision comes first, so if it fails, the execution state stays as it was. A rejected
    // contract gets none.
    approveContract: ({ contractId, workflowFlag, approvalRemark }, userName) => {
      course.decide(contractId, workflowFlag, userName, approvalRemark);
      if (workflowFlag === 'Approval_Agree') course.find(contractId).executeType = 'EXECUTE_WAIT';
    },
    getContractExecutionForPage: (asked) => page(search(approved(asked.executeType).filter(isWithin(asked)), asked), asked),
  },
  crmCustomerVisit: {
    getDepartNameDown: ({ executeType, departName, ...asked }) =>
      page(unique(search(approved(executeType), { departName }), 'departId'), asked),
    getApproveContractCustomerDown: ({ executeType, companyName, ...asked }) =>
      page(unique(search(approved(executeType), { companyName }), 'companyId'), asked),
  },
} satisfies Handlers;
