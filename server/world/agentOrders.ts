import { daysAgo, inDays } from './dates';
import { findGoods } from './goods';
import { findOrder, lineOf, type StoredOrder } from './orders';
import { buyersFrom, connectionOf, orderBetween, principals, relationOf } from './partnerOrders';
import { projects } from './projects';

/** What the own company enters for the customers of others. */

type Body = Record<string, any>;

/** Those of one company, or of all. */
export const customersOf = (id?: unknown): Body[] =>
  principals
    .filter(({ companyId }) => !id || companyId === String(id))
    .flatMap((seller) =>
      buyersFrom(seller.companyId).map((buyer) => ({
        ...{ companyId: buyer.companyId, companyName: buyer.shortname, shortname: buyer.shortname, relationId: relationOf(seller, buyer) },
        ...{ ...connectionOf(buyer), resourceType: 'COMMON' },
      })),
    );

const line = (productId: string, packs: number, more: Body = {}): Body => ({ ...lineOf(findGoods(productId)!, packs), ...more });

const enter = (body: Body, time: string): StoredOrder => orderBetween(body, 'wangfang', true, daysAgo(1, time).getTime());

/** Its approval has begun. */
const inApproval = enter({ customerId: '2001-2101', useCutBillFlag: '0', orderMerchandiseDTO: [line('7001', 30)] }, '14:10');

// With everything that an order can have: who changes one thing of it must lose none of the others.
enter(
  {
    customerId: '2001-2104',
    orderMerchandiseDTO: [line('7003', 20, { orderMerchandiseDTOList: [line('7005', 2, { policyType: 'Tying' })] }), line('7001', 40)],
    paymentTerms: { firstPayTime: inDays(10), firstPayMoney: 5000, secondPayTime: inDays(40), secondPayMoney: 3278 },
    earnestMoney: 800,
    itemNumber: projects[0]?.projectNo,
    orderRemarks: '客户自提，提前一天备好',
    orderAccessory: 'goods/paint.png',
    orderAccessoryName: '色卡',
  },
  '16:05',
);

/** Refuses, with the reason, who wants to change an order that is no longer open to it. */
export function checkChange(asked: Body): void {
  const order = findOrder(asked);
  if (!order) throw '订单不存在';
  if (!['AGENT_APPROVAL_STATUS', 'PENDING_REVIEW_ORDER_STATUS'].includes(order.orderStatus)) throw '订单已审批，不能修改';
  if (order === inApproval) throw '订单正在审批，暂时不能修改';
}
