import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

/** How far a request of one of the staff is. */
export type RequestState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'CONDUCT' | 'RATIFY' | 'ABATE';

/** What is asked for with a state to come, of one request or of several. */
export interface RequestVerdict {
  ids: Id[];
  status: RequestState;
  approvalRemark: string;
}

export interface LeaveEntry {
  /** Illness, a wedding: see `leaveTypes`. */
  type: string;
  startDate: string;
  endDate: string;
  vacationCaption: string;
}

/** Somebody asks to stay away from work. */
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

/** Who takes overtime back as days off. */
interface RestingStaff {
  staffId?: Id;
  staffName?: string;
  staffNo?: string;
  departmentId?: Id;
  departmentName?: string;
}

export interface RestEntry extends RestingStaff {
  /** How many days they could take when they asked. */
  availableDays: number;
  empLeaveDateList: { employeeLeaveDate: string }[];
}

/** Somebody asks for days off in return for overtime. */
export interface Rest extends Partial<Omit<RestEntry, 'empLeaveDateList'>> {
  employeeLeaveId: Id;
  billNo?: string;
  status?: RequestState;
  empLeaveDateList?: { employeeLeaveDate?: string }[];
  createDate?: WrittenDate;
}

/** A request is named together with whose it is, and when it was made. */
export interface RestKey extends Pick<Rest, 'employeeLeaveId' | 'staffId'> {
  date: string;
}

export interface RestQuery {
  status?: RequestState;
  staffId?: Id;
  employeeLeaveId?: Id;
  billNo?: string;
}
