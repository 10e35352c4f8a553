import type { Id } from '../../endpoint';
import type { Text } from '../people/hrRecord';
import type { CodeRule } from '../saleProjects/contracts';

export type OtherContractState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'Wait_Audit' | 'Already_Audit' | 'Invalid';

interface ContractBase {
  contractName?: Text;
  contractCode?: Text;
  versionNumber?: Text;
  /** With whom: one of the staff, or another company. */
  transactionsType?: 'INSIDE' | 'COMPANY';
  transactionsId?: Id;
  transactionsName?: Text;
  contractMoney?: string | number | null;
  contractCurrency?: Text;
  contractStartTime?: Text;
  contractEndTime?: Text;
  signingDate?: Text;
  signingAddress?: Text;
  contractUrl?: Text;
}

/** A contract that is neither about goods nor about work. */
export interface OtherContract extends ContractBase {
  contractId?: Id;
  billNo?: Text;
  contractStatus?: OtherContractState;
  createUser?: string;
  createDate?: Text;
}

export interface OtherContractEntry extends ContractBase {
  sourceType: 'LOCAL_UPLOAD';
  moduleId: number;
  codeRuleDTO?: CodeRule;
}

export type OtherContractQuery = Pick<OtherContract, 'contractId' | 'billNo' | 'contractStatus'>;

/** A customer or a supplier. */
export interface ContractCompany {
  companyId?: Id;
  companyName?: Text;
}
