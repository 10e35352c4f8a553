import { call } from '@/api/endpoint';
import type { TransferBill, TransferEnd, TransferPlaces, WayChange } from '@/api/records/issuing/offSiteOrders';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Address } from '@/components/business/KtAddressList';
import type { LogisticsValues } from '@/components/business/KtLogistics';
import { dialog } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { isPlatformLogistics, needsVehicle } from '@/vocabulary/orders';
import { addressText, contactOf, freightFields, termsFault } from '@/orders/shipping/shipmentBody';
import { vehicleWithPlate } from '@/orders/shipping/vehicles';
import { type ChosenWay, WayModal } from './WayModal';

/** Another vehicle, or the terms of the platform's own logistics. Throws what is missing. */
export function driverChange(form: LogisticsValues): WayChange {
  const { logistics, vehicle } = form;
  const category = logistics?.value;
  if (!category) throw '物流类别不能为空';
  // The platform's own logistics finds the vehicle itself.
  if (needsVehicle(category) && !vehicle?.value) throw '车辆信息不能为空';
  const fault = termsFault(form);
  if (fault) throw fault;
  const { plateNumber = '', driverName = '', driverPhone = '', phone = driverPhone } = vehicle?.value ?? {};
  return {
    updateType: 'LOGISTICS',
    logisticsCompanyType: category,
    carId: '',
    carSn: plateNumber,
    driverId: null,
    driverName,
    driverPhone: phone,
    ...(isPlatformLogistics(category) && freightFields(form)),
  };
}

const hasDriver = (category?: string): boolean => needsVehicle(category) || isPlatformLogistics(category);

/** An address with the field names of the sender or the receiver. */
export const placeFields = (end: TransferEnd, address: Address = {}): TransferPlaces => ({
  [`${end}Name`]: contactOf(address),
  [`${end}Phone`]: address.phone ?? '',
  [`${end}AddressId`]: address.addressId ?? '',
  [`${end}Address`]: addressText(address),
  [`${end}ProvinceCode`]: address.provinceCode ?? '',
  [`${end}CityCode`]: address.cityCode ?? '',
  [`${end}AreaCode`]: address.areaCode ?? '',
});

function addressChange(end: TransferEnd, address?: Address): WayChange {
  if (!address) throw end === 'sender' ? '发货地址不能为空' : '收货地址不能为空';
  return { updateType: end === 'sender' ? 'SENDER' : 'RECEIVING', ...placeFields(end, address) };
}

const changing = { point: '修改', needed: 'never', stays: true } as const;

const changeAddress = (title: string, part: 'delivery' | 'ship', end: TransferEnd) =>
  operation({
    ...changing,
    ask: (_bill: TransferBill, page) => dialog(WayModal, { title, part, rel: page.permissions }),
    send: ({ keyId }, chosen: ChosenWay) => call(vodidiStorage.orderUpdateLogistics, { ...addressChange(end, chosen[part]), keyId }),
  });

/** The changes to the way of a transfer. */
export const wayChanges = {
  sender: changeAddress('发货地址', 'delivery', 'sender'),
  receiver: changeAddress('收货地址', 'ship', 'receiver'),
  driver: operation({
    ...changing,
    ask: async ({ carSn, logisticsCompanyType: logistics }: TransferBill, page) => {
      const vehicle = await vehicleWithPlate(carSn, logistics, page.permissions.perSearchRel);
      // Goods that had no vehicle get one in this dialog.
      const values = { logistics: hasDriver(logistics) ? logistics : undefined, vehicle };
      return dialog(WayModal, { title: '修改司机', part: 'vehicle', rel: page.permissions, values });
    },
    send: ({ keyId }, { form = {} }: ChosenWay) => call(vodidiStorage.orderUpdateLogistics, { ...driverChange(form), keyId }),
  }),
};
