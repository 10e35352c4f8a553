import type { Consignment, Order } from '@/api/records/ordering/orders';
import { DocumentPage } from '@/documents/DocumentPage';
import { purchaseOrders } from './purchaseOrders';

/** A tab of a buyer's orders, or the details of one. */
export class PurchaseOrderOperations extends DocumentPage<Order | Consignment> {
  static defaultProps = { kind: purchaseOrders };
}
