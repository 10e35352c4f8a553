import type { ServiceOrder, ServiceOrderEntry, ServiceState } from '@/api/records/specialSales/serviceOrders';
import { math } from '@/core/unit/money';
import { billNumber, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { nextId } from '../ordering/orders';
import { findPartner } from '../partners';
import { priceOrder } from '../ordering/pricing';
import { refuse } from '../record';

/** Services that are sold to customers. */

type StoredService = ServiceOrder & ServiceState;

export const services: StoredService[] = [];

export function findService({ orderId }: ServiceOrder): StoredService {
  return services.find((order) => order.orderId === String(orderId)) ?? refuse('订单不存在或已被处理');
}

/** A line with the discount for regular customers. */
const reduced = ({ discount, ...line }: ServiceOrderEntry['orderMerchandiseDTO'][number]) => ({
  ...line,
  unitPrice: math.multiply(line.unitPrice, discount || 1),
});

export function priceService({ customerId, orderMerchandiseDTO }: ServiceOrderEntry): ServiceOrder {
  const priced: ServiceOrder = priceOrder({ customerId, orderMerchandiseDTO: orderMerchandiseDTO.map(reduced) }, 'Sale', 'typed');
  const lines = (priced.orderMerchandiseDTO ?? []).map((line, index) => {
    const { unitPrice, discount } = orderMerchandiseDTO[index]!;
    return { ...line, unitPrice: Number(unitPrice), discount };
  });
  return { ...priced, orderMerchandiseDTO: lines };
}

const withIds = (order: ServiceOrder): ServiceOrder => ({
  ...order,
  orderMerchandiseDTO: order.orderMerchandiseDTO?.map((line) => ({ ...line, id: line.id || nextId() })),
});

export function placeService(entry: ServiceOrderEntry, date = new Date()): StoredService {
  const orderId = nextId();
  const orderNo = billNumber('FD', orderId.slice(-4), date);
  const { customerId, customerName = findPartner(customerId)?.companyName } = entry;
  const order: StoredService = {
    ...withIds(priceService(entry)),
    customerId,
    customerName,
    orderId,
    orderNo,
    createDate: date.getTime(),
    orderStatus: 'PENDING_APPROVAL',
  };
  services.unshift(order);
  return order;
}

export function changeService({ orderId, ...entry }: ServiceOrderEntry & ServiceOrder): void {
  const order = findService({ orderId });
  if (order.orderStatus !== 'PENDING_APPROVAL') throw '订单已审批，不能修改';
  Object.assign(order, withIds(priceService(entry)));
}

let age = 6;
/** Enters an order. `items` is "product quantity price", with commas between the products. */
function enter(customerId: string, items: string, state: Partial<ServiceState> = {}, discount?: string): StoredService {
  const orderMerchandiseDTO = items.split(', ').map((item) => {
    const [materialId, orderQuantity, unitPrice] = item.split(' ');
    return { materialId, materialCode: findGoods(materialId)?.productCode, orderQuantity, unitPrice, discount };
  });
  age -= 1;
  return Object.assign(placeService({ customerId, orderMerchandiseDTO }, daysAgo(age, '11:05')), state);
}

enter('3112', '7004 2 120', { orderStatus: 'ALREADY_APPROVED', paymentStatus: 'WaitReceive' });
enter('3106', '7001 30 6.5, 7003 12.5 8', { orderStatus: 'ALREADY_APPROVED', paymentStatus: 'UnReceive' });
enter('3108', '7001 11 27.3', {}, '');
enter('3109', '7001 40 6.5, 7004 1 120', {}, '0.9');
// The platform leaves out empty fields.
Object.assign(enter('3110', '7005 3 15'), { customerName: undefined, createDate: undefined });
