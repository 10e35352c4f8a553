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

/** A request for overtime. After the work, it also has the clocked times. */
export interface Overtime {
  overTimeId: Id;
  /** The number of the request. `billNo` is the number of the overtime once it is approved. */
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

/** The entries of the form for overtime. */
export interface OvertimeEntry {
  date: string;
  startTime: string;
  endTime: string;
  remark: string;
}

/** `overTimeId` and `status` identify the request that is changed. */
export interface OvertimeBody extends OvertimeEntry, Partial<Pick<Overtime, 'overTimeId' | 'status'>> {
  pageId: number;
}
