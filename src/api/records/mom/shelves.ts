import type { Typed } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
/** Goods of a line that wait for a place on a shelf beside the line, or are on one. */
export interface ShelfItem {
  id?: string;
  productName?: string;
  manufactureSn?: string;
  prodLineName?: string;
  procedureName?: string;
  unitName?: string;
  unitType?: string;
  waitPutawayQuantity?: Amount;
  /** Only for products: the quantity on the shelf. `quantity` is the whole quantity. */
  putawayQuantity?: Amount;
  quantity?: Amount;
  /** The place of half-finished goods. */
  workshopShelvesItemId?: string;
  shelvesName?: string;
  warehouseLocation?: string;
}

export interface ShelfSearch {
  departmentId?: string[];
  prodLineIdList?: string[];
}

/** The place on a shelf that belongs to a scanned code. */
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

/** Where half-finished goods go next. Unknown fields are empty. */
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
  /** What the procedure works on, and for which orders. */
  productName?: string;
  manufactureSn?: string;
  orderSn?: string;
}
