import type { Id } from '../../endpoint';
import type { Connection } from '@/vocabulary/orders';
import type { OrderEntry, OrderLine } from '../ordering/orders';

type Text = string | null;
type Amount = number | string;

/** A product of an order that waits in the cart. The seller's names for it stand first. */
export interface CartLine {
  saleProductId?: Id;
  saleProductCode?: string;
  productName?: Text;
  orderNo?: Text;
  classId?: Id;
  className?: Text;
  brandId?: Id;
  brandName?: Text;
  orderQuantity?: Amount;
  businessQuantity?: Amount;
  smallestUnitName?: Text;
  unitName?: Text;
  unitPrice?: Amount;
  taxRate?: Amount;
  totalTax?: Amount | null;
  dealTotalPrice?: Amount | null;
  /** The surcharge of another warehouse for each unit. */
  makeUpPrice?: Amount | null;
  /** The packing as a text, and its units as JSON. */
  packageRelationName?: Text;
  packageRelationJson?: Text;
  /** The chosen policies as JSON. */
  policyIdList?: Text;
  tyingPolicyId?: Id;
  warehouseType?: string;
  warehouseId?: Id;
  warehouseName?: Text;
  picturePath?: Text;
  /** What is tied to it. */
  preOrderMerchandiseDTOList?: CartLine[] | null;
}

/** An order to a supplier that nobody has placed yet. */
export interface CartEntry {
  businessNo?: string;
  supplierId?: Id;
  supplierName?: Text;
  /** The relation with the supplier; orders name it. */
  relationId?: Id;
  purchaserId?: Id;
  useCutBillFlag?: string;
  connectionFlag?: Connection | null;
  zezevaFlag?: boolean;
  earnestMoney?: Amount | null;
  /** The payment terms as JSON. */
  payTermsJson?: Text;
  dealTotalPrice?: Amount | null;
  preOrderMerchandiseDTOList?: CartLine[] | null;
}

export interface CartQuery {
  preOrderStatus: 'SUBMIT';
  supplierName?: string;
  startTime?: string;
  endTime?: string;
}

/** An order out of the cart, under the entry's number. */
export interface CartOrder extends Omit<OrderEntry, 'paymentTerms'> {
  applicationNo?: string;
  connectionFlag?: Connection | null;
  paymentTerms: unknown;
  orderMerchandiseDTO: OrderLine[];
}
