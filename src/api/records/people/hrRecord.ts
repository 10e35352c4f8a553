import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** An employee, as records and their forms name them. */
export interface NamedStaff {
  staffId?: Id;
  staffName?: string;
  staffNo?: string;
  departmentId?: Id;
  departmentName?: string;
}

/** A record about an employee. */
export interface HrRecord<State extends string> extends NamedStaff {
  billNo?: string;
  status?: State;
  /** The author's login name. */
  createUser?: string;
  createDate?: WrittenDate;
}

/** The states that all kinds of records have in common. After the approval, each kind has its own states. */
export type CommonState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'CONDUCT' | 'ABATE';

/** Asks for the records in a state or of a type, or for a single one by its id or number. */
export type RecordQuery<IdName extends string> = { status?: string; type?: string; billNo?: string } & {
  [Name in IdName]?: Id;
};

/** Searches the staff who have a record in this state, or of this type. */
export interface NameQuery {
  staffName?: string;
  status?: string;
  type?: string;
}

/** An approver's decision: the records, in the field `IdName`, and their new state. */
export type RecordVerdict<IdName extends string, Given = Id[]> = { [Name in IdName]: Given } & { status: string; approvalRemark: string };

/** Submits records. The server finds their approvers by the page. */
export type Submission<IdName extends string = 'ids'> = { [Name in IdName]: Id[] } & { pageId: number };
