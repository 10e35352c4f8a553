import type { Id, Typed } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { RequestState } from './leave';
import type { StaffRecord } from './staff';

interface Priced {
  /** The number of the request. `billNo` is the number that is valid after the approval. */
  sqBillNo?: string;
  billNo?: string;
  status?: RequestState;
  createDate?: WrittenDate;
}

export type OvertimeType = 'WEEKEND' | 'HOLIDAY' | 'WORKING';

export interface PaidStaff extends Pick<StaffRecord, 'departmentId' | 'departmentName' | 'staffId' | 'staffName' | 'staffNo'> {}

/** The pay of some employees for one hour of overtime of one type. */
export interface OvertimeStandard extends Priced {
  standardId: Id;
  type?: OvertimeType;
  /** In yuan. */
  money?: Amount;
  staffList?: PaidStaff[];
}

export interface OvertimeStandardBody extends Partial<Pick<OvertimeStandard, 'standardId'>> {
  type: OvertimeType;
  money: Typed;
  staffList: PaidStaff[];
}

/** Overtime only counts in multiples of so many minutes. */
export interface OvertimeRule extends Priced {
  ruleId: Id;
  minute?: Amount;
}

export interface PricedQuery {
  status?: RequestState;
  sqBillNo?: string;
  standardId?: Id;
  ruleId?: Id;
}
