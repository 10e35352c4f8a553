import type { Params } from '@/api/endpoint';
import type { Order, OrderLine } from '@/api/orders';
import type { FormValues } from '@/components/form/formField';
import { isPlatformLogistics, needsVehicle } from '@/vocabulary/orders';
import type { ShippingValues } from './EditAddressLogistics';

/** What keeps a shipment from being submitted. */
export function shipmentFault({ delivery, ship }: ShippingValues, form: FormValues, lines: OrderLine[]): string | undefined {
  const category = form['logistics']?.value;
  if (!delivery) return '发货地址不能为空';
  if (!ship) return '收货地址不能为空';
  if (!category) return '物流类别不能为空';
  if (needsVehicle(category) && !form['vehicle']?.value) return '车辆信息不能为空';
  if (isPlatformLogistics(category) && !form['shipUnit']?.value) return '发货量单位不能为空';
  return lines.some((line) => Number(line['shipmentsQuantity']) > 0) ? undefined : '请至少勾选一项发货';
}

const place = (prefix: 'sender' | 'receiver', address: Record<string, any> = {}): Params => ({
  [`${prefix}Name`]: address['contactName'] ?? address['staffName'] ?? '',
  [`${prefix}Phone`]: address['phone'] ?? '',
  [`${prefix}AddressId`]: address['addressId'] ?? address['id'] ?? '',
  [`${prefix}Address`]: [address['province'], address['city'], address['area'], address['address']].filter(Boolean).join(''),
  [`${prefix}ProvinceCode`]: address['provinceCode'] ?? '',
  [`${prefix}CityCode`]: address['cityCode'] ?? '',
  [`${prefix}AreaCode`]: address['areaCode'] ?? '',
});

/** The vehicle of a shipment, or its terms with the platform's own logistics. */
export function logisticsFields(form: FormValues): Params {
  const category = form['logistics']?.value;
  const vehicle = form['vehicle']?.value ?? {};
  if (!isPlatformLogistics(category)) {
    const { plateNumber = '', vehicleId = '', driverName = '', driverPhone, phone = '', driverId = '' } = vehicle;
    return {
      logisticsCompanyType: category,
      numberPlate: plateNumber,
      numberPlateId: vehicleId,
      driverName,
      driverPhone: driverPhone ?? phone,
      driverId,
    };
  }
  return {
    logisticsCompanyType: category,
    shipperPubDTO: {
      transType: form['shipType']?.label === '包车' ? 1 : 2,
      transQuantity: form['shipCount']?.value ?? '',
      unit: form['shipUnit']?.value || '吨',
      pubTransFee: form['shipPrice']?.value ?? '',
    },
  };
}

const shippedLine = (line: OrderLine): Params => ({
  orderMerchandiseId: line.id,
  itemId: line.itemId,
  shipmentsQuantity: line['shipmentsQuantity'],
  smallestUnitId: line.smallestUnitId,
  shipVolume: line['shipVolume'] ?? 0,
  shipWeight: line['shipWeight'] ?? 0,
});

/** The request that sends the ticked lines of these orders on their way. */
export function shipmentBody(
  { delivery, ship }: ShippingValues,
  form: FormValues,
  orders: Order[],
  linesOf: (order: Order) => OrderLine[],
): Params {
  const orderDTOList = orders.map((order) => ({
    orderId: order.orderId,
    orderNo: order.orderNo,
    supplierId: order['supplierId'],
    customerId: order['customerId'],
    connectionFlag: order['connectionFlag'] ?? order['zezevaDemandConnection'],
    orderMerchandiseDTO: linesOf(order)
      .filter((line) => line.check !== false && Number(line['shipmentsQuantity']) > 0)
      .map(shippedLine),
  }));
  return { orderDTOList, ...place('sender', delivery), ...place('receiver', ship), ...logisticsFields(form) };
}
