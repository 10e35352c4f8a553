import type { Id, PageQuery } from '@/api/endpoint';

/** The class of goods or the product for which a warehouse or location is used. An empty entry means all goods. */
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
  /** The classes of goods for which the warehouse is used. `classIds` are those for which the shelves of an area were built. */
  goodsIdList?: Id[];
  classIds?: Id[];
  /** The locations below this one. The methods have two different names for them. */
  children?: Warehouse[];
  childrenWarehouse?: Warehouse[];
  /** The stock of the requested product. `stockSwapStockUnitResult` is the same in the unit in which it is picked. */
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

/** Searches whole warehouses of one kind, such as those in vehicles. */
export interface WarehousePageQuery extends PageQuery<'current' | 'size' | 'pageIndex' | 'pageSize'> {
  companyId?: Id;
  status: 'ENABLE';
  nature?: 'LOCAL';
  level?: 1;
  offSiteType?: 'VEHICLE_WAREHOUSE';
  warehouseName?: string;
}

/** Asks where one product can be put, for a certain purpose: whole warehouses, or the locations in one. */
export interface WarehouseCondition {
  /** "1" for whole warehouses. Otherwise the id of what contains the warehouse, or "0" if nothing does. */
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
  /** The order from which returned goods come. `inputOutType` is its kind. */
  sourceFromNumber?: string;
  inputOutType?: string;
  bindingStock?: boolean | '';
  nature?: string;
}
