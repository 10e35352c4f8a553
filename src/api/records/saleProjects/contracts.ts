import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Amount } from '@/core/unit/money';
import type { CodeCategory, CodeType } from '../administration/codeRules';

export type ContractType = 'Sales_Contract' | 'Purchase_Contract';

/** An order under a contract. */
export interface ContractedOrder {
  orderNo?: string;
  money?: Amount;
}

/** An order that can be added to a contract. */
export interface ContractableOrder {
  orderNo?: string;
  money?: Amount;
  initialTotalPrice?: Amount;
}

export interface ContractableQuery {
  customerEnterpriseId?: Id;
  orderNo?: string;
  /** The orders of the contract that is being changed. They can still be chosen. */
  filterOrderNoList?: string[];
}

/** A signed document, and the orders that it is about. */
export interface Contract {
  contractId?: Id;
  contractName?: string;
  contractNo?: string;
  version?: string;
  /** The other company. */
  customerId?: Id;
  customerName?: string;
  /** The place where the contract was signed. */
  signedAt?: string;
  signedDate?: WrittenDate;
  /** Stored path of the document. */
  wordPath?: string;
  /** The orders as JSON. The server spells the name like this. */
  orderJosn?: string;
  /** The numbers of the orders, separated by commas. */
  orderNo?: string;
}

/** A contract that is entered. If it already has an id, the existing contract is changed. */
export interface ContractEntry extends Contract {
  contractTypeEnum: ContractType;
  contractType: 'UPLOAD';
  contractNoDetailDTOS: ContractedOrder[];
  billTypeId: 128;
}

export type ContractQuery = { contractTypeEnum: ContractType } & { [Name in 'contractName' | 'contractNo' | 'customerName']?: string };

/** A company with which contracts are signed. */
export interface ContractPartner {
  companyId?: Id;
  companyName?: string;
  shortName?: string;
  customerType?: string;
}

/** Asks for a new number. */
export interface CodeQuery {
  codeType: CodeType;
  publisherName?: string;
  /** Kinds of documents and contracts that have rules of their own. */
  codeCategory?: CodeCategory;
  codeCategoryName?: string;
}

/** The rule by which a number was made. The server continues from this number. */
export interface CodeRule {
  codeRuleId?: Id;
  currentPlaces?: string | number;
}

/** The next number by the company's rule. */
export interface IssuedCode extends CodeRule {
  serialNumber?: string;
}
