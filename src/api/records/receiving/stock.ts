import type { Id, Typed } from '../../endpoint';

/** The stock of a warehouse or a location, by product and by grade, and who manages it. */
export type StockPlace = {
  warehouseId?: string;
  warehouseName?: string;
  clerkId?: string;
  clerkName?: string;
  /** Which of the requested products are there. Empty if the warehouse doesn't say. */
  sourceProductIdList?: Id[];
  stock?: number;
  stockMap?: Record<string, number>;
  gradeViewBOMap?: Record<string, { stock?: number }>;
  /** If true, the stock is being counted, and nothing may leave it. */
  isLock?: boolean;
};

export type StockWarehouse = StockPlace & { children?: StockWarehouse[]; childrenWarehouse?: StockWarehouse[] };

/** Goods whose stock is asked for. */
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
  /** The planned product that this one replaces. `indefiniteId` is the pack of this product. */
  basicProductId?: Id;
  indefiniteId?: Id | number;
}

/** Asks for whole warehouses that hold the goods, or for the locations in one warehouse. */
export interface StockPlaceQuery {
  isTop: boolean;
  isRelation: boolean;
  planType?: string;
  sourceType?: string;
  stockByRelationList: StockRelation[];
}

/** Asks for the batches of goods at a location. */
export interface BatchQuery {
  /** Only this batch. An empty text asks for the stock without a batch. */
  batch?: string;
  /** Only the stock that is reserved for this order. */
  orderSn?: string;
  stockType?: string;
  updateType?: string;
  sourceProductId?: Id;
  /** 0 if there is no grade. */
  gradeProductId?: Id | number;
  warehouseId?: Id;
}

/** Asks for batches. `moduleEnum` is the purpose. */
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

/** Asks for the locations of a warehouse to which an issued item can go back. */
export interface ReturnPlaceQuery {
  warehouseId?: Id;
  storageOutItemId?: Id;
  sourceProductId?: Id;
  planType?: string;
}

/** Asks for the warehouses that take goods back. */
export interface ReturnWarehouseQuery {
  hasChildren: boolean;
  status: string;
  useNoneProduct: boolean;
  planType?: string;
  initialize: boolean;
  useNone: Typed;
  storageOutPlanId?: Id;
  /** Set if tooling is moved, not goods. */
  stockSourceType?: 'MOM_WORK';
  /** The warehouse whose locations are asked for. */
  warehouseId?: Id;
  /** The server spells the name like this. */
  wareHouseGoodsIdBoLsit: { goodsId?: Id; sourceProductId?: Id; productTypeStr?: string; productType?: 'FIEXD'; warehouseId?: Id }[];
}
