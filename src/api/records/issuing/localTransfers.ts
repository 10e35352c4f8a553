import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { StaffRecord } from '@/api/records/people/staff';
import type { TransferItem } from './transfers';

/** How far a plan is. What was moved for one is a record of its own, in the state "MOVE". */
export type LocalTransferState = 'PENDING' | 'APPROVED' | 'MOVE' | 'CLOSING_CASE' | 'EXPIRED';

/** Goods that are to move, or what was moved of them. */
export interface LocalTransferItem extends TransferItem {
  warehouseTransferProductId?: Id;
  remainingQuantity?: Amount;
  expiredQuantity?: Amount;
  /** The customer's order for which it moves. */
  sourceRelationOrderSn?: string;
  /** Of moved goods: from where, to where, and by whom. */
  warehouseOutName?: string;
  warehouseInputName?: string;
  batch?: string;
  dispatches?: Mover[];
}

/** A plan, as it is entered. */
export interface LocalTransferEntry {
  warehouseOutId?: Id;
  warehouseOutName?: string;
  warehouseInputId?: Id;
  warehouseInputName?: string;
  items?: LocalTransferItem[];
}

export interface LocalTransfer extends LocalTransferEntry {
  warehouseTransferId?: Id;
  warehouseTransferSn?: string;
  /** Names what was moved at once. */
  warehouseTransferMoveId?: Id;
  status?: LocalTransferState;
  staff?: StaffRecord;
  createDate?: WrittenDate;
}

/** A storage location, or an area or shelf above some, as pickers offer it. */
export interface TransferPlace {
  label?: string;
  value?: Id;
  stock?: number;
  /** Nothing can be put there now. */
  disabled?: boolean;
  children?: TransferPlace[];
}

/** Goods whose locations are asked for, or were found. */
export interface LocalStock extends Pick<LocalTransferItem, 'sourceProductId' | 'stockType'> {
  children?: TransferPlace[];
}

interface Mover {
  type: 'FORKLIFT' | 'LOADER';
  staffId?: Id;
  staffName?: string;
}

/** Goods of one line that go from one location to another. */
export interface MovedItem {
  warehouseTransferProductId?: Id;
  batch?: string | null;
  warehouseOutId?: Id;
  warehouseOutName: string;
  warehouseInputId?: Id;
  warehouseInputName: string;
  transferQuantity: number;
  dispatches: Mover[];
}
