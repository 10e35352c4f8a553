import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { StaffRecord } from '@/api/records/people/staff';

export type CountState = 'WAIT_SUBMIT' | 'UN_APPROVAL' | 'APPROVAL' | 'EXPIRE';

/** PROFIT: more was found than the books say. LOSS: less was found. */
export type CountCategory = 'PROFIT' | 'LOSS';

/** The fields that identify goods in all counts. */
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

/** The result of a count, as it is entered. */
export interface CountEntry extends CountedGoods {
  inventoryCategory?: CountCategory;
  /** The warehouse, and the location in it. */
  warehouseTopId?: Id;
  warehouseId?: Id;
  warehouseName?: string;
  /** The difference between the count and the books. */
  inventoryNum?: Amount;
  /** The price before tax. Only for a surplus. */
  unitPrice?: Amount;
  batch?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
}

/** A surplus or shortage of one product. */
export interface DayInventory extends CountEntry {
  id?: Id;
  /** The id as closing and deleting name it. */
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

/** A group of diameters and lengths by which goods are sorted. */
export interface Grade {
  gradeProductId?: Id;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
}

export interface GradeQuery {
  /** The server spells the name like this. */
  souceProductId?: Id;
  warehouseId?: Id;
  updateType: 'USABLE_STOCK';
}

/** Approves stock-takes, each with the approver's remarks. */
export interface CountApprovals {
  approvalCenterDtos: { dispatchNo?: string; auditState: string; approvalRemark: string; approvalType: 'WarehouseInventory' }[];
}

interface Range {
  minValue?: Amount;
  maxValue?: Amount;
  unitName?: string;
}

/** The ranges by which goods of a class are sorted. */
export interface ClassRanges {
  lengthRangeList?: Range[];
  diameterRangeList?: Range[];
}
