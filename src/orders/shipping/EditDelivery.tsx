import type { Consignment } from '@/api/records/ordering/orders';
import type { AddressChange } from '@/api/records/ordering/shipping';
import { unit } from '@/core/unit';
import { addressParts } from '@/core/regions';
import { EditAddressLogistics, type ShippingDialogProps, type ShippingValues } from './EditAddressLogistics';

/** One of the addresses of a consignment is changed. */
export interface AddressDialogProps extends ShippingDialogProps<AddressChange> {
  consignment: Consignment;
}

/** "发货地址": the goods of a consignment leave from elsewhere. */
export class EditDelivery extends EditAddressLogistics<AddressDialogProps> {
  override ship = null;
  override vehicle = null;

  protected override get partners(): Consignment {
    return this.props.consignment;
  }

  protected override get given(): ShippingValues {
    const row = this.props.consignment;
    const delivery = {
      value: row.senderAddressId,
      addressId: row.senderAddressId,
      receiverName: row.senderName,
      contactName: row.senderName,
      phone: row.senderPhone,
      senderAddress: row.senderAddress,
      label: row.senderAddress,
      provinceCode: row.senderProvinceCode,
      cityCode: row.senderCityCode,
      areaCode: row.senderAreaCode,
      longitude: Number(row.toLng) || undefined,
      latitude: Number(row.toLat) || undefined,
    };
    return { delivery };
  }

  protected get senderId(): Consignment['senderId'] {
    return this.props.consignment.supplierId || this.props.consignment.senderId;
  }

  override onSubmit(): void {
    const { delivery } = this.selected;
    if (!delivery?.value) {
      unit.Toast.show('发货地址不能为空');
      return;
    }
    const { orderConsignmentBillId = '', deliveryApplyNo } = this.props.consignment;
    const { provinceName, cityName, areaName, address } = delivery;
    this.props.onSubmit({
      orderConsignmentBillId,
      deliveryApplyNo,
      senderId: this.senderId ?? '',
      senderName: delivery.receiverName ?? '',
      senderAddressId: delivery.addressId ?? '',
      senderAddress: delivery.senderAddress || addressParts(provinceName, cityName, areaName, address).join(''),
      senderPhone: delivery.phone ?? '',
      senderProvinceCode: delivery.provinceCode ?? '',
      senderCityCode: delivery.cityCode ?? '',
      senderAreaCode: delivery.areaCode ?? '',
      senderCountryCode: '',
      toLng: delivery.longitude ?? '',
      toLat: delivery.latitude ?? '',
    });
  }
}
