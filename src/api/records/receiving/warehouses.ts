import type { Id, PageQuery } from '@/api/endpoint';

/** What a warehouse or a location is kept for: a class of goods, or a product. One that names nothing takes everything. */
export interface WarehouseSet {
  storageCategoryId?: Id;
}

/** A warehouse, or a location in it. */
export interface Warehouse {
  warehouseId?: string;
  warehouseName?: string;
  parentId?: string;
  type?: string;
  clerkId?: string;
  clerkName?: string;
  warehouseSets?: WarehouseSet[];
  /** The classes of goods for which the warehouse is kept, and those for which an area's shelves were built. */
  goodsIdList?: Id[];
  classIds?: Id[];
  /** Methods differ in what they call the locations below. */
  children?: Warehouse[];
  childrenWarehouse?: Warehouse[];
  /** What lies there of the product that was asked for; also in the unit in which it is picked. */
  stock?: number;
  stockSwapStockUnitResult?: number;
}

export interface WarehouseQuery {
  warehouseName: string;
  warehouseId?: Id;
  hasChildren: boolean;
  initialize: boolean;
  status: 'ENABLE';
}

/** Whole warehouses of one nature, such as those in vehicles. */
export interface WarehousePageQuery extends PageQuery<'current' | 'size' | 'pageIndex' | 'pageSize'> {
  companyId?: Id;
  status: 'ENABLE';
  nature?: 'LOCAL';
  level?: 1;
  offSiteType?: 'VEHICLE_WAREHOUSE';
  warehouseName?: string;
}

/** Asks where one product can go on some occasion: for whole warehouses, or for the locations in one. */
export interface WarehouseCondition {
  /** "1" for whole warehouses; otherwise what the warehouse stands in, "0" for nothing. */
  parentWarehouse: string | 0;
  hasChildren: boolean;
  searcherWarehouseParent: string;
  searcherWarehouseChildren?: string;
  searcherWarehouseGuDingZiChan?: string;
  initialize?: boolean;
  warehouseId?: Id;
  productId?: Id;
  sourceProductId?: Id;
  goodsId?: Id;
  subjectId?: Id | number;
  sourceCompanyId?: Id;
  sourceRelationOrderType?: string;
  /** The order from which returned goods come, and its kind. */
  sourceFromNumber?: string;
  inputOutType?: string;
  bindingStock?: boolean | '';
  nature?: string;
}
