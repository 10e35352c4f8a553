import type { OrderState } from '@/vocabulary/orders';
import { approver, askFor, decide, tellAsked } from '../approvals';
import { constructionProjects } from './projects';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { sellers, toForkliftOrder } from '../issuing/forklift';
import { type Body, idsAfter, refuse } from '../record';
import { onlyBegun } from '../leftOut';

/** Equipment that is bought as a fixed asset. The orders are like those for forklifts. */

export const equipmentCategory = 'OrderCategory_Purchase_Equipment_FixedAssets_Order';

const device = (productId: string, productName: string, specificationName: string | undefined, more: Body = {}): Body => ({
  productId,
  productCode: `SB-${productId}`,
  productName,
  specificationName,
  subjectId: '620201',
  subjectName: '机器设备',
  unitName: '台',
  baseUnitName: '台',
  unitType: 'Quantity_Unit',
  pic1: '',
  taxRate: 13,
  ...more,
});

export const devices = [
  device('7951', '数控折弯机', '160吨 3200mm'),
  device('7952', '激光切割机', '6kW 光纤', { minPrice: 380_000 }),
  device('7953', '螺杆空气压缩机', '37kW 变频'),
  device('7954', '检测平台', undefined, { subjectName: undefined, pic1: undefined }),
];

const nextId = idsAfter(79_500);
export const equipmentOrders: Body[] = [];

/** The delivered pieces, until they are added to the ledger of fixed assets. */
export const deliveredEquipment: Body[] = [];

export const toEquipmentOrder = (body: Body): Body => toForkliftOrder(body, devices);

export function placeEquipmentOrder(body: Body, createUser: string, date = new Date()): Body {
  const orderId = nextId();
  const order = {
    ...toEquipmentOrder(body),
    orderId,
    orderNo: billNumber('SBCG', orderId.slice(-4), date),
    orderCategory: equipmentCategory,
    orderType: 'Purchase',
    orderStatus: 'PENDING_REVIEW_ORDER_STATUS' satisfies OrderState,
    payTerm: 'UnKnown',
    isPayed: 'NOT_PAYED',
    ordercutbillTotalPrice: 0,
    earnestMoney: undefined,
    itemNumber: undefined,
    createUser,
    createDate: date.getTime(),
  };
  equipmentOrders.unshift(tellAsked(order, order.orderNo));
  askFor(order.orderNo);
  return order;
}

export function removeEquipmentOrder(orderNo: unknown): void {
  const place = equipmentOrders.findIndex((order) => order['orderNo'] === orderNo && order['orderStatus'] === 'INVALID_ORDER_STATUS');
  if (place < 0) refuse('该订单不能删除');
  equipmentOrders.splice(place, 1);
}

function receive(order: Body, date: Date): void {
  Object.assign(order, { orderStatus: 'STORAGE_ORDER_STATUS', arrivesAt: undefined });
  const time = dateTime(date);
  for (const { productName, subjectName, businessDealPrice, businessQuantity } of (order['orderMerchandiseDTO'] ?? []) as Body[]) {
    const piece = {
      assetsName: productName,
      subjectName,
      assetsCategory: 'MACHINE',
      originValue: businessDealPrice,
      providerName: order['supplierName'],
      accountTime: time,
      createDate: time,
    };
    deliveredEquipment.push(...Array.from({ length: businessQuantity }, () => piece));
  }
}

/** Approved equipment is delivered after a while. */
export function deliverEquipment(): Body[] {
  for (const order of equipmentOrders) {
    if (order['arrivesAt'] && order['arrivesAt'] <= Date.now()) receive(order, new Date());
  }
  return equipmentOrders;
}

function fill(): void {
  const [first, second, third] = sellers.map(({ relationId }) => relationId);
  const enter = (customerId: unknown, lines: [id: string, count: number, price: number][], days: number, more: Body = {}): void => {
    const orderMerchandiseDTO = lines.map(([materialId, orderQuantity, unitPrice]) => ({ materialId, orderQuantity, unitPrice }));
    const order = placeEquipmentOrder({ customerId, orderMerchandiseDTO }, 'cuiyongsheng', daysAgo(days, '14:10'));
    Object.assign(order, more);
    const { orderNo, orderStatus } = order as Body;
    if (orderStatus === 'STORAGE_ORDER_STATUS') receive(order, daysAgo(days - 10));
    if (orderStatus === 'PENDING_REVIEW_ORDER_STATUS') return;
    decide(orderNo, approver, orderStatus === 'INVALID_ORDER_STATUS' ? 'Already_Fail' : 'Already_Ratify', daysAgo(days - 1));
  };
  enter(first, [['7951', 1, 236_000]], 80, { orderStatus: 'INVALID_ORDER_STATUS' });
  enter(second, [['7953', 2, 41_500]], 50, { orderStatus: 'STORAGE_ORDER_STATUS', payTerm: 'CashShip', isPayed: 'PAYED' });
  enter(second, [['7953', 1, 41_500]], 15, {
    orderStatus: 'ON_THE_WAY_ORDER_STATUS',
    payTerm: 'CashOnDelivery',
    maxPayDayAfterReceipt: 30,
    itemNumber: constructionProjects.find(({ projectState }) => projectState === 'UNDERWAY')?.projectNo,
  });
  enter(first, [['7952', 1, 398_000]], 4, {
    payTerm: 'Installment',
    firstPayTime: inDays(20),
    firstPayMoney: 198e3,
    secondPayTime: inDays(50),
    secondPayMoney: 2e5,
    earnestMoney: 2e4,
  });
  enter(
    first,
    [
      ['7951', 1, 236_000],
      ['7954', 3, 1280.5],
    ],
    2,
  );
  enter(third, [['7954', 1, 1280.5]], 1, onlyBegun);
}

fill();
