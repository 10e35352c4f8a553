import type { WrittenDate } from '@/core/unit/dates';
import { math } from '@/core/unit/money';
import type { OrderState } from '@/vocabulary/orders';
import { approver, askFor, decide } from '../approvals';
import { ownCompany } from '../companies';
import { billNumber, daysAgo, inDays } from '../dates';
import { depositWithin } from '../deposits';
import { findGoods, type Goods, goods, packingText } from '../goods';
import { customers, findPartner, onDelivery, type PartnerRecord, suppliers } from '../partners';
import { hasOwnTerms, priceOrder, type Pricing } from './pricing';
import { projects } from '../projects';
import { type Body, idsAfter, refuse } from '../record';
import { stockFor } from '../stock';
import { couponsFor, spendVouchers } from './vouchers';

/** The orders of the stand-in platform. Handlers change them in place, and a restart brings the first ones back. */

export interface StoredOrder extends Body {
  orderId: string;
  orderNo: string;
  orderType: 'Purchase' | 'Sale';
  orderStatus: OrderState | 'Wait_Submit';
  orderMerchandiseDTO: Body[];
  createDate: number;
  /** The way in which the order was priced. */
  pricing: Pricing;
}

const payTerms: Record<string, string> = { '0': 'CashPay', '1': 'CashShip', '2': 'CashOnDelivery', '4': 'Installment' };

const openPacking = 'Indefinite_Packing';

export const orders: StoredOrder[] = [];
/** Orders whose prices wait for an approval. They move to `orders` afterwards. */
export const applications: StoredOrder[] = [];
/** Orders for goods that are made or assembled for a customer. They are never in `orders`. */
export const specialOrders: StoredOrder[] = [];
/** Orders between two partners. For some of them, the company is the buyer's agent. */
export const partnerOrders: StoredOrder[] = [];
export const allOrders = (): StoredOrder[] => [...orders, ...applications, ...specialOrders, ...partnerOrders];
export const nextId = idsAfter(50_000);

export const findOrder = ({ orderId, orderNo }: Body): StoredOrder | undefined =>
  allOrders().find((order) => (orderId && order.orderId === String(orderId)) || (orderNo && order.orderNo === orderNo));

/** Finds an order that nobody has decided on. It can still be changed. */
export function findUndecided(asked: Body): StoredOrder {
  const order = findOrder(asked) ?? refuse('订单不存在或已被处理');
  if (!['Wait_Submit', 'PENDING_REVIEW_ORDER_STATUS', 'AGENT_APPROVAL_STATUS'].includes(order.orderStatus)) throw '订单已审批，不能修改';
  return order;
}

/** An order for changing, with the present stock of its goods. */
export function openOrder(asked: Body): StoredOrder | undefined {
  const order = findOrder(asked);
  const lines = order?.orderMerchandiseDTO.map((line) => ({ ...line, stockQuantity: stockFor(line['materialId'], line) }));
  return order && lines && { ...order, orderMerchandiseDTO: lines };
}

/** Sets the state of an order and of all its lines, including gifts and tied products. */
export function setState(order: StoredOrder, orderStatus: StoredOrder['orderStatus']): void {
  order.orderStatus = orderStatus;
  for (const line of order.orderMerchandiseDTO) {
    for (const each of [line, ...((line['orderMerchandiseDTOList'] ?? []) as Body[])]) Object.assign(each, { orderStatus });
    line['approvalFlag'] = orderStatus === 'PENDING_REVIEW_ORDER_STATUS';
  }
}

/** The seller and the buyer of an order, with the field names that both sides' lists use. */
function parties(relation: string, orderType: StoredOrder['orderType']): Body {
  const partner = findPartner(relation) ?? refuse('往来单位不存在');
  const { relationId, companyId, shortname, connectionFlag, zezevaFlag, resourceType } = partner;
  const orderCategory = resourceType === 'AGENT' ? 'ORDER_CATEGORY_AGENT_ORDER' : 'OrderCategory_Normal_Order';
  const common = { zezevaDemandConnection: connectionFlag, connectionFlag, zezevaFlag, orderCategory };
  return orderType === 'Purchase'
    ? {
        ...common,
        supplierId: relationId,
        supplierEnterpriseId: companyId,
        supplierName: shortname,
        supplierEnterpriseShortName: shortname,
        purchaseEnterpriseId: ownCompany,
      }
    : {
        ...common,
        customerId: relationId,
        purchaseEnterpriseId: companyId,
        customerEnterpriseId: companyId,
        customerName: shortname,
        supplierName: shortname,
        supplierEnterpriseId: ownCompany,
      };
}

