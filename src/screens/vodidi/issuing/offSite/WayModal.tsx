import type { LogisticsValues } from '@/components/business/KtLogistics';
import type { LogisticsCategory } from '@/vocabulary/orders';
import { warehouseSenders } from '@/orders/shipping/addressBooks';
import { EditAddressLogistics, type ShippingDialogProps, type ShippingValues } from '@/orders/shipping/EditAddressLogistics';

/** The chosen address, or the values of the vehicle's form. */
export interface ChosenWay extends Pick<ShippingValues, 'delivery' | 'ship'> {
  form?: LogisticsValues;
}

interface Props extends ShippingDialogProps<ChosenWay> {
  part: 'delivery' | 'ship' | 'vehicle';
}

/** One part of a transfer's way: from where it leaves, where it goes, or who drives. */
export class WayModal extends EditAddressLogistics<Props> {
  protected override senders = warehouseSenders;
  protected override hiddenLogistics: LogisticsCategory[] = ['EXPRESS_DELIVERY', 'NO_VEHICLE'];

  constructor(props: Props) {
    super(props);
    if (props.part !== 'delivery') this.delivery = null;
    if (props.part !== 'ship') this.ship = null;
    if (props.part !== 'vehicle') this.vehicle = null;
  }

  override onSubmit(): void {
    if (this.vehicle) this.vehicleRef?.onSubmit((form) => this.props.onSubmit({ form }));
    else this.props.onSubmit(this.selected);
  }
}
