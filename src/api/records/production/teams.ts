import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { WarehouseStaff } from '@/api/records/receiving/dispatch';
import type { WorkProduct } from './rework';

export type RollCallState = 'Roll_CALL' | 'Already_Roll_CALL';

/** A team on one of its shifts, and which members are present. */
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

/** A production line that receives materials. */
export interface ReceivingLine {
  prodLineId?: Id;
  prodLineName?: string;
  /** The id of the class of goods that the line makes. */
  classifyId?: Id;
}

/** A production line in a list of choices. */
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

/** The auxiliary materials for a team and its lines. */
export interface TeamReceipt extends TeamReceiptBody {
  processIngredientsReceiveId?: Id;
  billNo?: string;
  status?: TeamReceiptState;
  createUser?: string;
  createDate?: WrittenDate;
}
