import type { Id } from '../../endpoint';
import type { StaffRecord } from '@/api/records/people/staff';

type Text = string | null;

export type CountState = 'WAIT_SUBMIT' | 'UN_APPROVAL' | 'APPROVAL' | 'EXPIRE';

/** More was found than the books say, or less. */
export type CountCategory = 'PROFIT' | 'LOSS';

/** Goods as they are named, wherever they are counted. */
interface CountedGoods {
  sourceProductId?: Id;
  productName?: Text;
  className?: Text;
  specificationName?: Text;
  stardName?: Text;
  colorName?: Text;
  dimension?: Text;
  material?: Text;
  unitName?: Text;
  baseUnitName?: Text;
  unitType?: string;
  productImg?: Text;
  pic?: Text;
  /** "QUALIFIED" or "DEFECTIVE". */
  stockType?: Text;
  gradeProductId?: Id | null;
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
  warehouseName?: Text;
  /** By how much the books are wrong. */
  inventoryNum?: Id;
  /** Of a surplus, before tax. */
  unitPrice?: Id | null;
  batch?: Text;
  diameterRangeStr?: Text;
  lengthRangeStr?: Text;
}

/** One product that was found in surplus, or short. */
export interface DayInventory extends CountEntry {
  id?: Id;
  /** The same record, as closing and deleting name it. */
  inventoryCloseId?: Id;
  inventorySn?: string;
  status?: CountState;
  staff?: StaffRecord | null;
  createDate?: string;
}

export interface ProductsToCountQuery {
  warehouseTopId?: Id;
  warehouseId?: Id;
  inventoryCategory?: CountCategory;
}

/** A group of diameters and lengths to which goods are sorted. */
export interface Grade {
  gradeProductId?: Id | null;
  diameterRangeStr?: Text;
  lengthRangeStr?: Text;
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
  minValue?: Id;
  maxValue?: Id;
  unitName?: Text;
}

/** By what goods of a class are sorted. */
export interface ClassRanges {
  lengthRangeList?: Range[] | null;
  diameterRangeList?: Range[] | null;
}
