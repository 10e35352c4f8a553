import type { OrderLine } from '@/api/records/ordering/orders';
import type { ConfiguredShipment, ShippedLine } from '@/api/records/specialSales/specialOrders';
import type { Address } from '@/components/business/KtAddressList';
import type { LogisticsValues } from '@/components/business/KtLogistics';
import { unit } from '@/core/unit';
import { isPlatformLogistics, needsVehicle } from '@/vocabulary/orders';
import type { ShippingValues } from '@/orders/shipping/EditAddressLogistics';
import {
  isShipped,
  logisticsFields,
  type OrderToShip,
  quantityFault,
  termsFault,
  transportTerms,
  wayFault,
} from '@/orders/shipping/shipmentBody';
import { sumOf } from '@/orders/shipping/volumes';

/** What keeps configured orders from being shipped. Each line tells its own fault, ticked or not. */
export function configuredFault(values: ShippingValues, form: LogisticsValues, lines: OrderLine[]): string | undefined {
  const missing = wayFault(values, form);
  if (missing) return missing;
  const faults = new Set(lines.flatMap((line) => quantityFault(line) ?? []));
  if (faults.size) return [...faults].join('\n');
  return lines.some(isShipped) ? termsFault(form) : '请勾选需要发货的商品';
}

const shippedLine = (line: OrderLine & Pick<ShippedLine, 'packageName' | 'packageQuantity'>): ShippedLine => ({
  id: line.id,
  // Id and name of the same unit.
  shipmentsUnitId: line.smallestUnitId || line.unitId,
  shipmentsUnitName: line.smallestUnitName || line.unitName,
  shipmentsQuantity: line.shipmentsQuantity,
  businessQuantity: line.businessQuantity,
  packageName: line.packageName,
  packageQuantity: line.packageQuantity,
  volume: line.shipVolume || '',
  weight: line.shipWeight || '',
});

/** Where the goods come from. */
const senderFields = (from: Address) => ({
  senderName: from.contactName,
  senderAddress: [from.province, from.city, from.area, from.address].join(''),
  senderPhone: from.phone,
  senderProvinceCode: from.provinceCode ?? '',
  senderCityCode: from.cityCode ?? '',
  senderAreaCode: from.areaCode ?? '',
  senderId: from.staffId,
  senderAddressId: from.addressId ?? '',
  province: from.province,
  market: from.city,
  distinguish: from.area,
  address: from.address,
  toLng: from.longitude,
  toLat: from.latitude,
});

/** Where they go. */
const receiverFields = (to: Address) => ({
  recipientName: to.receiverName ?? to.contactName ?? '',
  recipientPhone: to.phone ?? '',
  recipientProvinceCode: to.provinceCode ?? '',
  recipientCityCode: to.cityCode ?? '',
  recipientAreaName: to.areaCode ?? '',
  recipientAddress: [to.provinceName, to.cityName, to.areaName, to.address].join(''),
  recipientAddressId: to.addressId ?? '',
  toProvince: to.provinceName,
  toMarket: to.cityName,
  toDistinguish: to.areaName,
  toAddress: to.address,
  fromLng: to.longitude,
  fromLat: to.latitude,
});

/** The request that sends the ticked lines. Orders that go together are named by the first of them. */
export function configuredBody(
  { delivery = {}, ship = {} }: ShippingValues,
  form: LogisticsValues,
  orders: OrderToShip[],
): ConfiguredShipment {
  const [order = { productList: [] }] = orders;
  const lines = orders.flatMap(({ productList }) => productList).filter(isShipped);
  const category = form.logistics?.value;
  const measure = (field: 'shipVolume' | 'shipWeight'): string => unit.currency(sumOf(lines, field), { prefix: '' });
  return {
    supplierEnterpriseId: order.purchaseEnterpriseId ?? '',
    supplierEnterpriseName: order.purchaseEnterpriseName ?? '',
    supplierId: order.supplierId,
    supplierName: order.supplierName ?? '',
    customerEnterpriseId: order.purchaseEnterpriseId,
    customerEnterpriseName: order.purchaseEnterpriseName,
    agentCompanyId: order.agentCompanyId,
    customerId: order.customerId,
    customerName: order.customerName,
    departmentEnum: 'sale_customer',
    status: 'IN_THE_WAREHOUSE_ORDER_STATUS',
    orderMerchandiseDTOS: lines.map(shippedLine),
    ...senderFields(delivery),
    ...receiverFields(ship),
    logisticsCompanyType: category,
    volume: measure('shipVolume'),
    weight: measure('shipWeight'),
    shipperPubDTO: isPlatformLogistics(category) ? transportTerms(form) : {},
    ...(needsVehicle(category) && logisticsFields(form)),
  };
}
