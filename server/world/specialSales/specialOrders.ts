import type { WrittenDate } from '@/core/unit/dates';
import { orderStates, payTerms, toPayTerm } from '@/vocabulary/orders';
import { approver, askFor, decide, withhold } from '../approvals';
import { depositWithin } from '../deposits';
import { createOrder, findOrder, findUndecided, setState, specialOrders, type StoredOrder } from '../ordering/orders';
import { findPartner } from '../partners';
import { type Body, refuse } from '../record';
import { findStaff } from '../staff';

/** Functions for all kinds of special orders. */

/** A quantity of a product at a price. `more` has special data of the line. */
export type SpecialGoods = readonly [productId: string, quantity: number, unitPrice: number, more?: Body];

interface Entry {
  orderCategory: string;
  approvalType: string;
  customerId: string;
  /** The lines: each product, followed by the goods that belong to it. */
  lines: readonly (readonly SpecialGoods[])[];
  createUser?: string;
  createDate?: WrittenDate;
}

/** Enters an order, which is not submitted yet. */
export function enterSpecial({ lines, createUser = 'wangfang', createDate = Date.now(), ...entry }: Entry): StoredOrder {
  const goods = lines.flat().map(([materialId, orderQuantity, unitPrice, more]) => ({ ...more, materialId, orderQuantity, unitPrice }));
  const body = { customerId: entry.customerId, orderMerchandiseDTO: goods };
  const order = createOrder(body, 'Sale', { createUser, createDate, pricing: 'typed' });
  const priced = order.orderMerchandiseDTO.map((line) => ({ ...line, unitName: line['smallestUnitName'] }) as Body);
  const partner = findPartner(entry.customerId);
  Object.assign(order, {
    orderCategory: entry.orderCategory,
    approvalType: entry.approvalType,
    supplierId: entry.customerId,
    orderMerchandiseDTO: lines.map((group) => {
      const [main, ...parts] = priced.splice(0, group.length);
      return { ...main, orderMerchandiseDTOList: parts };
    }),
    purchaseEnterpriseName: partner?.companyName,
    discountTotalPrice: order['orderDealTotalPrice'],
    staffDTOS: [createUser, 'zhaomingxuan'].map((userName) => ({ staffName: findStaff(userName)?.staffName })),
  });
  setState(order, 'Wait_Submit');
  withhold(order.orderNo);
  specialOrders.unshift(order);
  return order;
}

/** Adds the unit of each line a second time, since special orders have another field for it. */
export function nameUnits({ orderMerchandiseDTO }: StoredOrder): void {
  for (const line of orderMerchandiseDTO)
    for (const each of [line, ...((line['orderMerchandiseDTOList'] ?? []) as Body[])]) each['unitName'] = each['smallestUnitName'];
}

export function findSpecial(asked: Body): StoredOrder {
  return findOrder(asked) ?? refuse('订单不存在或已被处理');
}

/** Finds an order in one of the given states. An unknown state means any. */
export function readSpecial({ orderNo, orderStatus, orderStatusArray = [orderStatus] }: Body): StoredOrder | undefined {
  const order = findSpecial({ orderNo });
  const isMeant = (state: string): boolean => state === order.orderStatus || !(state in orderStates || state === 'Wait_Submit');
  return orderStatusArray.some(isMeant) ? order : undefined;
}

function unsubmitted(asked: Body): StoredOrder {
  const order = findSpecial(asked);
  if (order.orderStatus !== 'Wait_Submit') throw '订单已提交，不能修改';
  return order;
}

export function submitSpecial({ orderNoList }: Body): void {
  for (const order of (orderNoList as string[]).map((orderNo) => unsubmitted({ orderNo }))) {
    setState(order, 'PENDING_REVIEW_ORDER_STATUS');
    askFor(order.orderNo);
  }
}

/** Lets the approver decide on an order, which sets its state. */
export function decideOn(order: StoredOrder, state: StoredOrder['orderStatus'], date: Date): void {
  decide(order.orderNo, approver, state === 'INVALID_ORDER_STATUS' ? 'Already_Fail' : 'Already_Ratify', date);
  setState(order, state);
}

/** Sets the payment terms of an order. The instalments have separate fields. */
export function settleTerms({ orderNo, paymentTerms }: Body): void {
  const { payTerm, ...terms } = paymentTerms as Body;
  Object.assign(unsubmitted({ orderNo }), { payTerm: toPayTerm(payTerm), paymentTerms: terms, ...terms });
}

/** Sets the payment terms of an order until its approval. */
export function agreeOnTerms({ orderNo, paymentTerms }: Body): void {
  Object.assign(findUndecided({ orderNo }), termsOf(paymentTerms as Body));
}

/** Payment terms as the platform stores them. As on the platform, the id and the name are exchanged. */
export function termsOf({ payTerm: given, ...terms }: Body): Body {
  const term = payTerms.find(({ payTerm }) => payTerm === toPayTerm(given));
  const paymentTerms = { ...terms, codeListId: term?.label, codeListName: term && 'code' in term ? term.code : undefined };
  return { payTerm: term?.payTerm, maxPayDayAfterReceipt: terms['maxPayDayAfterReceipt'], paymentTerms };
}

export function settleDeposit({ orderNo, earnestMoney }: Body): void {
  const order = findUndecided({ orderNo });
  order['earnestMoney'] = depositWithin(order['orderDealTotalPrice'], earnestMoney);
}
