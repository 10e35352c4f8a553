import type { Id } from '../../endpoint';
import type { MadeBill } from './bill';

type Text = string | null;

export type PartsRequisitionState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'EXPIRED';

/** The repair or upkeep of a device, for which parts are needed. */
export interface MaintenanceOrder {
  comeNo?: string;
  equipmentName?: Text;
  equipmentNo?: Text;
  lineName?: Text;
  departmentId?: Id | null;
  departmentName?: Text;
}

export interface SparePart {
  productId?: Id;
  productName?: Text;
  unitId?: Id;
  unitName?: Text;
  unitType?: Text;
}

export interface RequestedPart extends SparePart {
  planQuantity?: Id | null;
}

export interface PartsRequisitionEntry extends MaintenanceOrder {
  partsManagerReceiveProductEntities?: RequestedPart[] | null;
}

export interface PartsRequisition extends PartsRequisitionEntry, MadeBill {
  id?: Id;
  /** By which approvals know it; once it was approved, it has a number for the warehouse, too. */
  billNo?: string;
  receiveNo?: Text;
  status?: PartsRequisitionState;
  /** Those of manufacturing execution are changed and sent back there. */
  receiveType?: 'VODIDI_TYPE' | 'MOM_TYPE';
  deleteSign?: boolean | null;
}
