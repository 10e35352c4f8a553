import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** Somebody of the staff, as records and their forms name them. */
export interface NamedStaff {
  staffId?: Id;
  staffName?: string;
  staffNo?: string;
  departmentId?: Id;
  departmentName?: string;
}

/** What the company keeps about one of its staff. */
export interface HrRecord<State extends string> extends NamedStaff {
  billNo?: string;
  status?: State;
  /** Login name of whoever entered it. */
  createUser?: string;
  createDate?: WrittenDate;
}

/** The states that records of all kinds go through. Once approved, each kind has its own. */
export type CommonState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'CONDUCT' | 'ABATE';

/** Which records are asked for: those in a state or of a type, or a single one by its id or its number. */
export type RecordQuery<IdName extends string> = { status?: string; type?: string; billNo?: string } & {
  [Name in IdName]?: Id;
};

/** Which people are offered in a search: those with a record in this state, or of this type. */
export interface NameQuery {
  staffName?: string;
  status?: string;
  type?: string;
}

/** An approver's word on records that are named under `IdName`: the state to which it moves them. */
export type RecordVerdict<IdName extends string, Given = Id[]> = { [Name in IdName]: Given } & { status: string; approvalRemark: string };

/** Submits records. The page tells the server who approves them. */
export type Submission<IdName extends string = 'ids'> = { [Name in IdName]: Id[] } & { pageId: number };
