import { approver, askFor, decide } from '../approvals';
import { ownCompany } from '../companies';
import { billNumber } from '../dates';
import { changeOrder, createOrder, findOrder, partnerOrders, type Placing, placeOrder, setState, type StoredOrder } from './orders';
import { agreesOnPrices, connectionOf, isBetweenPartners, partiesOf, sellerIn } from '../zezeva/partnerRelations';
import { priceOrder, type Pricing } from './pricing';
import { spendVouchers } from './vouchers';
import { type Body, refuse } from '../record';

/** Orders between partners, placed by themselves or with the company as the buyer's agent. */

export const agencyCategory = 'ORDER_CATEGORY_AGENT_ORDER';

/** The pricing for a relation: by the seller's policies, or at the agreed prices. */
const pricingFor = (relation: unknown): Pricing => (agreesOnPrices(partiesOf(relation).buyer) ? 'offered' : 'policies');

export function priceBetween(body: Body, pricing = pricingFor(body['customerId'])): Body {
  const { seller, buyer } = partiesOf(body['customerId']);
  return { ...priceOrder(body, 'Sale', pricing), supplierEnterpriseId: seller.companyId, purchaseEnterpriseId: buyer.companyId };
}

/** Makes an order between two partners without adding it to a list. An agent's order is approved before the seller sees it. */
function createBetween(body: Body, isAgency: boolean, placing: Placing): StoredOrder {
  const relation = String(body['customerId']);
  const { seller, buyer } = partiesOf(relation);
  const order = createOrder(body, 'Sale', { ...placing, pricing: placing.pricing ?? pricingFor(relation) });
  Object.assign(order, {
    supplierId: relation,
    supplierEnterpriseId: seller.companyId,
    supplierName: seller.shortname,
    supplierEnterpriseShortName: seller.shortname,
    purchaseEnterpriseId: buyer.companyId,
    customerEnterpriseId: buyer.companyId,
    customerId: relation,
    customerName: buyer.shortname,
    purchaseEnterpriseShortName: buyer.shortname,
    ...connectionOf(buyer),
    zezevaDemandConnection: connectionOf(buyer).connectionFlag,
    orderType: 'Purchase',
    orderNo: billNumber(isAgency ? 'DL' : 'CG', order.orderId.slice(-4), new Date(order['createDate'])),
    ...(isAgency ? { agentCompanyId: ownCompany, orderCategory: agencyCategory } : { orderCategory: 'OrderCategory_Normal_Order' }),
  });
  setState(order, isAgency ? 'AGENT_APPROVAL_STATUS' : 'PENDING_REVIEW_ORDER_STATUS');
  return order;
}

export function placeBetween(...given: Parameters<typeof createBetween>): StoredOrder {
  const order = createBetween(...given);
  spendVouchers(order);
  partnerOrders.unshift(order);
  askFor(order.orderNo);
  return order;
}

/** Sellers with a trading account approve orders outside the application: here, after two minutes. */
export function approveBetween(): void {
  const since = Date.now() - 120_000;
  for (const order of partnerOrders) {
    if (order.orderStatus !== 'PENDING_REVIEW_ORDER_STATUS' || order.createDate > since) continue;
    decide(order.orderNo, approver, 'Already_Ratify');
    setState(order, 'ACCEPT_ORDER_STATUS');
  }
}

// Purchases by the company itself or by a partner, which depends on the relation

/** The type of an order from the company's view. A customer's purchase from the company is its sale. */
const ownType = ({ customerId }: Body): StoredOrder['orderType'] => (sellerIn(customerId) === ownCompany ? 'Sale' : 'Purchase');
const isOfOthers = (body: Body): boolean => isBetweenPartners(body['customerId']) && ownType(body) === 'Purchase';

export const pricePurchase = (body: Body, pricing?: Pricing): Body =>
  isOfOthers(body) ? priceBetween(body, pricing) : priceOrder(body, ownType(body), pricing);

export const placePurchase = (body: Body, placing: Placing): StoredOrder =>
  isOfOthers(body) ? placeBetween(body, false, placing) : placeOrder(body, ownType(body), placing);

/** Replaces the content of a waiting order between partners. Its number, date and author stay. */
export function changeBetween(order: StoredOrder, body: Body): void {
  const { orderId, orderNo, createUser, createDate, agentCompanyId, orderStatus, pricing: before } = order;
  const pricing = before === 'openPacking' ? before : undefined;
  Object.assign(order, createBetween(body, Boolean(agentCompanyId), { createUser, createDate, pricing }), { orderId, orderNo });
  setState(order, orderStatus);
}

export function changePurchase(body: Body): void {
  if (!isOfOthers(body)) return void changeOrder(body);
  const order = findOrder(body) ?? refuse('订单不存在');
  if (order.orderStatus !== 'PENDING_REVIEW_ORDER_STATUS') throw '订单已审批，不能修改';
  changeBetween(order, body);
}
