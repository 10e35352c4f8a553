import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { MadeBill } from './bill';

export type CraftPurchaseState = 'Wait_Audit' | 'Already_Ratify' | 'Already_Fail' | 'ALREADY_REJECT';

/** A tool, a gauge or a fixture that production works with. */
export interface CraftProduct extends ProductNames {
  productId?: Id;
  productName?: string;
  classId?: Id;
  unitId?: Id;
  unitType?: string;
}

export interface CraftPurchaseEntry {
  productId?: Id;
  productName?: string;
  supplierId?: Id;
  supplierName?: string;
  /** The id of the company's relation with the supplier. */
  relationId?: Id | number;
  unitPrice: number;
  quantity: number;
  unitId?: Id;
  unitName?: string;
  purchaseType: 'CRAFT_EQUIP';
  taxRate?: Amount;
}

/** A request to buy a tool, a gauge or a fixture. */
export interface CraftPurchase extends CraftProduct, MadeBill {
  businessNo?: string;
  status?: CraftPurchaseState;
  supplierId?: Id;
  supplierName?: string;
  relationId?: Id;
  unitPrice?: Amount;
  quantity?: Amount;
  taxRate?: Amount;
}

/** Asks for the suppliers of a product whose systems are not connected with this one. */
export interface UnconnectedSuppliers {
  empAuthFilterFlag: false;
  connectionFlag: 'no_connect';
}
