import type { Id } from '../../endpoint';
import type { MadeBill } from './bill';

export type DrawingSyncState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'Approved' | 'EXPIRED';

/** The drawings for a supplier who makes something for the company. */
export interface DrawingSyncEntry {
  supplierId?: Id;
  supplierName?: string;
  /** 二维, 三维, 简图 */
  sheetTypes?: string[];
}

export interface DrawingSync extends DrawingSyncEntry, MadeBill {
  drawingSyncId?: Id;
  applyNo?: string;
  approvalNo?: string;
  staffName?: string;
  status?: DrawingSyncState;
}

/** A supplier who makes something for the company. */
export interface OutsideSupplier {
  companyId?: Id;
  companyName?: string;
}
