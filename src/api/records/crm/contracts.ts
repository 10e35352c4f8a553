/*
 * Describes a customer contract with two separate states, one for approval and one for execution,
 * beside its dates and amounts. The types don't check anything at run time.
 */
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/**
 * `IncentiveState` in leads.ts lists the same three values separately, so a change here doesn't
 * reach it.
 */
export type ContractState = 'Approval_Wait' | 'Approval_Agree' | 'Already_Fail';
/** How far an approved contract has been carried out. */
export type ExecuteType = 'EXECUTE_WAIT' | 'EXECUTING' | 'EXECUTED';

/** A contract with a customer. */
export interface CustomerContract {
  contractId?: Id;
  contractNo?: string;
  contractName?: string;
  workflowFlag?: ContractState;
  executeType?: ExecuteType;
  companyId?: Id;
  companyName?: string;
  logoUrl?: string;
  phone?: string;
  departId?: Id;
  departName?: string;
  staffName?: string;
  createDate?: WrittenDate;
  signDate?: WrittenDate;
  startDate?: WrittenDate;
  endDate?: WrittenDate;
  /** In yuan. */
  contractMoney?: Amount;
  executedMoney?: Amount;
  remark?: string;
  isAudit?: boolean;
}
