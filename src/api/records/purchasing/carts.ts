import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';
import type { Connection } from '@/vocabulary/orders';
import type { OrderEntry, OrderLine } from '../ordering/orders';

/** A product of an order in the cart. The first fields are the seller's names for it. */
export interface CartLine {
  saleProductId?: Id;
  saleProductCode?: string;
  productName?: string;
  orderNo?: string;
  classId?: Id;
  className?: string;
  brandId?: Id;
  brandName?: string;
  orderQuantity?: Amount;
  businessQuantity?: Amount;
  smallestUnitName?: string;
  unitName?: string;
  unitPrice?: Amount;
  taxRate?: Amount;
  totalTax?: Amount;
  dealTotalPrice?: Amount;
  /** The surcharge of another warehouse for each unit. */
  makeUpPrice?: Amount;
  /** The packing as a text, and its units as JSON. */
  packageRelationName?: string;
  packageRelationJson?: string;
  /** The chosen policies as JSON. */
  policyIdList?: string;
  tyingPolicyId?: Id;
  warehouseType?: string;
  warehouseId?: Id;
  warehouseName?: string;
  picturePath?: string;
  /** The products that are tied to this one. */
  preOrderMerchandiseDTOList?: CartLine[];
}

/** An order to a supplier that was not placed yet. */
export interface CartEntry {
  businessNo?: string;
  supplierId?: Id;
  supplierName?: string;
  /** The id of the relation with the supplier, which orders need. */
  relationId?: Id;
  purchaserId?: Id;
  useCutBillFlag?: string;
  connectionFlag?: Connection;
  zezevaFlag?: boolean;
  earnestMoney?: Amount;
  /** The payment terms as JSON. */
  payTermsJson?: string;
  dealTotalPrice?: Amount;
  preOrderMerchandiseDTOList?: CartLine[];
}

export interface CartQuery {
  preOrderStatus: 'SUBMIT';
  supplierName?: string;
  startTime?: string;
  endTime?: string;
}

/** An order from the cart. It has the number of the entry in the cart. */
export interface CartOrder extends Omit<OrderEntry, 'paymentTerms'> {
  applicationNo?: string;
  connectionFlag?: Connection;
  paymentTerms: unknown;
  orderMerchandiseDTO: OrderLine[];
}
