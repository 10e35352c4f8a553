import type { Id } from '@/api/endpoint';
import type { WrittenDate } from '@/core/unit/dates';
export type OvertimeState =
  | 'WAIT_SUBMIT'
  | 'ALREADY_REJECT'
  | 'CONDUCT'
  | 'RATIFY'
  | 'RATIFY_STOP'
  | 'OVERWORKED'
  | 'NOT_OVERWORKED'
  | 'ABATE';

/** A request to work longer, and once that was done the times that were clocked. */
export interface Overtime {
  overTimeId: Id;
  /** Of the request, and once it is in force of the overtime. */
  sqBillNo?: string;
  billNo?: string;
  status?: OvertimeState;
  staDate?: WrittenDate;
  endDate?: WrittenDate;
  staTime?: WrittenDate;
  endTime?: WrittenDate;
  remark?: string;
  onPunchCardTime?: WrittenDate;
  offPunchCardTime?: WrittenDate;
  repairRemark?: string;
  createDate?: WrittenDate;
}

/** What its form holds. */
export interface OvertimeEntry {
  date: string;
  startTime: string;
  endTime: string;
  remark: string;
}

/** `overTimeId` and `status` name the request that is changed. */
export interface OvertimeBody extends OvertimeEntry, Partial<Pick<Overtime, 'overTimeId' | 'status'>> {
  pageId: number;
}
