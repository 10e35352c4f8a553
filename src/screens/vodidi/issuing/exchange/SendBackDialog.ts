import type { StockInDocument } from '@/api/records/receiving/stockIn';
import { customerReceivers, staffed, supplierReceivers } from '@/orders/shipping/addressBooks';
import { isFromCustomer } from '../../receiving/commodity/returnLogistics';
import { ReturnLogisticsDialog } from '../../receiving/commodity/ReturnLogisticsDialog';

/** "退回": how inspected goods travel back to the customer or the supplier who sent them. */
export class SendBackDialog extends ReturnLogisticsDialog {
  protected override receivers = isFromCustomer(this.props.order) ? customerReceivers : staffed(supplierReceivers);

  /** The addresses in these books can always be changed: they belong to the company itself, not to a relation with it. */
  protected override beforeEidt = async (callback: (allowed: boolean) => void): Promise<void> => callback(true);

  protected override get partners(): StockInDocument {
    return Object.assign({ supplierId: this.props.order.customerId }, super.partners);
  }
}
