import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';

/** A material that was used up for finished goods, or its substitute. With `convertRatio`, it is picked in its second unit. */
export interface UsedMaterial extends ProductNames {
  productId?: Id;
  sourceProductId?: Id;
  productName?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  /** The quantity to pick. */
  planCount?: Amount;
  convertRatio?: Amount;
  convertPlanNum?: Amount;
  convertUnitName?: string;
  swapScale?: Amount;
  createDate?: WrittenDate;
  inboundTime?: WrittenDate;
  /** The finished goods, and the plan's line with which they come. */
  finProductId?: Id;
  storageInputPlanItemId?: Id;
  sourceRelationOrderSn?: string;
  productCode?: string;
  productClassifyName?: string;
  convertUnitId?: Id;
  convertUnitType?: string;
}

/** A material that was used up for scanned goods: how much of it was taken from where, and how much was not taken. */
export interface PickedForGoods {
  storageInputPlanItemId: Id;
  productClassifyName: string;
  sourceRelationOrderSn: string;
  productId?: Id;
  productCode: string;
  productName?: string;
  planCount: number;
  finProductId?: Id;
  /** The planned material, if a substitute was taken. */
  baseProductId?: Id;
  convertRatio: Typed;
  convertUnitId: Id;
  convertUnitName: string;
  convertUnitType?: string;
  items: object[];
  ullage: number;
}

/** Asks which automatic warehouses have a material. */
export interface MaterialStockQuery {
  warehouseAutomaticChildrenQueryDTOList: { sourceProductId?: Id; convertRatio?: Amount; swapScale?: Amount }[];
  warehouseTopId?: Id;
}

/** Material that is taken from a place. */
export interface PickedMaterial {
  basicProductId?: Id;
  sourceProductId?: Id;
  warehouseTopId?: Id;
  warehouseId?: Id;
  outCount: number;
}

/** Asks whether the stock is enough for one more picking, besides the others. */
export interface StockCheck {
  warehouseTopIds: (Id | undefined)[];
  stockOutType: 'PRODUCTION_AUTOMATIC_OUTBOUND' | 'PRODUCTION_OUTBOUND' | 'USE_OUTBOUND' | 'PROJECT_INSTALLATION_OUTBOUND';
  execWayEnum: 'APP';
  warehouseStockCheckList: PickedMaterial[];
  excludeStockList?: PickedMaterial[];
}

export interface StockCheckResult {
  warehouseStockMessageEnum?: string;
  message?: string;
}
