import type { Consignment } from '@/api/records/ordering/orders';
import type { DriverChange } from '@/api/records/ordering/shipping';
import { unit } from '@/core/unit';
import type { LogisticsCategory } from '@/vocabulary/orders';
import { EditAddressLogistics, type ShippingDialogProps, type ShippingValues } from './EditAddressLogistics';
import { vehicles } from './vehicles';

/** "修改司机": another vehicle and driver carry a consignment. */
export class EditDriverName extends EditAddressLogistics<ShippingDialogProps<DriverChange>> {
  override rowItem: Consignment = {};
  override delivery = null;
  override ship = null;
  protected override hiddenLogistics: LogisticsCategory[] = ['EXPRESS_DELIVERY', 'NO_VEHICLE'];

  override show(values: ShippingValues = {}, row: Consignment = {}): void {
    this.rowItem = row;
    void this.open(values);
  }

  private async open(values: ShippingValues): Promise<void> {
    const { logisticsCompanyType, numberPlate } = this.rowItem;
    // Parcels have no vehicle.
    const logistics = logisticsCompanyType === 'EXPRESS_DELIVERY' ? 'NO_VEHICLE' : logisticsCompanyType;
    const query = { currentPage: 1, pageSize: 20, plateNumber: numberPlate, logisticsType: logistics };
    try {
      const { itemList } = await vehicles(this.withRel(query, 'perSearchRel'));
      const vehicle = itemList.find(({ value }) => value === String(numberPlate));
      super.show({ ...values, logistics, vehicle });
    } catch (message) {
      unit.Toast.show(message);
      this.props.close();
    }
  }

  override onSubmit(): void {
    this.vehicleRef?.onSubmit(({ logistics, vehicle }) => {
      const driver = vehicle?.value;
      if (!logistics?.value || !driver) {
        unit.Toast.show(logistics?.value ? '车辆信息不能为空' : '物流类别不能为空');
        return;
      }
      const { orderConsignmentBillId, deliveryApplyNo } = this.rowItem;
      const { plateNumber = '', vehicleId = '', driverName = '', driverPhone = '', driverId = '' } = driver;
      this.props.onSubmit({
        orderConsignmentBillId,
        deliveryApplyNo,
        logisticsId: '',
        lgsCompanyId: '',
        lgsCompany: '',
        numberPlate: plateNumber,
        numberPlateId: vehicleId,
        driverName,
        driverPhone,
        driverId,
        logisticsCompanyType: logistics.value,
      });
    });
  }
}
