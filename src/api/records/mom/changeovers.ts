import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
/** An order behind a product to which a station can change over. */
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

/** A station with what it makes now, and what it could make. */
export interface SwitchStation {
  deviceName?: string;
  /** "MAIN" of a main line, anything else of a branch. */
  lineBranchType?: string;
  prodLineName?: string;
  groupName?: string;
  productName?: string;
  planQuantity?: Amount;
  productionQuantity?: Amount;
  unitName?: string;
  prodSwitchOrderDto?: { switchProducts?: SwitchProduct[] };
}

/** A station has changed over. `switchAfter…` is the later product, the plain names are the earlier one's. */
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
