import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { StaffRecord } from '@/api/records/people/staff';
import type { TransferItem } from './transfers';

/** The state of a plan. What was moved for it is a separate record, in the state "MOVE". */
export type LocalTransferState = 'PENDING' | 'APPROVED' | 'MOVE' | 'CLOSING_CASE' | 'EXPIRED';

/** Goods that will be moved, or that were moved. */
export interface LocalTransferItem extends TransferItem {
  warehouseTransferProductId?: Id;
  remainingQuantity?: Amount;
  expiredQuantity?: Amount;
  /** The customer's order for which the goods are moved. */
  sourceRelationOrderSn?: string;
  /** Only for moved goods: the old and the new location, and who has moved them. */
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
  /** Identifies goods that were moved together. */
  warehouseTransferMoveId?: Id;
  status?: LocalTransferState;
  staff?: StaffRecord;
  createDate?: WrittenDate;
}

/** A storage location in a list of choices, or an area or shelf that contains locations. */
export interface TransferPlace {
  label?: string;
  value?: Id;
  stock?: number;
  /** If true, nothing can be put there now. */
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
