import { math } from '@/core/unit/money';
import { specialOrders } from '../ordering/orders';
import type { Body } from '../record';

/** Special orders are shipped like all others, but their screens use other field names for the sender and the receiver. */

/** Whether an order or a consignment is special. Such ones are only listed if the request names their category. */
export const isSpecial = ({ orderCategory }: Body): boolean => specialOrders.some((order) => order['orderCategory'] === orderCategory);

const renamed = (record: Body, from: RegExp, to: string): Body =>
  Object.fromEntries(
    Object.entries(record)
      .filter(([name]) => from.test(name))
      .map(([name, value]) => [name.replace(from, to), value]),
  );

/** A consignment as the client gets it. For special sales, the receiver's place is in the sender's fields. */
export function asSpecial<Row extends Body>(consignment: Row): Row {
  if (!isSpecial(consignment) || consignment['orderType'] === 'Purchase') return consignment;
  const { orderMerchandiseDTOS: lines, recipientAreaName: senderAreaCode } = consignment;
  return {
    ...consignment,
    ...renamed(consignment, /^recipient/, 'sender'),
    senderAreaCode,
    discountTotalPrice: consignment['orderDealTotalPrice'],
    ...(consignment['returnApplyNo'] && { deliveryApplyNo: undefined }),
    qutity: math.add(...lines.map(({ businessQuantity }: Body) => businessQuantity)),
  };
}
