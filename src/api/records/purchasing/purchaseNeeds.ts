import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { ProductNames } from '@/core/productTexts';
import type { Id, Typed } from '@/api/endpoint';

interface NeededProduct extends ProductNames {
  productId?: Id;
  productName?: string;
  /** The stored path of the picture. */
  pic1?: string;
  unitName?: string;
  unitType?: string;
  quantity?: Amount;
}

/** Goods that production needs from a supplier. */
export interface ArrivalNeed extends NeededProduct {
  id?: Id;
  purchaseOrderNo?: string;
  supplierId?: Id;
  supplierName?: string;
  createDate?: WrittenDate;
  /** When the goods are needed. `deliveryDate` is when purchasing expects them. */
  demandDate?: WrittenDate;
  deliveryDate?: WrittenDate;
}

/** Asks for needs. `flag`: whether purchasing has already answered them. */
export interface ArrivalQuery {
  purchaseSourceType: 'MATERIAL_REQUIREMENTS';
  flag: boolean;
  supplierId?: Id;
  customerName?: string;
}

export type AllocationState = 'Pending_Allocation_Status' | 'Already_Allocated_Status';

/** A quantity of which one part is made and the rest is bought. */
export interface Allocation extends NeededProduct {
  id?: Id;
  billNo?: string;
  status?: AllocationState;
  createDate?: WrittenDate;
  selfQuantity?: Amount;
  outsourcingQuantity?: Amount;
}

export type AllocationQuery = { status: AllocationState; productName?: string; startTime?: string; endTime?: string };
export type AllocationEntry = Pick<Allocation, 'id'> & { selfQuantity: Typed; outsourcingQuantity: Typed };

/** What was bought of a product from a supplier: altogether, or with one order. */
export interface PurchaseFigure extends NeededProduct {
  supplierId?: Id;
  supplierName?: string;
  orderNo?: string;
  createDate?: WrittenDate;
  amount?: Amount;
}

/** "0" asks for the sums, "1" for single orders. */
export type FigureQuery = { type: '0' | '1'; supplierIds?: Id[]; productIds?: Id[] };

export type SupplierQuery = { customerName?: string };
export type BoughtProductQuery = { condition?: string };
