import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** The state of an employee's request. */
export type RequestState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'CONDUCT' | 'RATIFY' | 'ABATE';

/** An approver's decision: the requests, and their new state. */
export interface RequestVerdict {
  ids: Id[];
  status: RequestState;
  approvalRemark: string;
}

export interface LeaveEntry {
  /** The reason, such as illness or a wedding: see `leaveTypes`. */
  type: string;
  startDate: string;
  endDate: string;
  vacationCaption: string;
}

/** An employee's request for leave. */
export interface Leave extends Partial<LeaveEntry> {
  vacationId: Id;
  billNo?: string;
  status?: RequestState;
  createDate?: WrittenDate;
}

export interface LeaveQuery {
  status?: RequestState;
  staffId?: string;
  vacationId?: Id;
  billNo?: string;
}

/** An employee who takes days off for overtime. */
interface RestingStaff {
  staffId?: Id;
  staffName?: string;
  staffNo?: string;
  departmentId?: Id;
  departmentName?: string;
}

export interface RestEntry extends RestingStaff {
  /** How many days the employee could take at the time of the request. */
  availableDays: number;
  empLeaveDateList: { employeeLeaveDate: string }[];
}

/** An employee's request for days off in return for overtime. */
export interface Rest extends Partial<Omit<RestEntry, 'empLeaveDateList'>> {
  employeeLeaveId: Id;
  billNo?: string;
  status?: RequestState;
  empLeaveDateList?: { employeeLeaveDate?: string }[];
  createDate?: WrittenDate;
}

/** Identifies a request by its id, its author and its date. */
export interface RestKey extends Pick<Rest, 'employeeLeaveId' | 'staffId'> {
  date: string;
}

export interface RestQuery {
  status?: RequestState;
  staffId?: Id;
  employeeLeaveId?: Id;
  billNo?: string;
}
