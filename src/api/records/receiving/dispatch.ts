import type { Id } from '../../endpoint';

/** Somebody who works in the warehouses. */
export interface WarehouseStaff {
  staffId?: Id;
  staffName?: string;
  staffNo?: string;
}

export type DispatchType = 'FORKLIFT' | 'LOADER' | 'STORAGE' | 'QUALITY_CONTROL';

/** Somebody who was sent to work on a warehouse plan. */
export interface DispatchRecord extends WarehouseStaff {
  dispatchType?: DispatchType;
  /** The same, as the server takes it where goods are returned, and as it says it there: "SCRAPER" is a driver. */
  type?: string;
  staffType?: string;
}

export interface DispatchQuery {
  storageInputPlanId?: Id;
  workloadSourceOrderType: 'INBOUND' | 'OUTBOUND';
}

/** Who moves the goods of a stock-in. */
export interface Worker {
  staffId?: Id;
  staffName?: string;
  dispatchType: 'FORKLIFT' | 'LOADER';
  type?: string;
}

/** Who is to work on a plan. */
export interface Dispatch {
  storageInputPlanId?: Id;
  storageOutPlanId?: Id;
  items: (Worker & { storageDispatchId?: string; dispatchId?: string })[];
}
