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

/** An order that can come under a contract. */
export interface ContractableOrder {
  orderNo?: string;
  money?: Amount;
  initialTotalPrice?: Amount;
}

export interface ContractableQuery {
  customerEnterpriseId?: Id;
  orderNo?: string;
  /** Those of the contract that is changed: they stay on offer. */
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
  /** The place. */
  signedAt?: string;
  signedDate?: WrittenDate;
  /** Stored path of the document. */
  wordPath?: string;
  /** Its orders as JSON. Spelt so by the server. */
  orderJosn?: string;
  /** Their numbers, with commas between them. */
  orderNo?: string;
}

/** A contract as it is entered. One that has an id already is changed. */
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

/** For what a number is wanted. */
export interface CodeQuery {
  codeType: CodeType;
  publisherName?: string;
  /** Kinds of documents and contracts that have rules of their own. */
  codeCategory?: CodeCategory;
  codeCategoryName?: string;
}

/** By which rule a number was made. The server counts on from there. */
export interface CodeRule {
  codeRuleId?: Id;
  currentPlaces?: string | number;
}

/** The next number by the company's rule. */
export interface IssuedCode extends CodeRule {
  serialNumber?: string;
}
