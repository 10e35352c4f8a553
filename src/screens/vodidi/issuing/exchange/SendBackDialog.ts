import type { StockInDocument } from '@/api/records/receiving/stockIn';
import { customerReceivers, staffed, supplierReceivers } from '@/orders/shipping/addressBooks';
import type { ShippingValues } from '@/orders/shipping/EditAddressLogistics';
import { isFromCustomer } from '../../receiving/commodity/returnLogistics';
import { ReturnLogisticsDialog } from '../../receiving/commodity/ReturnLogisticsDialog';

/** "退回": how inspected goods travel back to the customer or the supplier who sent them. */
export class SendBackDialog extends ReturnLogisticsDialog {
  override show(values: ShippingValues, inspection: StockInDocument): void {
    this.receivers = isFromCustomer(inspection) ? customerReceivers : staffed(supplierReceivers);
    if (!this.receivers.remove) this.ship = { ...this.ship, deleteMethod: undefined };
    super.show(values, Object.assign({ supplierId: inspection.customerId }, inspection));
  }
}
