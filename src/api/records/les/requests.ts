import type { Typed } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { DeliveryTarget, Urgency } from './plans';

export type RequestState = 'WAIT_AUDIT' | 'ALREADY_RATIFY' | 'ALREADY_FAIL';

export interface RequestedMaterial {
  materialId?: string;
  materialName?: string;
  replenishQuantity?: Amount;
  /** Not sent to the server. */
  unitName?: string;
}

/** A request for material beyond a plan. */
export interface RequestBody {
  manufactureSn?: string;
  productionLineId?: string;
  productionLineName?: string;
  /** Only for requests of processes. */
  processId?: string;
  processName?: string;
  type: DeliveryTarget;
  urgent?: Urgency;
  /** Minutes, as a text. */
  requiredArrivalTimeQuantity?: Typed;
  replenishMaterialItems?: RequestedMaterial[];
}

export interface ReplenishRequest extends RequestBody {
  replenishMaterialId?: string;
  status?: RequestState;
  createUserName?: string;
  createDate?: WrittenDate;
  approvalRemark?: string;
}

/** The line, the process and the manufacture order of a request. */
export interface RequestPlace {
  productionLineId?: string;
  productionLineName?: string;
  processId?: string;
  processName?: string;
  manufactureSn?: string;
}

export interface Material {
  materialId?: string;
  materialName?: string;
  unitName?: string;
  unitType?: string;
}
