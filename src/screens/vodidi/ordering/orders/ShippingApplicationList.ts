import type { Consignment, Order } from '@/api/orders';
import { DocumentPage } from '@/documents/DocumentPage';
import { saleOrders } from './saleOrders';
import { moneyOn } from './secrecy';

/** A tab of a seller's orders, or the details of one. */
export class ShippingApplicationList extends DocumentPage<Order | Consignment> {
  static defaultProps = { kind: saleOrders };
  /** Money is kept from the user. */
  secrecyFlag = false;

  getSecrecyFlag(text: string): string {
    return moneyOn(this)(text);
  }
}
