import type { LogisticsValues } from '@/components/business/KtLogistics';
import { type AddressBook, customerReceivers } from '@/orders/shipping/addressBooks';
import { SaleSendModal } from '@/orders/shipping/SendModal';
import { configuredFault } from './configuredShipment';

/** The customers' addresses that are still in use. */
const openReceivers: AddressBook = {
  ...customerReceivers,
  list: (query, partners) => customerReceivers.list({ ...query, addressTypeEnum: 'OBTAIN', status: 'open' }, partners),
};

/** "代客发货" of configured orders, whose lines may be counted in whole units only. */
export class ConfiguredOrderSendModal extends SaleSendModal {
  protected override receivers = openReceivers;

  protected override faultOf(form: LogisticsValues): string | undefined {
    return configuredFault(this.selected, form, this.lines);
  }
}
