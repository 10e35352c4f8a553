import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { StaffRecord } from '@/api/records/people/staff';

export type CountState = 'WAIT_SUBMIT' | 'UN_APPROVAL' | 'APPROVAL' | 'EXPIRE';

/** More was found than the books say, or less. */
export type CountCategory = 'PROFIT' | 'LOSS';

/** Goods as they are named, wherever they are counted. */
interface CountedGoods {
  sourceProductId?: Id;
  productName?: string;
  className?: string;
  specificationName?: string;
  stardName?: string;
  brandName?: string;
  modelName?: string;
  gradeName?: string;
  colorName?: string;
  dimension?: string;
  material?: string;
  unitName?: string;
  baseUnitName?: string;
  unitType?: string;
  productImg?: string;
  pic?: string;
  /** "QUALIFIED" or "DEFECTIVE". */
  stockType?: string;
  gradeProductId?: Id;
}

/** Goods that can be counted at a location. */
export interface CountedProduct extends CountedGoods {
  productId?: Id;
  classId?: Id;
  goodsId?: Id;
}

/** What was counted, as it is entered. */
export interface CountEntry extends CountedGoods {
  inventoryCategory?: CountCategory;
  /** The warehouse, and the location in it. */
  warehouseTopId?: Id;
  warehouseId?: Id;
  warehouseName?: string;
  /** By how much the books are wrong. */
  inventoryNum?: Amount;
  /** Of a surplus, before tax. */
  unitPrice?: Amount;
  batch?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
}

/** One product that was found in surplus, or short. */
export interface DayInventory extends CountEntry {
  id?: Id;
  /** The same record, as closing and deleting name it. */
  inventoryCloseId?: Id;
  inventorySn?: string;
  status?: CountState;
  staff?: StaffRecord;
  createDate?: WrittenDate;
}

export interface ProductsToCountQuery {
  warehouseTopId?: Id;
  warehouseId?: Id;
  inventoryCategory?: CountCategory;
}

/** A group of diameters and lengths to which goods are sorted. */
export interface Grade {
  gradeProductId?: Id;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
}

export interface GradeQuery {
  /** Spelt so by the server. */
  souceProductId?: Id;
  warehouseId?: Id;
  updateType: 'USABLE_STOCK';
}

/** Stock-takes that are approved, each with the approver's word. */
export interface CountApprovals {
  approvalCenterDtos: { dispatchNo?: string; auditState: string; approvalRemark: string; approvalType: 'WarehouseInventory' }[];
}

interface Range {
  minValue?: Amount;
  maxValue?: Amount;
  unitName?: string;
}

/** By what goods of a class are sorted. */
export interface ClassRanges {
  lengthRangeList?: Range[];
  diameterRangeList?: Range[];
}
