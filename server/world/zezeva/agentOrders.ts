import { consignmentStates, type OrderState } from '@/vocabulary/orders';
import { approver, decide } from '../approvals';
import { consignments, sendAway } from '../ordering/consignments';
import { billNumber, daysAgo, inDays } from '../dates';
import { findGoods } from '../goods';
import { findOrder, lineOf, setState, type StoredOrder } from '../ordering/orders';
import { changeBetween, placeBetween } from '../ordering/partnerOrders';
import { projects } from '../projects';
import { type Body, refuse } from '../record';

/** Orders that the company places as an agent, for customers of other companies. */

const line = (productId: string, packs: number, more: Body = {}): Body => ({ ...lineOf(findGoods(productId)!, packs), ...more });
const tied = { ...line('7005', 2), policyType: 'Tying' };
// The markups give the additional price for this warehouse.
const remote = { warehouseType: 'DIFFERENT_WAREHOUSE', warehouseId: '8101', warehouseName: '华东中转仓' };

/** Enters an order of some days ago, and moves it to the given state. */
function enter(state: OrderState, days: number, relation: string, lines: Body[], more: Body = {}): StoredOrder {
  const body = { customerId: relation, orderMerchandiseDTO: lines, ...more };
  const createUser = days % 2 ? 'wangfang' : 'chenjing';
  const order = placeBetween(body, true, { createUser, createDate: daysAgo(days, '10:20').getTime() });
  if (state !== 'AGENT_APPROVAL_STATUS') decide(order.orderNo, approver, 'Already_Ratify', daysAgo(days, '11:05'));
  const hasLeft = [...consignmentStates, 'RETURN_ORDER_STATUS'].includes(state);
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

enter('AGENT_APPROVAL_STATUS', 2, '2001-2101', [line('7003', 20, { orderMerchandiseDTOList: [tied] }), line('7002', 40)], {
  useCutBillFlag: '0',
  earnestMoney: 300,
  orderRemarks: '送到工地东门，找沈工签收',
  orderAccessory: 'goods/tiles.png',
  orderAccessoryName: '铺贴示意图',
});
enter('AGENT_APPROVAL_STATUS', 1, '2001-2101', [line('7005', 6, remote), line('7004', 5, remote)], {
  orderAccessory: 'sample.docx',
  orderAccessoryName: '补充协议',
});
enter('AGENT_APPROVAL_STATUS', 1, '2003-2106', [line('7004', 3)]);
enter('AGENT_APPROVAL_STATUS', 3, '2001-2102', [line('7001', 4), line('7003', 2)]);
enter('IN_THE_WAREHOUSE_ORDER_STATUS', 2, '2001-2101', [line('7002', 10), line('7004', 8, remote), line('7003', 5)]);
// This seller is missing in the list of companies.
Object.assign(enter('ACCEPT_ORDER_STATUS', 2, '2001-2104', [line('7001', 3)]), {
  supplierEnterpriseId: '2999',
  supplierName: '老街瓷器铺',
  supplierEnterpriseShortName: undefined,
});
const returned = enter('RETURN_ORDER_STATUS', 9, '2001-2101', [line('7003', 3)]);
const byPlatform = enter('TO_BE_DELIVERED_ORDER_STATUS', 2, '2001-2101', [line('7002', 12)]);
const consignmentOf = (order: StoredOrder): Body => consignments.find(({ orderNo }) => orderNo === order.orderNo)!;
consignmentOf(byPlatform)['logisticsCompanyType'] = 'KOLTAPAXEL';
consignmentOf(returned)['returnApplyNo'] = billNumber('TH', returned.orderId);

/** An order whose approval has begun. */
const inApproval = enter('AGENT_APPROVAL_STATUS', 1, '2001-2101', [line('7001', 30)], { useCutBillFlag: '0' });
// An order with all possible fields, to test that a change of one field keeps the others
enter('AGENT_APPROVAL_STATUS', 1, '2001-2104', [line('7003', 20, { orderMerchandiseDTOList: [tied] }), line('7001', 40)], {
  paymentTerms: { firstPayTime: inDays(10), firstPayMoney: 5e3, secondPayTime: inDays(40), secondPayMoney: 3278 },
  earnestMoney: 800,
  itemNumber: projects[0]?.projectNo,
  orderRemarks: '客户自提，提前一天备好',
  orderAccessory: 'goods/paint.png',
  orderAccessoryName: '色卡',
});

/** Finds an order that can be changed. Otherwise it is refused with the reason. */
export function findChangeable(asked: Body): StoredOrder {
  const order = findOrder(asked) ?? refuse('订单不存在');
  if (!['AGENT_APPROVAL_STATUS', 'PENDING_REVIEW_ORDER_STATUS'].includes(order.orderStatus)) throw '订单已审批，不能修改';
  if (order === inApproval) throw '订单正在审批，暂时不能修改';
  return order;
}

export const changeAgentOrder = (body: Body): void => changeBetween(findChangeable(body), body);