/** Whether an order is approved and not cancelled. */
export const isBinding = ({ orderStatus }: Body): boolean => !/PENDING_REVIEW|INVALID|Wait_Submit/.test(orderStatus);

const firstDay = Date.now();
/** Whether an order is newer than the start of the platform. New orders are not paid yet. */
export const isNew = ({ createDate }: Body): boolean => createDate >= firstDay;

/** The amount that can still be ordered, within the credit limit. */
export function availableOf({ relationId, firstCredit }: PartnerRecord): number {
  // For customers' accounts, the company itself is the supplier, and has a relation with each of them.
  const companyId = findPartner(relationId)?.companyId;
  const used = orders.filter(
    (order) =>
      isNew(order) &&
      isBinding(order) &&
      ['CashPay', 'CashShip'].includes(order['payTerm']) &&
      [order['purchaseEnterpriseId'], order['supplierEnterpriseId']].includes(companyId),
  );
  return Math.max(0, math.subtract(firstCredit, ...used.map(({ orderDealTotalPrice }) => orderDealTotalPrice)));
}

/** The price that a company has paid another one for a product in their last order. */
export const lastPriceOf = (productId: unknown, buyer: string, seller: string): number | undefined =>
  [...orders, ...partnerOrders]
    .filter((order) => isBinding(order) && order['purchaseEnterpriseId'] === buyer && order['supplierEnterpriseId'] === seller)
    .flatMap(({ orderMerchandiseDTO }) => orderMerchandiseDTO)
    .find(({ materialId }) => materialId === String(productId))?.['unitPrice'];

/** Refuses an order that exceeds the partner's credit limit. */
function checkCredit(partner: PartnerRecord, total: number): void {
  const available = availableOf(partner);
  if (['0', '1'].includes(partner.payment.codeListId) && total > available) throw `下单信用限额不足，当前可用${available}元`;
}

/** The payment terms of an order: those agreed with the partner, or for typed prices those that the user has defined. */
function termsOf(body: Body, partner: PartnerRecord | undefined, pricing: Pricing, changed: Body): Body {
  const terms: Body = body['paymentTerms'] ?? {};
  if (hasOwnTerms(pricing)) {
    const { payTerm = changed['payTerm'], maxPayDayAfterReceipt = changed['maxPayDayAfterReceipt'] } = terms;
    return { payTerm: payTerm ?? 'UnKnown', maxPayDayAfterReceipt, paymentTerms: (payTerm && changed['paymentTerms']) || {} };
  }
  // Cash sales need no credit.
  const { codeListId = '', codeListName = '' } = (terms['payTerm'] === 'CashOnDelivery' ? onDelivery : partner?.payment) ?? {};
  return {
    payTerm: payTerms[codeListId],
    maxPayDayAfterReceipt: codeListId === '2' ? 30 : undefined,
    // As on the platform, the id and the name are exchanged.
    paymentTerms: { ...terms, codeListId: codeListName, codeListName: codeListId },
  };
}

/** Makes an order from the client's data. All prices are calculated again, so the client's amounts are ignored. */
function toOrder(body: Body, orderType: StoredOrder['orderType'], pricing: Pricing, changed: Body = {}): Body {
  const partner = findPartner(body['customerId']);
  const priced = priceOrder(body, orderType, pricing);
  const isOpenPacking = pricing === 'openPacking';
  const isCash = body['paymentTerms']?.payTerm === 'CashOnDelivery';
  if (partner && !isCash && !hasOwnTerms(pricing)) checkCredit(partner, priced['orderDealTotalPrice']);
  const orderMerchandiseDTO = (priced['orderMerchandiseDTO'] as Body[]).map((line) => {
    const children = (line['orderMerchandiseDTOList'] as Body[]).map((child) => ({ ...child, id: nextId(), itemId: nextId() }));
    return {
      ...line,
      id: nextId(),
      itemId: nextId(),
      orderMerchandiseDTOList: children,
      ...(isOpenPacking && { packingConfirm: openPacking }),
    };
  });
  const usesBalance = body['useCutBillFlag'] === '0' && priced['ordercutbillTotalPrice'] > 0;
  return {
    ...priced,
    ...parties(body['customerId'], orderType),
    orderMerchandiseDTO,
    orderType,
    ...(isOpenPacking && { packingConfirm: openPacking }),
    ...termsOf(body, partner, pricing, changed),
    useCutBillFlag: usesBalance ? 'UseCutBill' : 'Not_UseCutBill',
    orderCutbillDTOS: usesBalance
      ? [{ orderNo: billNumber('GZ', partner?.relationId ?? '', daysAgo(40)), cutbillPrice: priced['ordercutbillTotalPrice'] }]
      : [],
    // Fields that a change leaves out keep their old values.
    earnestMoney: depositWithin(priced['orderDealTotalPrice'], Number(body['earnestMoney'] ?? changed['earnestMoney']) || 0),
    itemNumber: body['itemNumber'] ?? changed['itemNumber'] ?? '',
    orderRemarks: body['orderRemarks'] ?? changed['orderRemarks'] ?? '',
    orderAccessory: body['orderAccessory'] ?? changed['orderAccessory'] ?? '',
    orderAccessoryName: body['orderAccessoryName'] ?? changed['orderAccessoryName'] ?? '',
  };
}

