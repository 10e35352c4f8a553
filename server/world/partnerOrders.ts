import { ownCompany } from './companies';
import { billNumber } from './dates';
import { createOrder, partnerOrders, type Placing, placeOrder, setState, type StoredOrder } from './orders';
import { agreesOnPrices, connectionOf, isBetweenPartners, partiesOf } from './partnerRelations';
import { priceOrder, type Pricing } from './pricing';
import type { Body } from './record';

/** How partners order from each other: by themselves, or with the own company as the buyer's agent. */

export const agencyCategory = 'ORDER_CATEGORY_AGENT_ORDER';

/** By the seller's policies, or at the price that was agreed on. */
const pricingFor = (relation: unknown): Pricing => (agreesOnPrices(partiesOf(relation).buyer) ? 'offered' : 'policies');

export function priceBetween(body: Body, pricing = pricingFor(body['customerId'])): Body {
  const { seller, buyer } = partiesOf(body['customerId']);
  return { ...priceOrder(body, 'Sale', pricing), supplierEnterpriseId: seller.companyId, purchaseEnterpriseId: buyer.companyId };
}

/** An order between two partners that does not stand anywhere yet. What an agent enters is approved before the seller hears of it. */
export function createBetween(body: Body, isAgency: boolean, placing: Placing): StoredOrder {
  const relation = String(body['customerId']);
  const { seller, buyer } = partiesOf(relation);
  const order = createOrder(body, 'Sale', { ...placing, pricing: placing.pricing ?? pricingFor(relation) });
  Object.assign(order, {
    ...{ supplierId: relation, supplierEnterpriseId: seller.companyId, supplierName: seller.shortname },
    ...{ supplierEnterpriseShortName: seller.shortname, purchaseEnterpriseId: buyer.companyId, customerEnterpriseId: buyer.companyId },
    ...{ customerId: relation, customerName: buyer.shortname, purchaseEnterpriseShortName: buyer.shortname },
    ...{ ...connectionOf(buyer), zezevaDemandConnection: connectionOf(buyer).connectionFlag },
    ...{ orderType: 'Purchase', orderNo: billNumber(isAgency ? 'DL' : 'CG', order.orderId.slice(-4), new Date(order['createDate'])) },
    ...(isAgency ? { agentCompanyId: ownCompany, orderCategory: agencyCategory } : { orderCategory: 'OrderCategory_Normal_Order' }),
  });
  setState(order, isAgency ? 'AGENT_APPROVAL_STATUS' : 'PENDING_REVIEW_ORDER_STATUS');
  return order;
}

export function placeBetween(...given: Parameters<typeof createBetween>): StoredOrder {
  const order = createBetween(...given);
  partnerOrders.unshift(order);
  return order;
}

// Purchases: the relation tells whether they are the own company's or a partner's.

export const pricePurchase = (body: Body, pricing?: Pricing): Body =>
  isBetweenPartners(body['customerId']) ? priceBetween(body, pricing) : priceOrder(body, 'Purchase', pricing);

export const placePurchase = (body: Body, placing: Placing): StoredOrder =>
  isBetweenPartners(body['customerId']) ? placeBetween(body, false, placing) : placeOrder(body, 'Purchase', placing);
