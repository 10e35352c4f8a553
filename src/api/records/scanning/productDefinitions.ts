import type { Id } from '../../endpoint';

type Text = string | null;

/** A product for which a barcode job can make codes. */
export interface JobProduct {
  productId?: Id;
  productName?: Text;
  /** "Quantity_Unit" of products in pieces. */
  baseUnitType?: string;
  baseUnitName?: Text;
}

/** Makes the codes for one manufacture number of an order. */
export interface BarcodeJob {
  barcodeJobId?: Id;
  orderNo?: Text;
  manufactureNo?: Text;
  products?: JobProduct[] | null;
}

export interface DefinedProduct {
  productId?: Id;
  productName?: Text;
  quantity?: string;
  /** The kind of its codes. */
  unitBarcodeName?: Text;
  unitName?: Text;
}

/** Which products a customer's order has that are not to its standard. */
export interface ProductDefinition {
  nonStandardProductsIds?: Id | Id[];
  customerId?: Id;
  customerName?: Text;
  orderNo?: Text;
  manufactureNo?: Text;
  barcodeJobId?: Id;
  items?: DefinedProduct[] | null;
}
