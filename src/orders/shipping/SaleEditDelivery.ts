import type { Consignment } from '@/api/records/ordering/orders';
import type { AddressChange } from '@/api/records/ordering/shipping';
import { unit } from '@/core/unit';
import { customerReceivers } from './addressBooks';
import { EditAddressLogistics, type ShippingDialogProps, type ShippingValues } from './EditAddressLogistics';

/** "收货地址": a consignment goes to another address of its customer. */
export class SaleEditDelivery extends EditAddressLogistics<ShippingDialogProps<AddressChange>> {
  override rowItem: Consignment = {};
  override delivery = null;
  override vehicle = null;
  protected override receivers = customerReceivers;

  override show(values: ShippingValues = {}, row: Consignment = {}): void {
    this.rowItem = row;
    const ship = {
      value: row.receiverAddressId,
      addressId: row.receiverAddressId,
      receiverName: row.receiverName,
      contactName: row.receiverName,
      phone: row.receiverPhone,
      label: row.receiverAddress,
      provinceCode: row.receiverProvinceCode,
      cityCode: row.receiverCityCode,
      areaCode: row.receiverAreaCode,
      longitude: Number(row.fromLng) || undefined,
      latitude: Number(row.fromLat) || undefined,
    };
    super.show({ ship, ...values });
  }

  override onSubmit(): void {
    const { ship } = this.selected;
    if (!ship?.value) {
      unit.Toast.show('收货地址不能为空');
      return;
    }
    const { orderConsignmentBillId = '', deliveryApplyNo, customerId = '' } = this.rowItem;
    const { provinceName = '', cityName = '', areaName = '', address = '', label = '' } = ship;
    this.props.onSubmit({
      orderConsignmentBillId,
      deliveryApplyNo,
      // The server calls either end of the way the sender; the coordinates tell which one is meant.
      senderId: customerId,
      senderName: ship.receiverName ?? '',
      senderAddressId: ship.addressId ?? '',
      senderAddress: [provinceName, cityName, areaName, address].join('') || label,
      senderPhone: ship.phone ?? '',
      senderProvinceCode: ship.provinceCode ?? '',
      senderCityCode: ship.cityCode ?? '',
      senderAreaCode: ship.areaCode ?? '',
      recipientCountryCode: '',
      fromLng: ship.longitude ?? '',
      fromLat: ship.latitude ?? '',
    });
  }
}
