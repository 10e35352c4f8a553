import type { Order, OrderLine } from '@/api/records/ordering/orders';
import type { Shipment, ShippedLine, TransportTerms, Vehicle } from '@/api/records/ordering/shipping';
import type { Address } from '@/components/business/KtAddressList';
import type { LogisticsValues } from '@/components/business/KtLogistics';
import { unit } from '@/core/unit';
import { isPlatformLogistics, needsVehicle } from '@/vocabulary/orders';
import { isCounted, isQuantity } from '@/vocabulary/quantities';
import { addressParts } from '@/core/regions';
import type { ShippingValues } from './EditAddressLogistics';
import { sumOf } from './volumes';

/** An order with all its lines, gifts and tied products among them. */
export interface OrderToShip extends Order {
  productList: OrderLine[];
}

export const isShipped = ({ check, shipmentsQuantity }: OrderLine): boolean => Boolean(check) && Number(shipmentsQuantity) > 0;

/** Neither a part of a piece nor more than was ordered can go. A line of which nothing goes is left alone. */
export function quantityFault({ shipmentsQuantity, businessQuantity, unitType, smallestUnitName = '' }: OrderLine): string | undefined {
  if (!(Number(shipmentsQuantity) > 0)) return undefined;
  if (!isQuantity(String(Number(shipmentsQuantity)), unitType, { wholes: [businessQuantity] })) {
    return isCounted(unitType) ? '发货量为11位以下的正整数' : '发货量为11位以下的数字(四位小数)';
  }
  return Number(shipmentsQuantity) > Number(businessQuantity)
    ? `发货量不能大于最大发货量${businessQuantity}${smallestUnitName}`
    : undefined;
}

/** What is missing of the way and the vehicle. */
export function wayFault({ delivery, ship }: ShippingValues, form: LogisticsValues): string | undefined {
  const category = form.logistics?.value;
  if (!delivery) return '发货地址不能为空';
  if (!ship) return '收货地址不能为空';
  if (!category) return '物流类别不能为空';
  return needsVehicle(category) && !form.vehicle?.value ? '车辆信息不能为空' : undefined;
}

/** What is missing of the terms of the platform's own logistics. */
export const termsFault = ({ logistics, shipUnit }: LogisticsValues): string | undefined =>
  isPlatformLogistics(logistics?.value) && !shipUnit?.value ? '发货量单位不能为空' : undefined;

/** What is missing before goods can travel. */
export const travelFault = (values: ShippingValues, form: LogisticsValues): string | undefined =>
  wayFault(values, form) ?? termsFault(form);

/** What keeps a shipment from being submitted. */
export function shipmentFault(values: ShippingValues, form: LogisticsValues, lines: OrderLine[]): string | undefined {
  const fault = travelFault(values, form);
  if (fault) return fault;
  const shipped = lines.filter(isShipped);
  return shipped.length ? shipped.map(quantityFault).find(Boolean) : '请至少勾选一项发货';
}

/** The form's choice for a type of transport. */
export const transportChoice = (transType?: string | number): string | undefined => ({ 1: 'Charter', 2: 'Carpool' })[String(transType)];

/** The terms of a transport by the platform's own logistics. */
export const transportTerms = ({ shipType, shipCount, shipUnit, shipPrice }: LogisticsValues): TransportTerms => ({
  transType: shipType?.label === '包车' ? 1 : 2,
  transQuantity: shipCount?.value ?? '',
  unit: shipUnit?.value || '吨',
  pubTransFee: shipPrice?.value ?? '',
});

/** These terms among the other fields of a shipment, where the unit has another name. */
export function freightFields(form: LogisticsValues): Omit<TransportTerms, 'unit'> & { unitTransType: string } {
  const { unit: unitTransType, ...terms } = transportTerms(form);
  return { ...terms, unitTransType };
}

/** Who drives, and what. A vehicle that somebody has entered has the driver's number as its own. */
export const driverFields = ({
  plateNumber = '',
  vehicleId = '',
  driverName = '',
  driverPhone,
  phone = '',
  driverId = '',
}: Vehicle = {}) => ({ numberPlate: plateNumber, numberPlateId: vehicleId, driverName, driverPhone: driverPhone || phone, driverId });

/** The vehicle of a shipment, or its terms with the platform's own logistics. */
export function logisticsFields(form: LogisticsValues): Partial<Shipment> {
  const logisticsCompanyType = form.logistics?.value;
  if (!isPlatformLogistics(logisticsCompanyType)) {
    return { logisticsCompanyType, ...driverFields(form.vehicle?.value) };
  }
  return { logisticsCompanyType, shipperPubDTO: transportTerms(form) };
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

/** Whom to ask for at an address. */
export const contactOf = ({ contactName, staffName }: Address): string => contactName ?? staffName ?? '';
/** An address in one line. */
export const addressText = ({ province, city, area, address }: Address): string => addressParts(province, city, area, address).join('');

/** Where the goods come from. */
const senderFields = (from: Address) => ({
  senderName: contactOf(from),
  senderAddress: addressText(from),
  senderPhone: from.phone ?? '',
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

/** Where the goods go. */
const recipientFields = (to: Address) => ({
  recipientName: contactOf(to),
  recipientPhone: to.phone ?? '',
  recipientProvinceCode: to.provinceCode ?? '',
  recipientCityCode: to.cityCode ?? '',
  recipientAreaName: to.areaCode ?? '',
  recipientAddress: addressText(to),
  recipientAddressId: to.addressId ?? '',
  toProvince: to.province,
  toMarket: to.city,
  toDistinguish: to.area,
  toAddress: to.address,
  fromLng: to.longitude,
  fromLat: to.latitude,
});

/** Whose goods they are. On the seller's orders the server asks for the customer in the supplier's place, too. */
const partnerFields = (order: Order, departmentEnum: Shipment['departmentEnum']) => ({
  supplierEnterpriseId: (departmentEnum === 'supplier' ? order.supplierEnterpriseId : order.purchaseEnterpriseId) ?? '',
  supplierEnterpriseName: (departmentEnum === 'supplier' ? order.supplierName : order.purchaseEnterpriseName) ?? '',
  supplierId: order.supplierId,
  supplierName: order.supplierName ?? '',
  customerEnterpriseId: order.purchaseEnterpriseId,
  customerEnterpriseName: order.purchaseEnterpriseName,
  agentCompanyId: order.agentCompanyId,
  customerId: order.customerId,
  customerName: order.customerName,
  departmentEnum,
});

/** The request that sends the ticked lines of these orders on their way. Orders that go together are named by the first of them. */
export function shipmentBody(
  { delivery = {}, ship = {} }: ShippingValues,
  form: LogisticsValues,
  orders: OrderToShip[],
  departmentEnum: Shipment['departmentEnum'],
): Shipment {
  const lines = orders.flatMap(({ productList }) => productList).filter(isShipped);
  const category = form.logistics?.value;
  const measure = (field: 'shipVolume' | 'shipWeight'): string => unit.currency(sumOf(lines, field), { prefix: '' });
  return {
    ...partnerFields(orders[0] ?? {}, departmentEnum),
    status: 'IN_THE_WAREHOUSE_ORDER_STATUS',
    orderMerchandiseDTOS: lines.map(shippedLine),
    ...senderFields(delivery),
    ...recipientFields(ship),
    logisticsCompanyType: category,
    volume: measure('shipVolume'),
    weight: measure('shipWeight'),
    shipperPubDTO: isPlatformLogistics(category) ? transportTerms(form) : {},
    ...(needsVehicle(category) && driverFields(form.vehicle?.value)),
  };
}
