import type { Typed } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
/** Goods of a line that wait for a place on a shelf beside it, or lie there. */
export interface ShelfItem {
  id?: string;
  productName?: string;
  manufactureSn?: string;
  prodLineName?: string;
  procedureName?: string;
  unitName?: string;
  unitType?: string;
  waitPutawayQuantity?: Amount;
  /** Of products: on the shelf, and altogether. */
  putawayQuantity?: Amount;
  quantity?: Amount;
  /** Where half-finished goods lie. */
  workshopShelvesItemId?: string;
  shelvesName?: string;
  warehouseLocation?: string;
}

export interface ShelfSearch {
  departmentId?: string[];
  prodLineIdList?: string[];
}

/** What the code on a place of a shelf says. */
export interface ShelfPlace {
  sourceId?: string;
  shelvesName?: string;
  layerNumber?: string | number;
  warehouseLocation?: string | number;
}

interface PutAway {
  id?: string;
  shelvesName?: string;
  warehouseLocation: string;
  quantity: Typed;
}

export interface ProductPutAway extends PutAway {
  shelvesId?: string;
}

export interface WorkPutAway extends PutAway {
  workShopShelvesItemId?: string;
}

export interface ProductTransfer {
  id?: string;
  quantity: Typed;
}

/** Where half-finished goods go on. What isn't known is empty. */
export interface WorkTransfer extends ProductTransfer {
  workshopShelvesItemId: string;
  shelvesName: string;
  warehouseLocation: string;
  nextProdLineId: string;
  nextProdLineName: string;
  nextProcedureAttrId: string;
  nextProcedureName: string;
  nextProcedureNo: string;
  nextProcedureType: string;
  nextProdLineNodeId: string;
}

export interface NextProcedure {
  id?: string;
  procedureName?: string;
  procedureNo?: string;
  procedureEnum?: string;
  prodLineNodeId?: string;
  /** What it works on, and for which orders. */
  productName?: string;
  manufactureSn?: string;
  orderSn?: string;
}
