import type { PageQuery } from '@/api/endpoint';
import type { Order } from '../ordering/orders';

/** Fees for work on somebody else's goods: what customers owe for it, or what the company owes its suppliers. */
export type FeeSide =
  | { orderType: 'Sale'; orderCategory: 'Fiduciary_Order' }
  | { orderType: 'Purchase'; orderCategory: 'Subcontract_Order' };

/** Asks for fees that were paid, or for unpaid ones. */
export type ProcessingFeeQuery = FeeSide & { paymentStatus: 'UnReceive' | 'Receive' | 'UnPaid' | 'Paid' } & PageQuery<
    'pageIndex' | 'pageSize'
  >;

/** The fee for processing goods. The server sends it as an order. */
export interface ProcessingFee extends Order {
  purchaseEnterpriseName?: string;
  supplierEnterpriseName?: string;
  /** Only set when the server has calculated the volume and the weight. */
  sumVolume?: number;
  sumWeight?: number;
}
