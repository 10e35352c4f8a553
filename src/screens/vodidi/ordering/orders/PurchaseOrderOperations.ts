/*
 * Binds the general document list to purchase orders by giving it `purchaseOrders` as its default
 * kind.
 */
import type { Consignment, Order } from '@/api/records/ordering/orders';
import { DocumentList } from '@/documents/DocumentList';
import { purchaseOrders } from './purchaseOrders';

/** A tab of a buyer's orders. */
export class PurchaseOrderOperations extends DocumentList<Order | Consignment> {
  static defaultProps = { kind: purchaseOrders };
}
