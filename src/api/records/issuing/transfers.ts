import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';

/** A warehouse that sends or gets goods. */
export interface TransferWarehouse {
  warehouseId?: Id;
  warehouseName?: string;
  /** "AUTOMATIC_WAREHOUSE" and "FIXED_ASSETS" have rules of their own. */
  type?: string;
  nature?: string;
}

/** Asks for all warehouses, or for those that take goods from another one. */
export interface TransferWarehouseQuery {
  warehouseName?: string;
  warehouseId?: Id;
  nature?: string;
}

/** The fields that identify a product in stock and on a transfer. */
interface TransferProduct extends ProductNames {
  sourceProductId?: Id;
  sourceCompanyId?: Id;
  productId?: Id;
  productName?: string;
  productImg?: string;
  pic?: string;
  goodsId?: Id;
  gradeId?: Id;
  brandId?: Id;
  modelId?: Id;
  specificationId?: Id;
  colorId?: Id;
  unitId?: Id;
  /** Counted goods are "Quantity_Unit". */
  unitType?: string;
  /** "QUALIFIED" or "DEFECTIVE". */
  stockType?: string;
}

/** A product that one warehouse can give to another. The kind of transfer decides which of the two quantities is the limit. */
export interface TransferGoods extends TransferProduct {
  available?: Amount;
  stock?: Amount;
}

export interface TransferGoodsQuery {
  selectName?: string;
  warehouseIdOut?: Id;
  warehouseIdInput?: Id;
  warehouseType?: 'FIXED_ASSETS';
  stockType?: string;
  sourceProductId?: Id;
}

/** What a warehouse holds of a product in one grade, by diameter and length. */
export interface GradeStock {
  gradeProductId?: Id;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  qualifiedStock?: Amount;
  defectiveStock?: Amount;
}

export interface GradeStockQuery {
  warehouseOutTopId?: Id;
  productId?: Id;
  moveType?: 'OFF_SITE';
}

/** Asks for the stock of several products. The keys of the answer are "grade_product", or only the product's id. */
export interface ProductStockQuery {
  warehouseOutTopId?: Id;
  moveType: 'OFF_SITE' | 'LOCAL';
  stockType?: string;
  sourceProductIds: (Id | undefined)[];
}

/** A line of a transfer. */
export interface TransferItem extends TransferProduct {
  gradeProductId?: Id;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  planQuantity?: Amount;
  /** The quantity that was moved so far. */
  transferQuantity?: Amount;
}
