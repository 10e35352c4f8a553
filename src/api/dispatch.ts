type Id = string | number;

/** Somebody who works in the warehouses. */
export interface WarehouseStaff {
  staffId?: Id;
  staffName?: string | null;
  staffNo?: string | null;
}

export type DispatchType = 'FORKLIFT' | 'LOADER' | 'STORAGE' | 'QUALITY_CONTROL';

/** Somebody who was sent to work on a warehouse plan. */
export interface DispatchRecord extends WarehouseStaff {
  dispatchType?: DispatchType;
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
}

/** Who is to work on a plan. */
export interface Dispatch {
  storageInputPlanId?: Id;
  storageOutPlanId?: Id;
  items: (Worker & { storageDispatchId?: string; dispatchId?: string })[];
}
