import type { PageQuery } from '@/api/endpoint';
import type { Order } from '../ordering/orders';

/** What a customer owes for goods that were processed on its behalf: an order, by whether it has been paid. */
export interface ProcessingFeeQuery extends PageQuery<'pageIndex' | 'pageSize'> {
  orderType: 'Sale';
  orderCategory: 'Fiduciary_Order';
  paymentStatus: 'UnReceive' | 'Receive';
}

export interface ProcessingFee extends Order {
  purchaseEnterpriseName?: string | null;
}
