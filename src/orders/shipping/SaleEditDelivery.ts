import type { Consignment } from '@/api/records/ordering/orders';
import { unit } from '@/core/unit';
import { addressParts } from '@/core/regions';
import { customerReceivers } from './addressBooks';
import { EditAddressLogistics, type ShippingValues } from './EditAddressLogistics';
import type { AddressDialogProps } from './EditDelivery';

/** "收货地址": a consignment goes to another address of its customer. */
export class SaleEditDelivery extends EditAddressLogistics<AddressDialogProps> {
  override delivery = null;
  override vehicle = null;
  protected override receivers = customerReceivers;

  protected override get partners(): Consignment {
    return this.props.consignment;
  }

  protected override get given(): ShippingValues {
    const row = this.partners;
    const ship = {
      value: row.recipientAddressId,
      addressId: row.recipientAddressId,
      receiverName: row.recipientName,
      contactName: row.recipientName,
      phone: row.recipientPhone,
      label: row.recipientAddress,
      provinceCode: row.recipientProvinceCode,
      cityCode: row.recipientCityCode,
      areaCode: row.recipientAreaName,
      longitude: Number(row.fromLng) || undefined,
      latitude: Number(row.fromLat) || undefined,
    };
    return { ship };
  }

  override onSubmit(): void {
    const { ship } = this.selected;
    if (!ship?.value) {
      unit.Toast.show('收货地址不能为空');
      return;
    }
    const { orderConsignmentBillId = '', deliveryApplyNo, customerId = '' } = this.partners;
    const { provinceName, cityName, areaName, address, label = '' } = ship;
    this.props.onSubmit({
      orderConsignmentBillId,
      deliveryApplyNo,
      // The server calls either end of the way the sender; the coordinates tell which one is meant.
      senderId: customerId,
      senderName: ship.receiverName ?? '',
      senderAddressId: ship.addressId ?? '',
      senderAddress: addressParts(provinceName, cityName, areaName, address).join('') || label,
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
