import type { Amount } from '@/core/unit/money';
import type { Connection } from '@/vocabulary/orders';
import type { Id, Typed } from '@/api/endpoint';
import type { OrderLine } from '../ordering/orders';

/** Goods that are lacking, or goods that were restocked. */
export type RestockType = 'restock' | 'record';

export interface Restock extends OrderLine {
  id?: Id;
  productId?: Id;
  lackQuantity?: Amount;
  /** The tab that shows the goods. */
  tabValue?: RestockType;
  /** Only for restocked goods: the supplier, and the warehouse where the goods are. */
  supplierName?: string;
  warehouseName?: string;
}

export interface RestockQuery {
  type: RestockType;
  productId?: Id;
}

/** Goods that come from a supplier and are put in a location. */
export interface RestockEntry {
  ids: (Id | undefined)[];
  dealPrice: Typed;
  businessQuantity: Typed;
  warehouseId?: Id;
  warehouseName?: string;
  warehouseTopId?: Id;
  warehouseType: 'LOCAL_WAREHOUSE';
  supplierEnterpriseId?: Id;
  supplierId?: Id;
  supplierName?: string;
  connectionFlag?: Connection;
  zezevaFlagEnum?: boolean;
}
