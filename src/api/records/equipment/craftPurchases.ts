import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { MadeBill } from './bill';

type Text = string | null;

export type CraftPurchaseState = 'Wait_Audit' | 'Already_Ratify' | 'Already_Fail' | 'ALREADY_REJECT';

/** A tool, a gauge or a fixture that production works with. */
export interface CraftProduct extends ProductNames {
  productId?: Id;
  productName?: Text;
  classId?: Id;
  unitId?: Id;
  unitType?: Text;
}

export interface CraftPurchaseEntry {
  productId?: Id;
  productName?: string;
  supplierId?: Id;
  supplierName?: string;
  /** The company's relation with that supplier. */
  relationId?: number;
  unitPrice: number;
  quantity: number;
  unitId?: Id;
  unitName?: Text;
  purchaseType: 'CRAFT_EQUIP';
  taxRate?: Id | null;
}

/** A request to buy one. */
export interface CraftPurchase extends CraftProduct, MadeBill {
  businessNo?: string;
  status?: CraftPurchaseState;
  supplierId?: Id;
  supplierName?: Text;
  relationId?: Id | null;
  unitPrice?: Id | null;
  quantity?: Id | null;
  taxRate?: Id | null;
}

/** Among the suppliers of a product those whose systems are not connected with this one. */
export interface UnconnectedSuppliers {
  empAuthFilterFlag: false;
  connectionFlag: 'no_connect';
}
