import type {
  RelocationShipment,
  RemoteTransfer,
  RemoteTransferItem,
  TransferCarrier,
  TransferLogistics,
} from '@/api/records/issuing/remoteTransfers';
import type { Vehicle } from '@/api/records/ordering/shipping';
import type { Address } from '@/components/business/KtAddressList';
import type { LogisticsValues } from '@/components/business/KtLogistics';
import type { Chosen } from '@/components/form/formField';
import { unit } from '@/core/unit';
import { isPlatformLogistics, needsVehicle } from '@/vocabulary/orders';
import { isCounted, isQuantity } from '@/vocabulary/quantities';
import { toCoordinate } from '@/orders/shipping/addressBooks';
import type { ShippingValues } from '@/orders/shipping/EditAddressLogistics';
import { freightFields, transportChoice, travelFault } from '@/orders/shipping/shipmentBody';
import { addressParts } from '@/core/regions';

const textOf = ({ province, city, area, address }: Address): string => addressParts(province, city, area, address).join(' ');

/** An address as the sender of a transfer. */
export const senderOf = (address: Address) => ({
  senderId: address.staffId,
  senderName: address.contactName,
  senderTel: address.phone,
  senderAddress: textOf(address),
  sendLongitude: address.longitude,
  sendLatitude: address.latitude,
});

/** An address as the receiver of a transfer. */
export const receiverOf = (address: Address) => ({
  receiverId: address.staffId,
  receiverName: address.contactName,
  receiverTel: address.phone,
  receiverAddress: textOf(address),
  receiverLongitude: address.longitude,
  receiverLatitude: address.latitude,
});

/** The transfer's sender and receiver as addresses, as far as they are known. */
function addressesOf(transfer: RemoteTransfer): Pick<ShippingValues, 'delivery' | 'ship'> {
  const { senderId, senderName, senderTel, senderAddress, sendLongitude, sendLatitude } = transfer;
  const { receiverId, receiverName, receiverTel, receiverAddress, receiverLongitude, receiverLatitude } = transfer;
  const delivery: Address = {
    staffId: senderId,
    contactName: senderName ?? '',
    phone: senderTel ?? '',
    address: senderAddress ?? '',
    longitude: toCoordinate(sendLongitude),
    latitude: toCoordinate(sendLatitude),
  };
  const ship: Address = {
    staffId: receiverId,
    contactName: receiverName ?? '',
    phone: receiverTel ?? '',
    address: receiverAddress ?? '',
    longitude: toCoordinate(receiverLongitude),
    latitude: toCoordinate(receiverLatitude),
  };
  return { ...(senderName && { delivery }), ...(receiverName && { ship }) };
}

/** How a transfer travels now, as the dialog holds it. */
export function shownLogistics(transfer: RemoteTransfer): ShippingValues {
  const { logisticsType, carSn, driverId, driverName, driverTel, remoteTransferId } = transfer;
  const category = logisticsType || 'ECTOCYST';
  const vehicle: Chosen<Vehicle> = {
    label: [driverName, carSn, driverTel].filter(Boolean).join(' '),
    value: driverId || remoteTransferId,
    plateNumber: carSn ?? '',
    driverId: driverId ?? '',
    driverName: driverName ?? '',
    driverPhone: driverTel ?? '',
  };
  return {
    ...addressesOf(transfer),
    logistics: category,
    ...(needsVehicle(category) && carSn && { vehicle }),
    ...(isPlatformLogistics(category) && {
      terms: {
        shipType: transportChoice(transfer.transType),
        shipUnit: transfer.unitTransType,
        shipCount: Number(transfer.transQuantity) ? String(transfer.transQuantity) : '',
        shipPrice: String(transfer.pubTransFee ?? ''),
      },
    }),
  };
}

/** A vehicle, or the terms of the platform's own logistics. The fields of the other are emptied. */
function carrierOf(form: LogisticsValues): TransferCarrier {
  const { logistics, vehicle } = form;
  const category = logistics?.value;
  const {
    plateNumber = '',
    driverId = '',
    driverName = '',
    driverPhone,
    phone = '',
  }: Vehicle = (needsVehicle(category) && vehicle?.value) || {};
  const none = { transType: '', unitTransType: '', transQuantity: '', pubTransFee: '' };
  return {
    logisticsType: category,
    carSn: plateNumber,
    driverId,
    driverName,
    driverTel: driverPhone ?? phone,
    ...(isPlatformLogistics(category) ? freightFields(form) : none),
  };
}

/** How the transfer is to travel, as the server takes it. Throws what is missing. */
export function logisticsBody(values: ShippingValues, form: LogisticsValues, { remoteTransferId }: RemoteTransfer): TransferLogistics {
  const fault = travelFault(values, form);
  if (fault) throw fault;
  return { remoteTransferId, ...senderOf(values.delivery ?? {}), ...receiverOf(values.ship ?? {}), ...carrierOf(form) };
}

/** How much of a line is still to leave. */
export const openQuantity = ({ planQuantity, transferQuantity }: RemoteTransferItem): number =>
  Math.max(0, unit.math.subtract(planQuantity, transferQuantity));

/** The lines of which something leaves now. `typed` has the quantities in the order of the lines. Throws what is wrong with these. */
export function shippedItems(items: RemoteTransferItem[], typed: string[]): RelocationShipment['storageRemoteTransferItemList'] {
  const shipped = items.flatMap((item, index) => {
    const transferQuantity = (typed[index] ?? '').trim();
    if (!transferQuantity || Number(transferQuantity) === 0) return [];
    const { remoteTransferItemId = '', productName, unitType } = item;
    if (!isQuantity(transferQuantity, unitType, { decimals: 6 }))
      throw `【${productName ?? ''}】发货量请输入${isCounted(unitType) ? '正整数' : '最多保留六位小数的正数'}`;
    if (Number(transferQuantity) > openQuantity(item)) throw `【${productName ?? ''}】发货量不能大于${openQuantity(item)}`;
    return [{ remoteTransferItemId, transferQuantity }];
  });
  if (!shipped.length) throw '请至少填写一项商品信息的发货量';
  return shipped;
}