export interface Placing {
  createUser: string;
  createDate?: WrittenDate;
  pricing?: Pricing;
}

/** Makes an order without adding it to a list. */
export function createOrder(body: Body, orderType: StoredOrder['orderType'], placing: Placing): StoredOrder {
  const { createUser, createDate = Date.now(), pricing = 'policies' } = placing;
  const orderId = nextId();
  const orderNo = billNumber(orderType === 'Purchase' ? 'CG' : 'XS', orderId.slice(-4), new Date(createDate));
  const order = {
    ...toOrder(body, orderType, pricing),
    pricing,
    orderId,
    orderNo,
    createUser,
    createDate,
    whetherCancle: true,
  } as unknown as StoredOrder;
  setState(order, 'PENDING_REVIEW_ORDER_STATUS');
  return order;
}

export function placeOrder(...given: Parameters<typeof createOrder>): StoredOrder {
  const order = createOrder(...given);
  spendVouchers(order);
  orders.unshift(order);
  askFor(order.orderNo);
  return order;
}

/** The products, quantities and prices of an order as a text, to find out whether they were changed. */
const goodsOf = ({ orderMerchandiseDTO }: Body): string =>
  ((orderMerchandiseDTO ?? []) as Body[])
    .map((line) => [line['materialId'], Number(line['orderQuantity']), Number(line['unitPrice'])].join())
    .join(';');

/** The pricing of a changed order. It stays the same, but an offer only holds for its goods: for others the usual price was shown. */
const pricingOf = (order: StoredOrder, changed: Body): Pricing =>
  order.pricing === 'offered' && goodsOf(changed) !== goodsOf(order) ? 'policies' : order.pricing;

/** Prices an order again after a change of its lines. Its state stays the same. */
export function repriceOrder(order: StoredOrder, body: Body): StoredOrder {
  const pricing = pricingOf(order, body);
  Object.assign(order, toOrder(body, order.orderType, pricing, order), { pricing });
  setState(order, order.orderStatus);
  return order;
}

/** Removes an order from its list. */
export function removeOrder(asked: Body): void {
  const order = findOrder(asked) ?? refuse('订单不存在或已被处理');
  const list = [orders, applications, specialOrders, partnerOrders].find((each) => each.includes(order))!;
  list.splice(list.indexOf(order), 1);
}

export function changeOrder(body: Body): StoredOrder {
  const order = findOrder(body) ?? refuse('订单不存在');
  if (order.orderStatus !== 'PENDING_REVIEW_ORDER_STATUS') throw '订单已审批，不能修改';
  return repriceOrder(order, body);
}

/** A line with this number of packs, as the client sends it. */
export function lineOf({ productId, packings, unitPrice }: Goods, orderQuantity: number): Body {
  const [packing] = packings;
  const packed = packing && { packageValueList: packingText(packing), packingUnitDTOList: [packing] };
  return { materialId: productId, orderQuantity, unitPrice, warehouseType: 'LOCAL_WAREHOUSE', ...packed };
}

const states: OrderState[] = [
  'PENDING_REVIEW_ORDER_STATUS',
  'ACCEPT_ORDER_STATUS',
  'PENDING_ORDER_STATUS',
  'MAKING_ORDER_STATUS',
  'IN_THE_WAREHOUSE_ORDER_STATUS',
  'INVALID_ORDER_STATUS',
];

const place = <Row>(rows: Row[], index: number): Row => rows[index % rows.length]!;
const sold = goods.filter(({ isForbidden }) => !isForbidden);

/** Sets two instalments, one month and two months after the order. */
function payInHalves(order: StoredOrder): void {
  const total: number = order['orderDealTotalPrice'];
  const half = Math.round(total / 2);
  const after = (days: number): string => new Date(order['createDate'] + days * 86_400_000).toLocaleDateString('sv');
  Object.assign(order['paymentTerms'], {
    firstPayTime: after(30),
    firstPayMoney: half,
    secondPayTime: after(60),
    secondPayMoney: Math.round((total - half) * 100) / 100,
  });
}

