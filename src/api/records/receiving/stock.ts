import type { Id, Typed } from '../../endpoint';

/** What a warehouse, or a location in it, holds by product and by grade, and who keeps it. */
export type StockPlace = {
  warehouseId?: string;
  warehouseName?: string;
  clerkId?: string;
  clerkName?: string;
  /** Which of the asked products are there; empty when the warehouse does not say. */
  sourceProductIdList?: Id[];
  stock?: number;
  stockMap?: Record<string, number>;
  gradeViewBOMap?: Record<string, { stock?: number }>;
  /** Being counted: nothing may leave it. */
  isLock?: boolean;
};

export type StockWarehouse = StockPlace & { children?: StockWarehouse[]; childrenWarehouse?: StockWarehouse[] };

/** Goods as the stock is asked for them. */
export interface StockRelation {
  productId: Id;
  sourceProductId: Id;
  sourceCompanyId: Id;
  relationOrderId?: Id;
  relationOrderType?: string;
  relationOrderSn: string;
  sourceRelationOrderSn: string;
  sourceType: string;
  stockType: string;
  productCode: string | null;
  /** The warehouse whose locations are asked for. */
  warehouseTopId?: Id;
  /** The planned product, in whose place this one may leave, and which of its packs that is. */
  basicProductId?: Id;
  indefiniteId?: Id | number;
}

/** Whole warehouses that hold the goods, or the locations in one. */
export interface StockPlaceQuery {
  isTop: boolean;
  isRelation: boolean;
  planType?: string;
  sourceType?: string;
  stockByRelationList: StockRelation[];
}

/** Of which goods the batches at a location are asked for, and which stock counts. */
export interface BatchQuery {
  /** Only this one; empty for the stock without a batch. */
  batch?: string;
  /** Only what is kept for this order. */
  orderSn?: string;
  stockType?: string;
  updateType?: string;
  sourceProductId?: Id;
  /** 0 for none. */
  gradeProductId?: Id | number;
  warehouseId?: Id;
}

/** On what occasion batches are looked up. */
export interface BatchStockQuery {
  moduleEnum?: string;
  batchStockParam?: BatchQuery[];
}

export interface HeldBatch {
  batch?: string;
  stock?: number;
  sourceProductId?: Id;
  gradeProductId?: Id;
  warehouseId?: Id;
}

/** To which locations of a warehouse an issued item can go back. */
export interface ReturnPlaceQuery {
  warehouseId?: Id;
  storageOutItemId?: Id;
  sourceProductId?: Id;
  planType?: string;
}

/** Which warehouses take these goods back. */
export interface ReturnWarehouseQuery {
  hasChildren: boolean;
  status: string;
  useNoneProduct: boolean;
  planType?: string;
  initialize: boolean;
  useNone: Typed;
  storageOutPlanId?: Id;
  /** What moves: tooling, where it is not goods. */
  stockSourceType?: 'MOM_WORK';
  /** The warehouse whose locations are asked for. */
  warehouseId?: Id;
  /** Spelt so by the server. */
  wareHouseGoodsIdBoLsit: { goodsId?: Id; sourceProductId?: Id; productTypeStr?: string; productType?: 'FIEXD'; warehouseId?: Id }[];
}
