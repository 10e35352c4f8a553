import type { Id } from '../../endpoint';

/** An employee of the warehouses. */
export interface WarehouseStaff {
  staffId?: Id;
  staffName?: string;
  staffNo?: string;
}

export type DispatchType = 'FORKLIFT' | 'LOADER' | 'STORAGE' | 'QUALITY_CONTROL';

/** An employee who was sent to work on a warehouse plan. */
export interface DispatchRecord extends WarehouseStaff {
  dispatchType?: DispatchType;
  /** `dispatchType` in requests about returned goods. In answers, it is `staffType`: "SCRAPER" is a driver. */
  type?: string;
  staffType?: string;
}

export interface DispatchQuery {
  storageInputPlanId?: Id;
  workloadSourceOrderType: 'INBOUND' | 'OUTBOUND';
}

/** An employee who moves the goods of a stock-in. */
export interface Worker {
  staffId?: Id;
  staffName?: string;
  dispatchType: 'FORKLIFT' | 'LOADER';
  type?: string;
}

/** The staff who will work on a plan. */
export interface Dispatch {
  storageInputPlanId?: Id;
  storageOutPlanId?: Id;
  items: (Worker & { storageDispatchId?: string; dispatchId?: string })[];
}