/** Enters a first order. The higher the index, the older the order. */
function enter(index: number, orderType: StoredOrder['orderType'], partners: PartnerRecord[], users: string[]): void {
  const createDate = daysAgo(Math.floor(index / 4) + 1, `${17 - 2 * (index % 4)}:${12 + (index % 40)}`.padStart(5, '0')).getTime();
  const orderMerchandiseDTO = [lineOf(place(sold, index * 5), 2 + (index % 9)), lineOf(place(sold, index * 7 + 3), 1 + (index % 3))];
  const body = { customerId: place(partners, index).relationId, orderMerchandiseDTO };
  const order = placeOrder(body, orderType, { createUser: place(users, index), createDate });
  if (order['payTerm'] === 'Installment') payInHalves(order);
  const state = place(states, index);
  setState(order, state);
  if (state === 'PENDING_REVIEW_ORDER_STATUS') return;
  const decided = new Date(createDate + 3_600_000);
  decide(order.orderNo, approver, state === 'INVALID_ORDER_STATUS' ? 'Already_Fail' : 'Already_Ratify', decided);
}

/** The first orders of some weeks, with all partners who can order without paying first, or have enough credit. */
function fill(): void {
  const isFree = ({ payment, firstCredit }: PartnerRecord): boolean => !['0', '1'].includes(payment.codeListId) || firstCredit > 100_000;
  for (let index = 95; index >= 0; index -= 1) {
    enter(index, 'Sale', customers.filter(isFree), ['wangfang', 'zhaomingxuan', 'sunjiayi', 'zhousiyuan']);
    enter(index, 'Purchase', suppliers.filter(isFree), ['linjianjun', 'guoxiaodong', 'luowenjing']);
  }
}

/** A purchase order with all possible fields, to test that a change of one field keeps the others. */
function enterFull(): void {
  const [, tiles, paint] = goods as [Goods, Goods, Goods];
  const rollers = { ...lineOf(findGoods('7005')!, 2), policyType: 'Tying' };
  const body = {
    customerId: '3003',
    orderMerchandiseDTO: [
      { ...lineOf(paint, 20), orderMerchandiseDTOList: [rollers], demandDeliveryTime: `${inDays(20)} 00:00:00` },
      lineOf(tiles, 40),
    ],
    policyCouponInfoDTOList: couponsFor('2003', 2000),
    earnestMoney: 500,
    itemNumber: projects[0]?.projectNo,
    orderRemarks: '送货前一天电话通知，卸在二号门',
    orderAccessory: 'goods/paint.png',
    orderAccessoryName: '色卡',
  };
  const order = placeOrder(body, 'Purchase', { createUser: 'wangfang', createDate: daysAgo(1, '17:40').getTime() });
  const last = Math.round((order['orderDealTotalPrice'] - 9000) * 100) / 100;
  order['paymentTerms'].payDetailList = [3000, 3000, 3000, last].map((payMoney, index) => ({
    payNumber: index + 1,
    payTime: inDays(30 * (index + 1)),
    payMoney,
  }));
}

const empty = (fields: string): Body => Object.fromEntries(fields.split(' ').map((field) => [field, undefined]));

/** Empties the fields of the oldest order that waits for approval, since the platform leaves out empty fields. */
function emptyOldest(orderType: StoredOrder['orderType']): void {
  const order = orders.findLast((each) => each.orderType === orderType && each.orderStatus === 'PENDING_REVIEW_ORDER_STATUS')!;
  Object.assign(order, empty('policyCouponInfoDTOList promoPolicyGetDTOS orderCutbillDTOS ordercutbillTotalPrice earnestMoney'));
  Object.assign(order, empty('itemNumber orderRemarks orderAccessory orderAccessoryName'));
  for (const line of order.orderMerchandiseDTO)
    Object.assign(line, empty('selectedPolicyList policyType otherPolicyList orderMerchandiseDTOList warehouseName demandDeliveryTime'));
}

/** A purchase order with open packing. */
function enterOpenPacking(): void {
  const line = { ...lineOf(findGoods('7005')!, 3), volume: 0.6, weight: 6 };
  const body = { customerId: '3002', orderMerchandiseDTO: [line], orderRemarks: '按实际长度结算', earnestMoney: 20 };
  placeOrder(body, 'Purchase', { createUser: 'wangfang', createDate: daysAgo(1, '17:30').getTime(), pricing: 'openPacking' });
}

fill();
emptyOldest('Sale');
emptyOldest('Purchase');
enterOpenPacking();
enterFull();
