import type { Consignment } from '@/api/records/ordering/orders';
import type { DriverChange } from '@/api/records/ordering/shipping';
import { unit } from '@/core/unit';
import type { LogisticsCategory } from '@/vocabulary/orders';
import { EditAddressLogistics, type ShippingDialogProps } from './EditAddressLogistics';
import { driverFields } from './shipmentBody';

interface Props extends ShippingDialogProps<DriverChange> {
  consignment: Consignment;
}

/** "修改司机": another vehicle and driver carry a consignment. */
export class EditDriverName extends EditAddressLogistics<Props> {
  override delivery = null;
  override ship = null;
  protected override hiddenLogistics: LogisticsCategory[] = ['EXPRESS_DELIVERY', 'NO_VEHICLE'];

  override onSubmit(): void {
    this.vehicleRef?.onSubmit(({ logistics, vehicle }) => {
      const driver = vehicle?.value;
      if (!logistics?.value || !driver) {
        unit.Toast.show(logistics?.value ? '车辆信息不能为空' : '物流类别不能为空');
        return;
      }
      const { orderConsignmentBillId, deliveryApplyNo } = this.props.consignment;
      this.props.onSubmit({
        orderConsignmentBillId,
        deliveryApplyNo,
        logisticsId: '',
        lgsCompanyId: '',
        lgsCompany: '',
        ...driverFields(driver),
        logisticsCompanyType: logistics.value,
      });
    });
  }
}
