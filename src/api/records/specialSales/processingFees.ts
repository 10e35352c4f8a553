import type { PageQuery } from '@/api/endpoint';
import type { Order } from '../ordering/orders';

/** Work on somebody's goods: what customers owe for it, or what the company owes its suppliers. */
export type FeeSide =
  | { orderType: 'Sale'; orderCategory: 'Fiduciary_Order' }
  | { orderType: 'Purchase'; orderCategory: 'Subcontract_Order' };

/** By whether it has been paid. */
export type ProcessingFeeQuery = FeeSide & { paymentStatus: 'UnReceive' | 'Receive' | 'UnPaid' | 'Paid' } & PageQuery<
    'pageIndex' | 'pageSize'
  >;

/** What is owed is an order. */
export interface ProcessingFee extends Order {
  purchaseEnterpriseName?: string;
  supplierEnterpriseName?: string;
  /** As soon as the server has worked them out. */
  sumVolume?: number;
  sumWeight?: number;
}
