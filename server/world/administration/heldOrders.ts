/*
 * Seeds the sales that are held back and records the verdict on each. While the module loads, hold
 * creates new orders and passes them to tellAsked, whereas past wraps sales that already stand in
 * orders. Both yield Held objects that share the stored order rather than copy it. releaseOrRefuse
 * later changes such an object in place, and a release also puts its order at the front of orders.
 */
import type { OverdueOrder, OverdueState } from '@/api/records/administration/approvals';
import { decide, tellAsked } from '../approvals';
import { daysAgo } from '../dates';
import { findGoods } from '../goods';
import { createOrder, lineOf, orders, type StoredOrder } from '../ordering/orders';
import { customers } from '../partners';

/** A sale that is held back because of its customer's overdue debt. Once released, it is also listed with the other sales. */
export interface Held {
  order: StoredOrder;
  overdueStatus: OverdueState;
  more: Pick<OverdueOrder, 'timeoutAccount' | 'staffDTOS' | 'contractEditDTO'>;
}

/**
 * The buyers are taken by position, up to place 3, so fewer than four matches would make hold
 * throw while the module loads.
 */
const buyers = customers.filter(({ payment, resourceType }) => payment.codeListId === '2' && resourceType === 'COMMON');
const manager = { staffDTOS: [{ staffName: '王芳' }, { staffName: '赵明轩' }] };

const hold = (place: number, days: number, { isAudit, ...more }: Held['more'] & { isAudit?: boolean }): Held => {
  const orderMerchandiseDTO = [lineOf(findGoods('7001')!, 2 + place), lineOf(findGoods('7003')!, 1)];
  const body = { customerId: buyers[place]!.relationId, orderMerchandiseDTO };
  const placing = { createUser: 'linjianjun', createDate: daysAgo(days, '10:30').getTime() };
  const order = createOrder(body, 'Sale', placing);
  // Object.assign returns the same order, so isAudit is set on the stored sale itself, as
  // undefined where the caller gave none.
  tellAsked(Object.assign(order, { isAudit }), order.orderNo);
  // The spread of more comes last, so an explicit staffDTOS: undefined also replaces the default
  // managers.
  return { order, overdueStatus: 'PENDING_REVIEW_ORDER_STATUS', more: { ...manager, ...more } };
};

/** A sale that was held back before, and was decided on. */
const past = (state: StoredOrder['orderStatus'], overdueStatus: OverdueState): Held => {
  // A sale in this state must already be in orders at load time; the last match in the list is
  // taken.
  const order = orders.findLast(({ orderType, orderStatus }) => orderType === 'Sale' && orderStatus === state)!;
  return { order, overdueStatus, more: { ...manager, timeoutAccount: '12800.00' } };
};

export const heldOrders: Held[] = [
  hold(0, 1, { timeoutAccount: '86500.50', contractEditDTO: { contractName: '年度供货合同', contractNo: 'HT2026-018' } }),
  // The debt has been paid since.
  hold(1, 2, { timeoutAccount: 0, contractEditDTO: { contractName: undefined, contractNo: 'HT2026-023' } }),
  hold(2, 2, { staffDTOS: undefined }),
  // This order waits for another approver.
  hold(3, 3, { timeoutAccount: '3200.00', isAudit: false }),
  past('IN_THE_WAREHOUSE_ORDER_STATUS', 'ACCEPT_ORDER_STATUS'),
  past('INVALID_ORDER_STATUS', 'INVALID_ORDER_STATUS'),
];

export function releaseOrRefuse(held: Held, userName: string, verdict: string, remark: string): void {
  decide(held.order.orderNo, userName, verdict, new Date(), remark);
  // Any verdict other than this one counts as a refusal, and the order then stays out of orders.
  const isReleased = verdict === 'Already_Ratify';
  held.overdueStatus = isReleased ? 'ACCEPT_ORDER_STATUS' : 'INVALID_ORDER_STATUS';
  if (isReleased) orders.unshift(held.order);
}
