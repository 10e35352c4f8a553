import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';
import type { MadeBill } from './bill';

export type PartsRequisitionState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'EXPIRED';

/** The repair or upkeep of a device, for which parts are needed. */
export interface MaintenanceOrder {
  comeNo?: string;
  equipmentName?: string;
  equipmentNo?: string;
  lineName?: string;
  departmentId?: Id;
  departmentName?: string;
}

export interface SparePart {
  productId?: Id;
  productName?: string;
  unitId?: Id;
  unitName?: string;
  unitType?: string;
}

export interface RequestedPart extends SparePart {
  planQuantity?: Amount;
}

export interface PartsRequisitionEntry extends MaintenanceOrder {
  partsManagerReceiveProductEntities?: RequestedPart[];
}

export interface PartsRequisition extends PartsRequisitionEntry, MadeBill {
  id?: Id;
  /** The number in approvals. After the approval, `receiveNo` is the number for the warehouse. */
  billNo?: string;
  receiveNo?: string;
  status?: PartsRequisitionState;
  /** Requisitions of manufacturing execution (MOM_TYPE) can only be changed and sent back there. */
  receiveType?: 'VODIDI_TYPE' | 'MOM_TYPE';
  deleteSign?: boolean;
}
