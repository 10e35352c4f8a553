import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';

/** A product for which a barcode job can make codes. */
export interface JobProduct {
  productId?: Id;
  productName?: string;
  /** "Quantity_Unit" for products in pieces. */
  baseUnitType?: string;
  baseUnitName?: string;
}

/** Makes the codes for one manufacture number of an order. */
export interface BarcodeJob {
  barcodeJobId?: Id;
  orderNo?: string;
  manufactureNo?: string;
  products?: JobProduct[];
}

export interface DefinedProduct {
  productId?: Id;
  productName?: string;
  quantity?: Amount;
  /** The type of the product's codes. */
  unitBarcodeName?: string;
  unitName?: string;
}

/** The products of a customer's order that differ from the customer's standard. */
export interface ProductDefinition {
  nonStandardProductsIds?: Id | Id[];
  customerId?: Id;
  customerName?: string;
  orderNo?: string;
  manufactureNo?: string;
  barcodeJobId?: Id;
  items?: DefinedProduct[];
}
