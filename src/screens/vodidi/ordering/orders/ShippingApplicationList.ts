import type { Consignment, Order } from '@/api/records/ordering/orders';
import { DocumentList } from '@/documents/DocumentList';
import { run } from '@/documents/run';
import { driver, receiver, saleOrders, ship } from './saleOrders';
import { moneyOn } from '@/orders/secrecy';

/** A tab of a seller's orders. Lists of special orders extend it. */
export class ShippingApplicationList extends DocumentList<Order | Consignment> {
  static defaultProps = { kind: saleOrders };
  /** Whether prices are hidden from the user. */
  secrecyFlag = false;

  getSecrecyFlag(text: string): string {
    return moneyOn(this)(text);
  }

  // These methods resolve with true once the operation is done. The dialogs begin with the document's values, so `_values` isn't used.

  showSendModal(_values: object, order: Order): Promise<boolean> {
    return run(ship, order, this);
  }

  showEditDriverName(_values: object, consignment: Consignment): Promise<boolean> {
    return run(driver, consignment, this);
  }

  showEditDelivery(_values: object, consignment: Consignment): Promise<boolean> {
    return run(receiver, consignment, this);
  }
}
