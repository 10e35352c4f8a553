import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { CodeRule } from '../saleProjects/contracts';

export type OtherContractState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'Wait_Audit' | 'Already_Audit' | 'Invalid';

interface ContractBase {
  contractName?: string;
  contractCode?: string;
  versionNumber?: string;
  /** The type of the other party: an employee or a company. */
  transactionsType?: 'INSIDE' | 'COMPANY';
  transactionsId?: Id;
  transactionsName?: string;
  contractMoney?: Amount;
  contractCurrency?: string;
  contractStartTime?: WrittenDate;
  contractEndTime?: WrittenDate;
  signingDate?: WrittenDate;
  signingAddress?: string;
  contractUrl?: string;
}

/** A contract that is neither about goods nor about work. */
export interface OtherContract extends ContractBase {
  contractId?: Id;
  billNo?: string;
  status?: OtherContractState;
  createUser?: string;
  createDate?: WrittenDate;
}

export interface OtherContractEntry extends ContractBase {
  sourceType: 'LOCAL_UPLOAD';
  moduleId: number;
  codeRuleDTO?: CodeRule;
}

export type OtherContractQuery = Pick<OtherContract, 'contractId' | 'billNo' | 'status'>;

/** A customer or a supplier. */
export interface ContractCompany {
  companyId?: Id;
  companyName?: string;
}
