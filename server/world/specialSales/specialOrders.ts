import type { WrittenDate } from '@/core/unit/dates';
import { orderStates, payTerms, toPayTerm } from '@/vocabulary/orders';
import { approver, askFor, decide, withhold } from '../approvals';
import { depositWithin } from '../deposits';
import { createOrder, findOrder, setState, specialOrders, type StoredOrder } from '../ordering/orders';
import { findPartner } from '../partners';
import { type Body, refuse } from '../record';
import { findStaff } from '../staff';

/** What the platform does with special orders of every kind. */

/** So much of a product, at this price. `more` is what sets a line apart. */
export type SpecialGoods = readonly [productId: string, quantity: number, unitPrice: number, more?: Body];

interface Entry {
  orderCategory: string;
  approvalType: string;
  customerId: string;
  /** Each product, followed by what belongs to it. */
  lines: readonly (readonly SpecialGoods[])[];
  createUser?: string;
  createDate?: WrittenDate;
}

/** An order that nobody has submitted yet. */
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

/** Special orders name the unit of each line, and of what belongs to it, a second time. */
export function nameUnits({ orderMerchandiseDTO }: StoredOrder): void {
  for (const line of orderMerchandiseDTO)
    for (const each of [line, ...((line['orderMerchandiseDTOList'] ?? []) as Body[])]) each['unitName'] = each['smallestUnitName'];
}

export function findSpecial(asked: Body): StoredOrder {
  return findOrder(asked) ?? refuse('订单不存在或已被处理');
}

/** An order as a detail asks for it: in a state. What is none asks for any. */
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

/** Has the approver decide on an order, which is in this state since. */
export function decideOn(order: StoredOrder, state: StoredOrder['orderStatus'], date: Date): void {
  decide(order.orderNo, approver, state === 'INVALID_ORDER_STATUS' ? 'Already_Fail' : 'Already_Ratify', date);
  setState(order, state);
}

/** How it is paid. The payments of a plan have fields of their own. */
export function settleTerms({ orderNo, paymentTerms }: Body): void {
  const { payTerm, ...terms } = paymentTerms as Body;
  Object.assign(unsubmitted({ orderNo }), { payTerm: toPayTerm(payTerm), paymentTerms: terms, ...terms });
}

/** An order that can still be changed, as nobody has decided on it. */
export function findUndecided(asked: Body): StoredOrder {
  const order = findSpecial(asked);
  if (!['Wait_Submit', 'PENDING_REVIEW_ORDER_STATUS'].includes(order.orderStatus)) throw '订单已审批，不能修改';
  return order;
}

/** The same where the two sides may agree on it until the order is approved. */
export function agreeOnTerms({ orderNo, paymentTerms }: Body): void {
  Object.assign(findUndecided({ orderNo }), termsOf(paymentTerms as Body));
}

/** The terms of an order as a client names them. The platform writes number and name the wrong way round. */
export function termsOf({ payTerm: given, ...terms }: Body): Body {
  const term = payTerms.find(({ payTerm }) => payTerm === toPayTerm(given));
  const paymentTerms = { ...terms, codeListId: term?.label, codeListName: term && 'code' in term ? term.code : undefined };
  return { payTerm: term?.payTerm, maxPayDayAfterReceipt: terms['maxPayDayAfterReceipt'], paymentTerms };
}

export function settleDeposit({ orderNo, earnestMoney }: Body): void {
  const order = findUndecided({ orderNo });
  order['earnestMoney'] = depositWithin(order['orderDealTotalPrice'], earnestMoney);
}
