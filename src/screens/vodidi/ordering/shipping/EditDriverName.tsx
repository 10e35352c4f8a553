/*
 * Opens the vehicle section alone, with the consignment's present vehicle looked up beforehand,
 * and turns the new choice into a request body. `show` stores the row, `open` fetches the vehicles
 * and only then shows the dialog, and `onSubmit` joins the row's ids with the chosen driver.
 */
import { unit } from '@/core/unit';
import { getLogisticsOptions } from '@/vocabulary/orders';
import { vehicles } from './addressLists';
import { EditAddressLogistics, type ShippingDialogProps, type ShippingValues } from './EditAddressLogistics';

/** "修改司机": another vehicle and driver carry a consignment. */
export class EditDriverName extends EditAddressLogistics {
  override delivery = null;
  override ship = null;

  constructor(props: ShippingDialogProps) {
    super(props);
    // Base fields are set once super returns, so the spread keeps the inherited `listMethod` and
    // adds only the options.
    this.vehicle = { ...this.vehicle, logisticsOptions: getLogisticsOptions({ filter: ['EXPRESS_DELIVERY', 'NO_VEHICLE'] }) };
  }

  override show(values: ShippingValues = {}, row: Record<string, any> = {}): void {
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
      // `vehicles` also returns plates that merely contain the searched text: a search for "A12"
      // finds "A123" too. The exact comparison picks the right one, or undefined if there is none.
      const vehicle = itemList.find(({ value }) => value === String(numberPlate));
      super.show({ ...values, logistics, vehicle });
    } catch (message) {
      unit.Toast.show(message);
    }
  }

  override onSubmit(): void {
    this.vehicleRef?.onSubmit(({ logistics, vehicle }) => {
      const driver = vehicle?.value;
      // A missing category is reported before a missing vehicle, and either one stops the
      // submission.
      if (!logistics?.value || !driver) {
        unit.Toast.show(logistics?.value ? '车辆信息不能为空' : '物流类别不能为空');
        return;
      }
      const { orderConsignmentBillId, deliveryApplyNo } = this.rowItem;
      const { plateNumber = '', vehicleId = '', driverName = '', driverPhone = '', driverId = '' } = driver;
      this.props.onSubmit?.({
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
