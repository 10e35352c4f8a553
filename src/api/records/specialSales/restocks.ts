import type { Amount } from '@/core/unit/money';
import type { Connection } from '@/vocabulary/orders';
import type { Id, Typed } from '@/api/endpoint';
import type { OrderLine } from '../ordering/orders';

/** Goods of which some are lacking, and what was restocked of them. */
export type RestockType = 'restock' | 'record';

export interface Restock extends OrderLine {
  id?: Id;
  productId?: Id;
  lackQuantity?: Amount;
  /** Under which tab it stands. */
  tabValue?: RestockType;
  /** Of what was restocked: from whom it came, and where it lies. */
  supplierName?: string;
  warehouseName?: string;
}

export interface RestockQuery {
  type: RestockType;
  productId?: Id;
}

/** Goods that come from a supplier to a location. */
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
