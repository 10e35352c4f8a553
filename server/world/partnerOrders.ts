import type { OrderState } from '@/vocabulary/orders';
import { ownCompany } from './companies';
import { sendAway } from './consignments';
import { billNumber, daysAgo } from './dates';
import { findGoods } from './goods';
import { createOrder, findOrder, lineOf, partnerOrders, setState, type StoredOrder } from './orders';
import { findPartner, type PartnerRecord } from './partners';
import { priceOrder } from './pricing';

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
export function priceBetween(body: Body): Body {
  const { supplierEnterpriseId, purchaseEnterpriseId } = parties(String(body['customerId']));
  return { ...priceOrder(body, 'Sale'), supplierEnterpriseId, purchaseEnterpriseId };
}

/** An order as somebody has entered it, for a customer of the own company's principals or for the own company's buyer. */
export function orderBetween(body: Body, createUser: string, isAgency: boolean, createDate?: number): StoredOrder {
  const order = Object.assign(createOrder(body, 'Sale', { createUser, createDate }), parties(String(body['customerId'])));
  Object.assign(order, {
    ...{ orderType: 'Purchase', orderNo: billNumber(isAgency ? 'DL' : 'CG', order.orderId.slice(-4), new Date(order['createDate'])) },
    ...(isAgency ? { agentCompanyId: ownCompany, orderCategory: agencyCategory } : { orderCategory: 'OrderCategory_Normal_Order' }),
  });
  setState(order, isAgency ? waiting : 'PENDING_REVIEW_ORDER_STATUS');
  partnerOrders.unshift(order);
  return order;
}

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

const states: OrderState[] = [
  ...(['AGENT_APPROVAL_STATUS', 'ACCEPT_ORDER_STATUS', 'PENDING_ORDER_STATUS', 'MAKING_ORDER_STATUS'] as const),
  ...(['IN_THE_WAREHOUSE_ORDER_STATUS', 'In_Local_Warehouse', 'TO_BE_DELIVERED_ORDER_STATUS', 'LOADING_ORDER_STATUS'] as const),
  ...(['ON_THE_WAY_ORDER_STATUS', 'THE_ARRIVAL_ORDER_STATUS', 'STORAGE_ORDER_STATUS'] as const),
];

function enter(state: OrderState, index: number, body: Body): StoredOrder {
  const order = orderBetween(body, ['wangfang', 'chenjing'][index % 2]!, true, daysAgo(index + 1, '10:20').getTime());
  const isShipped = states.indexOf(state) > states.indexOf('In_Local_Warehouse');
  setState(order, isShipped ? 'IN_THE_WAREHOUSE_ORDER_STATUS' : state);
  if (isShipped) sendAway(order, state, index);
  return order;
}

states.forEach((state, index) => {
  const orderMerchandiseDTO = [line('7001', 4 + index), line('7003', 2)];
  enter(state, index, { customerId: index % 2 ? '2003-2106' : '2001-2102', orderMerchandiseDTO });
});
