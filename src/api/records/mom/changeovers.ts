import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
/** An order for a product to which a station can change. */
export interface WaitingOrder {
  manufactureSn?: string;
  orderSn?: string;
  orderNum?: Amount;
}

export interface SwitchProduct {
  id?: string;
  initDate?: WrittenDate;
  productName?: string;
  unitName?: string;
  orders?: WaitingOrder[];
}

/** A station with the product that it makes now, and the products that it could make. */
export interface SwitchStation {
  deviceName?: string;
  /** "MAIN" for a main line, any other value for a branch. */
  lineBranchType?: string;
  prodLineName?: string;
  groupName?: string;
  productName?: string;
  planQuantity?: Amount;
  productionQuantity?: Amount;
  unitName?: string;
  prodSwitchOrderDto?: { switchProducts?: SwitchProduct[] };
}

/** A change of the product at a station. `switchAfter…` fields are about the new product, fields with plain names about the old one. */
export interface Changeover {
  id?: string;
  switchTime?: string;
  /** Seconds. */
  switchCostTime?: Amount;
  switchAfterProductName?: string;
  switchAfterPlanQuantity?: Amount;
  switchAfterProductionQuantity?: Amount;
  switchAfterUnitName?: string;
  productName?: string;
  planQuantity?: Amount;
  productionQuantity?: Amount;
  unitName?: string;
  deviceName?: string;
  procedureName?: string;
  prodLineName?: string;
  groupName?: string;
}
