import type { Params } from '@/api/endpoint';
import type { FormValues } from '@/components/form/formField';
import type { LogisticsCategory } from '@/vocabulary/orders';
import { saleAddress, storageAddress } from './addressForms';
import { ShipmentModal } from './ShipmentModal';

/** "申请发货": the buyer has the supplier send. */
export class SendModal extends ShipmentModal {
  protected override hiddenLogistics: LogisticsCategory[] = ['EXPRESS_DELIVERY'];
  protected override takesFirstDelivery = true;
}

/** The same for one order or several, as the purchase side opens it. */
export class PurchaseSendModal extends SendModal {}

/** "代客发货": the seller sends from a warehouse to the customer. */
export class SaleSendModal extends SendModal {
  override getDeilveryParams(form: FormValues): Params | false {
    return this.validateAddressAddEditFun(form) && storageAddress(form, { addressType: 'DELIVER' });
  }

  override getShipParams(form: FormValues): Params | false {
    return this.validateAddressAddEditFun(form) && saleAddress(form, this.rowItem['customerId']);
  }
}
