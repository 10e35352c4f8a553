import type { DeliveryTarget, Urgency } from './plans';

export type RequestState = 'WAIT_AUDIT' | 'ALREADY_RATIFY' | 'ALREADY_FAIL';

export interface RequestedMaterial {
  materialId?: string;
  materialName?: string | null;
  replenishQuantity?: number | string | null;
  /** Isn't sent. */
  unitName?: string | null;
}

/** Material that is wanted beyond a plan. */
export interface RequestBody {
  manufactureSn?: string | null;
  productionLineId?: string;
  productionLineName?: string | null;
  /** Of requests for processes. */
  processId?: string;
  processName?: string | null;
  type: DeliveryTarget;
  urgent?: Urgency | null;
  /** Minutes, as a text. */
  requiredArrivalTimeQuantity?: string | null;
  replenishMaterialItems?: RequestedMaterial[] | null;
}

export interface ReplenishRequest extends RequestBody {
  replenishMaterialId?: string;
  status?: RequestState;
  createUserName?: string | null;
  createDate?: string | null;
  approvalRemark?: string | null;
}

/** What a request is made of. */
export interface RequestPlace {
  productionLineId?: string;
  productionLineName?: string | null;
  processId?: string;
  processName?: string | null;
  manufactureSn?: string | null;
}

export interface Material {
  materialId?: string;
  materialName?: string | null;
  unitName?: string | null;
  unitType?: string | null;
}
