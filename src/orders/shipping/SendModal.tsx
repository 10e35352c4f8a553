import type { LogisticsCategory } from '@/vocabulary/orders';
import { customerReceivers, warehouseSenders } from './addressBooks';
import { ShipmentModal } from './ShipmentModal';

/** "申请发货": the buyer has the supplier send. */
export class SendModal extends ShipmentModal {
  protected override hiddenLogistics: LogisticsCategory[] = ['EXPRESS_DELIVERY'];
  protected override takesFirstDelivery = true;
}

/** "申请发货" for one order or several, as the purchase side opens it. */
export class PurchaseSendModal extends SendModal {}

/** "代客发货": the seller sends from a warehouse to the customer. */
export class SaleSendModal extends SendModal {
  protected override departmentEnum = 'sale_customer' as const;
  protected override senders = warehouseSenders;
  protected override receivers = customerReceivers;
}
