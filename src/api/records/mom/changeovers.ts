/** An order behind a product to which a station can change over. */
export interface WaitingOrder {
  manufactureSn?: string | null;
  orderSn?: string | null;
  orderNum?: number | string | null;
}

export interface SwitchProduct {
  id?: string;
  initDate?: string | null;
  productName?: string | null;
  unitName?: string | null;
  orders?: WaitingOrder[] | null;
}

/** A station with what it makes now, and what it could make. */
export interface SwitchStation {
  deviceName?: string | null;
  /** "MAIN" of a main line, anything else of a branch. */
  lineBranchType?: string | null;
  prodLineName?: string | null;
  groupName?: string | null;
  productName?: string | null;
  planQuantity?: number | string | null;
  productionQuantity?: number | string | null;
  unitName?: string | null;
  prodSwitchOrderDto?: { switchProducts?: SwitchProduct[] | null } | null;
}

/** A station has changed over. `switchAfter…` is the later product, the plain names are the earlier one's. */
export interface Changeover {
  id?: string;
  switchTime?: string | null;
  /** Seconds. */
  switchCostTime?: number | string | null;
  switchAfterProductName?: string | null;
  switchAfterPlanQuantity?: number | string | null;
  switchAfterProductionQuantity?: number | string | null;
  switchAfterUnitName?: string | null;
  productName?: string | null;
  planQuantity?: number | string | null;
  productionQuantity?: number | string | null;
  unitName?: string | null;
  deviceName?: string | null;
  procedureName?: string | null;
  prodLineName?: string | null;
  groupName?: string | null;
}
