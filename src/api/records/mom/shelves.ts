/** Goods of a line that wait for a place on a shelf beside it, or lie there. */
export interface ShelfItem {
  id?: string;
  productName?: string | null;
  manufactureSn?: string | null;
  prodLineName?: string | null;
  procedureName?: string | null;
  unitName?: string | null;
  unitType?: string | null;
  waitPutawayQuantity?: number | string | null;
  /** Of products: on the shelf, and altogether. */
  putawayQuantity?: number | string | null;
  quantity?: number | string | null;
  /** Where half-finished goods lie. */
  workshopShelvesItemId?: string | null;
  shelvesName?: string | null;
  warehouseLocation?: string | null;
}

export interface ShelfSearch {
  departmentId?: string[];
  prodLineIdList?: string[];
}

/** What the code on a place of a shelf says. */
export interface ShelfPlace {
  sourceId?: string;
  shelvesName?: string | null;
  layerNumber?: string | number | null;
  warehouseLocation?: string | number | null;
}

interface PutAway {
  id?: string;
  shelvesName?: string | null;
  warehouseLocation: string;
  quantity: number | string;
}

export interface ProductPutAway extends PutAway {
  shelvesId?: string;
}

export interface WorkPutAway extends PutAway {
  workShopShelvesItemId?: string;
}

export interface ProductTransfer {
  id?: string;
  quantity: string;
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
  procedureName?: string | null;
  procedureNo?: string | null;
  procedureEnum?: string | null;
  prodLineNodeId?: string | null;
  /** What it works on, and for which orders. */
  productName?: string | null;
  manufactureSn?: string | null;
  orderSn?: string | null;
}
