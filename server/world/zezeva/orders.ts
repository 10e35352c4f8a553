import { approver, decide } from '../approvals';
import { sendAway } from '../ordering/consignments';
import { daysAgo } from '../dates';
import { findGoods } from '../goods';
import { lineOf, placeOrder, setState, type StoredOrder } from '../ordering/orders';

/** The company's purchases from a supplier with a trading account. The supplier sees the same orders as sales. */

const buy = (days: number, ...lines: [productId: string, packs: number][]): StoredOrder => {
  const orderMerchandiseDTO = lines.map(([productId, packs]) => lineOf(findGoods(productId)!, packs));
  const createDate = daysAgo(days, '15:05').getTime();
  const order = placeOrder({ customerId: '3001', orderMerchandiseDTO }, 'Purchase', { createUser: 'chenjing', createDate });
  decide(order.orderNo, approver, 'Already_Ratify', new Date(createDate + 3_600_000));
  return order;
};

setState(buy(3, ['7001', 12], ['7002', 30]), 'ACCEPT_ORDER_STATUS');
setState(buy(4, ['7001', 5]), 'ACCEPT_ORDER_STATUS');
const settled = buy(5, ['7002', 8]);
setState(settled, 'ACCEPT_ORDER_STATUS');
Object.assign(settled, { whetherCancle: false, staffDTOS: [{ businessManagerName: '倪虹' }, { businessManagerName: '骆承志' }] });
const onTheWay = buy(6, ['7001', 20]);
setState(onTheWay, 'IN_THE_WAREHOUSE_ORDER_STATUS');
sendAway(onTheWay, 'ON_THE_WAY_ORDER_STATUS', 4);
