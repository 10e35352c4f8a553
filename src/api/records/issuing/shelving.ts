import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';

type Text = string | null;

/** What is still to be put on a shelf or handed out, and what has been. */
export type ShelfStatus = 'PendingListing' | 'AlreadyListed';

/** Goods in a warehouse that have no place on its shelves yet, or stand on one. */
export interface ShelfGoods extends ProductNames {
  shelfGoodsId?: Id;
  productId?: Id;
  productName?: Text;
  productImg?: Text;
  /** Counted goods are "Quantity_Unit". */
  unitType?: string;
  count?: number | Text;
  batchNo?: Text;
  warehouseId?: Id;
  warehouseName?: Text;
  /** The place on the shelves, as text. */
  placeName?: Text;
  createDate?: Id | null;
}

export interface ShelfQuery {
  shelfStatus: ShelfStatus;
  productId?: Id;
  startTime?: string;
  endTime?: string;
  /** A code that was read from the goods. */
  barcodeNum?: string;
}

/** Puts goods on a shelf, or a part of them. */
export interface Shelving extends Pick<ShelfGoods, 'shelfGoodsId' | 'placeName'> {
  placeId?: Id;
  count: string;
}

/** One of the goods on a document. */
export interface HandedGoods {
  itemId?: Id;
  productName?: Text;
  sourceFromNumber?: Text;
  count?: number | Text;
  unitName?: Text;
  shelfStatus?: ShelfStatus;
}

/** Goods that wait for those who ordered them: materials for a production group, or what a department uses. */
export interface PickingUse {
  pickingUseId?: Id;
  planType?: 'PRODUCTION_ORDER' | 'USE';
  sourceFromNumber?: Text;
  createDate?: Id | null;
  produceGroupName?: Text;
  departmentName?: Text;
  shelfStatus?: ShelfStatus;
  items?: HandedGoods[] | null;
}

export interface PickingUseQuery {
  shelfStatus: ShelfStatus;
  sourceFromNumber?: string;
  startTime?: string;
  endTime?: string;
}
