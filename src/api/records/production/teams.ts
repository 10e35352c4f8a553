import type { Id } from '../../endpoint';
import type { WarehouseStaff } from '@/api/records/receiving/dispatch';
import type { WorkProduct } from './rework';

type Text = string | null;

export type RollCallState = 'Roll_CALL' | 'Already_Roll_CALL';

/** A team on one of its shifts, and who of it has come. */
export interface RollCall {
  rollCallId?: Id;
  rollCallState?: RollCallState;
  departmentName?: Text;
  groupId?: Id;
  groupName?: Text;
  /** "YYYY-MM-DD" */
  workDate?: Text;
  schedulingName?: Text;
  startTime?: Text;
  endTime?: Text;
  staffList?: WarehouseStaff[] | null;
  presentList?: WarehouseStaff[] | null;
  rollCallTime?: Text;
}

/** A production line as it receives materials. */
export interface ReceivingLine {
  prodLineId?: Id;
  prodLineName?: Text;
  /** What it makes. */
  classifyId?: Id | null;
}

/** The same as it is chosen. */
export interface OfferedLine {
  productionLineId?: Id;
  productionLineName?: Text;
  productionClassifyId?: Id | null;
}

/** An auxiliary material, and how much of it a shift uses. */
export type ReceivedMaterial = WorkProduct & { quantity?: string | number | null };

export type TeamReceiptState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_APPROVE' | 'APPROVED' | 'EXPIRED';

export interface TeamReceiptBody {
  departmentId?: Id;
  departmentName?: Text;
  groupId?: Id;
  groupName?: Text;
  lineDTOList?: ReceivingLine[] | null;
  productDTOList?: ReceivedMaterial[] | null;
}

/** What a team and its lines get of auxiliary materials. */
export interface TeamReceipt extends TeamReceiptBody {
  processIngredientsReceiveId?: Id;
  billNo?: Text;
  status?: TeamReceiptState;
  createUser?: Text;
  createDate?: string | null;
}
