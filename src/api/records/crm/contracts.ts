import type { Id } from '../../endpoint';

type Text = string | null;
type Time = string | number | null;

export type ContractState = 'Approval_Wait' | 'Approval_Agree' | 'Already_Fail';
/** How far an approved contract has been carried out. */
export type ExecuteType = 'EXECUTE_WAIT' | 'EXECUTING' | 'EXECUTED';

/** A contract with a customer. */
export interface CustomerContract {
  contractId?: Id;
  contractNo?: string;
  contractName?: Text;
  workflowFlag?: ContractState;
  executeType?: ExecuteType | null;
  companyId?: Id;
  companyName?: Text;
  logoUrl?: Text;
  phone?: Text;
  departId?: Id;
  departName?: Text;
  staffName?: Text;
  createDate?: Time;
  signDate?: Text;
  startDate?: Text;
  endDate?: Text;
  /** In yuan. */
  contractMoney?: Id | null;
  executedMoney?: Id | null;
  remark?: Text;
  isAudit?: boolean | null;
}
