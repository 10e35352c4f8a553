import type { Params } from '@/api/endpoint';
import type { ReturnLogistics, StockInDocument } from '@/api/records/receiving/stockIn';
import type { Address } from '@/components/business/KtAddressList';
import type { FormValues } from '@/components/form/formField';
import { isPlatformLogistics, needsVehicle } from '@/vocabulary/orders';
import { purchaseAddress } from '@/orders/shipping/addressForms';
import type { ShippingValues } from '@/orders/shipping/EditAddressLogistics';
import { itemsOf } from '@/stock/stockInLines';
import { addressParts } from '@/core/regions';

/** Whether a customer has sent the goods. If not, a supplier has. */
export const isFromCustomer = ({ customerTypeEnum }: StockInDocument): boolean => customerTypeEnum === 'CUSTOMER';

/** An address of the company to which goods go back, to add or to change. `customerOrSupplierId` is the relation to that company. */
export function returnAddress(form: Address, order: StockInDocument & { customerOrSupplierId?: string | number }): Params {
  const { supplierId: _supplierId, ...address } = purchaseAddress(form, undefined);
  const type = isFromCustomer(order) ? 'sale_customer' : 'supplier';
  return { ...address, customerOrSupplierId: order.customerOrSupplierId, type };
}

/** What is missing before the goods can travel. */
export function returnFault({ ship, time }: ShippingValues, form: FormValues): string | undefined {
  const category = form['logistics']?.value;
  if (!ship) return '收货地址不能为空';
  if (!time?.value) return '预计到达时间不能为空';
  if (!category) return '物流类别不能为空';
  if (needsVehicle(category) && !form['vehicle']?.value) return '车辆信息不能为空';
  return isPlatformLogistics(category) && !form['shipUnit']?.value ? '请选择发货量单位' : undefined;
}

/** The vehicle, or the terms of the platform's own logistics. */
export function transport(form: FormValues, order: StockInDocument): Partial<ReturnLogistics> {
  if (isPlatformLogistics(form['logistics']?.value)) {
    return {
      customerId: order.customerId,
      transType: form['shipType']?.value ?? '',
      unitTransType: form['shipUnit']?.value ?? '',
      transQuantity: form['shipCount']?.value ?? '',
      pubTransFee: form['shipPrice']?.value ?? '',
      goodsName: itemsOf(order)
        .map(({ goodsName }) => goodsName)
        .join(','),
    };
  }
  const { id = '', ...vehicle } = form['vehicle']?.value ?? {};
  // Some vehicles have their driver's id as their own.
  const { vehicleId = '', plateNumber = '', driverId = id, driverName = '', driverPhone = '' } = vehicle;
  return { carId: vehicleId, carSn: plateNumber, driverId, driverName, driverTel: driverPhone };
}

/** Sends a whole return order on its way. */
export function returnBody({ ship = {}, time }: ShippingValues, form: FormValues, order: StockInDocument): ReturnLogistics {
  const { provinceName, cityName, areaName, address } = ship;
  return {
    logisticsCompanyType: form['logistics']?.value,
    logisticsCompanyId: '',
    logisticsCompanyName: '',
    arrivalTime: time?.value,
    receiverName: ship['receiverName'] ?? ship.contactName,
    receiverTel: ship.phone,
    receiverAddress: addressParts(provinceName, cityName, areaName, address).join(''),
    recipientAddressId: ship['addressId'],
    receiverLongitude: ship.longitude,
    receiverLatitude: ship.latitude,
    orderList: [
      {
        storageReturnOrderId: order.storageReturnOrderId,
        storageReturnOrderItemId: itemsOf(order).map(({ storageReturnOrderItemId }) => storageReturnOrderItemId),
      },
    ],
    ...transport(form, order),
  };
}
