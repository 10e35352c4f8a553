import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';

/** Whether goods still have to be put on a shelf or handed out. */
export type ShelfStatus = 'PendingListing' | 'AlreadyListed';

/** Goods in a warehouse, with or without a place on the shelves. */
export interface ShelfGoods extends ProductNames {
  shelfGoodsId?: Id;
  productId?: Id;
  productName?: string;
  productImg?: string;
  /** Counted goods are "Quantity_Unit". */
  unitType?: string;
  count?: Amount;
  batchNo?: string;
  warehouseId?: Id;
  warehouseName?: string;
  /** The place on the shelves, as text. */
  placeName?: string;
  createDate?: WrittenDate;
}

export interface ShelfQuery {
  shelfStatus: ShelfStatus;
  productId?: Id;
  startTime?: string;
  endTime?: string;
  /** The scanned code of the goods. */
  barcodeNum?: string;
}

/** Puts goods on a shelf, or a part of them. */
export interface Shelving extends Pick<ShelfGoods, 'shelfGoodsId' | 'placeName'> {
  placeId?: Id;
  count: Typed;
}

/** A line of goods on a document. */
export interface HandedGoods {
  itemId?: Id;
  productName?: string;
  sourceFromNumber?: string;
  count?: Amount;
  unitName?: string;
  shelfStatus?: ShelfStatus;
}

/** Goods that wait to be collected: materials for a production group, or supplies for a department. */
export interface PickingUse {
  pickingUseId?: Id;
  planType?: 'PRODUCTION_ORDER' | 'USE';
  sourceFromNumber?: string;
  createDate?: WrittenDate;
  produceGroupName?: string;
  departmentName?: string;
  shelfStatus?: ShelfStatus;
  items?: HandedGoods[];
}

export interface PickingUseQuery {
  shelfStatus: ShelfStatus;
  sourceFromNumber?: string;
  startTime?: string;
  endTime?: string;
}
