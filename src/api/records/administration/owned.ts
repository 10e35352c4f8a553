import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** The fields that the records of all company property have in common. */
export interface OwnedBill {
  billNo?: string;
  /** The author's login name. */
  createUser?: string;
  createDate?: WrittenDate;
}

export interface OwnedRecord<State extends string> extends OwnedBill {
  status?: State;
}

/** The states that all kinds of property records have in common. */
export type OwnedState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'Wait_Audit' | 'Already_Audit' | 'Invalid';

/** Asks for the records in a state, or for a single one by its id or number. */
export type OwnedQuery<IdName extends string, StateName extends string = 'status'> = { type?: string; billNo?: string } & {
  [Name in IdName]?: Id;
} & { [Name in StateName]?: string };

/** Submits records. The server finds their approvers by the page. */
export interface OwnedSubmission {
  ids: (Id | undefined)[];
  moduleId: number;
}

/** An approver's decision: the records, and their new state. */
export interface OwnedVerdict {
  ids: (Id | undefined)[];
  flag: string;
  approvalRemark: string;
}

/** An approver's decision, for methods that take a number instead of a state. */
export interface CountedVerdict extends Omit<OwnedVerdict, 'flag'> {
  flag: 0 | 1 | 2;
  pageId: number;
}

/** A party that pays or is paid: a company, an authority, an agency. */
export interface DealingsUnit {
  unitId?: Id;
  unitName?: string;
  dealingsUnit?: string;
  contactsType?: string;
  /** The tax rate of the party's invoices, in percent. */
  rate?: number;
  invoiceType?: string;
}

export interface DealingsUnitQuery {
  typeList: ('Supplier' | 'Paying_Unit' | 'Paying_Unit_Person' | 'Government_Sector')[];
  /** The costs for which the party is paid. */
  feeNameList?: string[];
  unitName?: string;
}
