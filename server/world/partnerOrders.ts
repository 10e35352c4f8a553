import { consignmentStates, type OrderState } from '@/vocabulary/orders';
import { ownCompany } from './companies';
import { consignments, sendAway } from './consignments';
import { billNumber, daysAgo } from './dates';
import { findGoods } from './goods';
import { createOrder, findOrder, lineOf, partnerOrders, placeOrder, setState, type StoredOrder } from './orders';
import { findPartner, type PartnerRecord } from './partners';
import { priceOrder, type Pricing } from './pricing';

/** Who sells to whom besides the own company, and what they have ordered. */

type Body = Record<string, any>;

export const agencyCategory = 'ORDER_CATEGORY_AGENT_ORDER';
/** An agent has to approve it before the seller hears of it. */
const waiting = 'AGENT_APPROVAL_STATUS';

/** Partners for which the own company finds customers: each with those. */
const customersOf: Record<string, string[]> = { 2001: ['2101', '2102', '2110', '2104', '2107', '2108'], 2003: ['2106'] };

const known = (ids: string[]): PartnerRecord[] => ids.map((id) => findPartner(id)!);
/** Whose goods the own company may sell. */
export const principals = known(Object.keys(customersOf));
/** To whom such a partner sells. */
export const buyersFrom = (seller: unknown): PartnerRecord[] => known(customersOf[String(seller)] ?? []);
export const sellersTo = (buyer: unknown): PartnerRecord[] =>
  principals.filter(({ companyId }) => customersOf[companyId]?.includes(String(buyer)));

/** What orders call the relation between two partners. */
export const relationOf = (seller: PartnerRecord, buyer: PartnerRecord): string => `${seller.companyId}-${buyer.companyId}`;
/** The own company's relations are plain numbers. */
export const isBetweenPartners = (customerId: unknown): boolean => String(customerId).includes('-');

function parties(relation: string): Body {
  const [seller, buyer] = relation.split('-').map(findPartner);
  if (!seller || !buyer) throw '往来单位不存在';
  return {
    ...{ supplierId: relation, supplierEnterpriseId: seller.companyId, supplierName: seller.shortname },
    ...{ supplierEnterpriseShortName: seller.shortname, purchaseEnterpriseId: buyer.companyId, customerEnterpriseId: buyer.companyId },
    ...{ customerId: relation, customerName: buyer.shortname, purchaseEnterpriseShortName: buyer.shortname },
    ...{ connectionFlag: 'connect', zezevaDemandConnection: 'connect', zezevaFlag: false },
  };
}

/** The seller's price, with its policies. */
export function priceBetween(body: Body, pricing?: Pricing): Body {
  const { supplierEnterpriseId, purchaseEnterpriseId } = parties(String(body['customerId']));
  return { ...priceOrder(body, 'Sale', pricing), supplierEnterpriseId, purchaseEnterpriseId };
}

/** An order as somebody has entered it, for a customer of the own company's principals or for the own company's buyer. */
export function orderBetween(body: Body, createUser: string, isAgency: boolean, createDate?: number, pricing?: Pricing): StoredOrder {
  const order = Object.assign(createOrder(body, 'Sale', { createUser, createDate, pricing }), parties(String(body['customerId'])));
  Object.assign(order, {
    ...{ orderType: 'Purchase', orderNo: billNumber(isAgency ? 'DL' : 'CG', order.orderId.slice(-4), new Date(order['createDate'])) },
    ...(isAgency ? { agentCompanyId: ownCompany, orderCategory: agencyCategory } : { orderCategory: 'OrderCategory_Normal_Order' }),
  });
  setState(order, isAgency ? waiting : 'PENDING_REVIEW_ORDER_STATUS');
  partnerOrders.unshift(order);
  return order;
}

/** An order from a supplier, by the own company or by a partner, as the relation tells. */
export const placePurchase = (body: Body, createUser: string, pricing?: Pricing): StoredOrder =>
  isBetweenPartners(body['customerId'])
    ? orderBetween(body, createUser, false, undefined, pricing)
    : placeOrder(body, 'Purchase', { createUser, pricing });

