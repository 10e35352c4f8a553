import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { WarehouseStaff } from '@/api/records/receiving/dispatch';
import type { WorkProduct } from './rework';

export type RollCallState = 'Roll_CALL' | 'Already_Roll_CALL';

/** A team on one of its shifts, and who of it has come. */
export interface RollCall {
  rollCallId?: Id;
  rollCallState?: RollCallState;
  departmentName?: string;
  groupId?: Id;
  groupName?: string;
  /** "YYYY-MM-DD" */
  workDate?: WrittenDate;
  schedulingName?: string;
  startTime?: WrittenDate;
  endTime?: WrittenDate;
  staffList?: WarehouseStaff[];
  presentList?: WarehouseStaff[];
  rollCallTime?: WrittenDate;
}

/** A production line as it receives materials. */
export interface ReceivingLine {
  prodLineId?: Id;
  prodLineName?: string;
  /** What it makes. */
  classifyId?: Id;
}

/** The same as it is chosen. */
export interface OfferedLine {
  productionLineId?: Id;
  productionLineName?: string;
  productionClassifyId?: Id;
}

/** An auxiliary material, and how much of it a shift uses. */
export type ReceivedMaterial = WorkProduct & { quantity?: Amount };

export type TeamReceiptState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_APPROVE' | 'APPROVED' | 'EXPIRED';

export interface TeamReceiptBody {
  departmentId?: Id;
  departmentName?: string;
  groupId?: Id;
  groupName?: string;
  lineDTOList?: ReceivingLine[];
  productDTOList?: ReceivedMaterial[];
}

/** What a team and its lines get of auxiliary materials. */
export interface TeamReceipt extends TeamReceiptBody {
  processIngredientsReceiveId?: Id;
  billNo?: string;
  status?: TeamReceiptState;
  createUser?: string;
  createDate?: WrittenDate;
}
