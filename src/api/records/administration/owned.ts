import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** What is kept of anything that the company owns, buys or lets. */
export interface OwnedBill {
  billNo?: string;
  /** Login name of whoever entered it. */
  createUser?: string;
  createDate?: WrittenDate;
}

export interface OwnedRecord<State extends string> extends OwnedBill {
  status?: State;
}

/** The states that records of all kinds go through but for those of their own. */
export type OwnedState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'Wait_Audit' | 'Already_Audit' | 'Invalid';

/** Which records are asked for: those in a state, or a single one by its id or its number. */
export type OwnedQuery<IdName extends string, StateName extends string = 'status'> = { type?: string; billNo?: string } & {
  [Name in IdName]?: Id;
} & { [Name in StateName]?: string };

/** Submits records. The page tells the server who approves them. */
export interface OwnedSubmission {
  ids: (Id | undefined)[];
  moduleId: number;
}

/** An approver's word on records: the state to which it moves them. */
export interface OwnedVerdict {
  ids: (Id | undefined)[];
  flag: string;
  approvalRemark: string;
}

/** The same where the server counts the verdicts. */
export interface CountedVerdict extends Omit<OwnedVerdict, 'flag'> {
  flag: 0 | 1 | 2;
  pageId: number;
}

/** Somebody who pays or is paid: a company, an authority, an agency. */
export interface DealingsUnit {
  unitId?: Id;
  unitName?: string;
  dealingsUnit?: string;
  contactsType?: string;
  /** Of the tax on what they invoice, in percent. */
  rate?: number;
  invoiceType?: string;
}

export interface DealingsUnitQuery {
  typeList: ('Supplier' | 'Paying_Unit' | 'Paying_Unit_Person' | 'Government_Sector')[];
  /** What they are paid for. */
  feeNameList?: string[];
  unitName?: string;
}