/** Replaces what a waiting order holds. Its number, its day and its author stay. */
export function changeBetween(body: Body): void {
  const order = findOrder(body);
  if (!order) throw '订单不存在';
  if (![waiting, 'PENDING_REVIEW_ORDER_STATUS'].includes(order.orderStatus)) throw '订单已审批，不能修改';
  const { orderId, orderNo, createUser, createDate, agentCompanyId, orderStatus } = order;
  const changed = orderBetween({ ...body, orderId: undefined }, createUser, Boolean(agentCompanyId), createDate);
  partnerOrders.splice(partnerOrders.indexOf(changed), 1);
  Object.assign(order, changed, { orderId, orderNo });
  setState(order, orderStatus);
}

// The first orders

const line = (productId: string, packs: number, more: Body = {}): Body => ({ ...lineOf(findGoods(productId)!, packs), ...more });

/** As somebody has entered it so many days ago, and as far as it has come by now. */
function enter(state: OrderState, days: number, relation: string, lines: Body[], more: Body = {}): StoredOrder {
  const body = { customerId: relation, orderMerchandiseDTO: lines, ...more };
  const order = orderBetween(body, days % 2 ? 'wangfang' : 'chenjing', true, daysAgo(days, '10:20').getTime());
  const hasLeft = consignmentStates.includes(state);
  setState(order, hasLeft ? 'IN_THE_WAREHOUSE_ORDER_STATUS' : state);
  if (hasLeft) sendAway(order, state, days);
  return order;
}

const states: OrderState[] = [
  ...(['ACCEPT_ORDER_STATUS', 'PENDING_ORDER_STATUS', 'MAKING_ORDER_STATUS', 'IN_THE_WAREHOUSE_ORDER_STATUS'] as const),
  ...(['IN_THE_WAREHOUSE_ORDER_STATUS', 'In_Local_Warehouse', 'TO_BE_DELIVERED_ORDER_STATUS', 'LOADING_ORDER_STATUS'] as const),
  ...(['ON_THE_WAY_ORDER_STATUS', 'THE_ARRIVAL_ORDER_STATUS', 'STORAGE_ORDER_STATUS'] as const),
];
states.forEach((state, index) =>
  enter(state, index + 3, index % 3 ? '2001-2102' : '2003-2106', [line('7001', 4 + index), line('7003', 2 + (index % 2))]),
);

const tied = { ...line('7005', 2), policyType: 'Tying' };
enter('AGENT_APPROVAL_STATUS', 2, '2001-2101', [line('7003', 20, { orderMerchandiseDTOList: [tied] }), line('7002', 40)], {
  ...{ useCutBillFlag: '0', earnestMoney: 300, orderRemarks: '送到工地东门，找沈工签收' },
  ...{ orderAccessory: 'goods/tiles.png', orderAccessoryName: '铺贴示意图' },
});
const remote = { warehouseType: 'DIFFERENT_WAREHOUSE', warehouseId: '8101', warehouseName: '华东中转仓' };
enter('AGENT_APPROVAL_STATUS', 1, '2001-2101', [line('7005', 6, remote)], {
  orderAccessory: 'sample.docx',
  orderAccessoryName: '补充协议',
});
enter('AGENT_APPROVAL_STATUS', 1, '2003-2106', [line('7004', 3)]);
enter('AGENT_APPROVAL_STATUS', 3, '2001-2102', [line('7001', 4), line('7003', 2)]);
enter('IN_THE_WAREHOUSE_ORDER_STATUS', 2, '2001-2101', [line('7002', 10), line('7005', 8, remote), line('7003', 5)]);
// The look-up of companies knows nothing of this seller.
Object.assign(enter('ACCEPT_ORDER_STATUS', 2, '2001-2104', [line('7001', 3)]), {
  ...{ supplierEnterpriseId: '2999', supplierName: '老街瓷器铺', supplierEnterpriseShortName: null },
});
const byPlatform = enter('TO_BE_DELIVERED_ORDER_STATUS', 2, '2001-2101', [line('7002', 12)]);
Object.assign(
  consignments.find(({ orderNo }) => orderNo === byPlatform.orderNo)!,
  { logisticsCompanyType: 'KOLTAPAXEL' },
);
