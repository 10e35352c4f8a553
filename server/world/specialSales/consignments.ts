import { math } from '@/core/unit/money';
import { specialOrders } from '../ordering/orders';
import type { Body } from '../record';

/** Special orders travel as all others do. Their screens name both ends of the way differently. */

/** Whether an order or a consignment is of a kind that is listed only where somebody asks for it. */
export const isSpecial = ({ orderCategory }: Body): boolean => specialOrders.some((order) => order['orderCategory'] === orderCategory);

const renamed = (record: Body, from: RegExp, to: string): Body =>
  Object.fromEntries(
    Object.entries(record)
      .filter(([name]) => from.test(name))
      .map(([name, value]) => [name.replace(from, to), value]),
  );

/** A consignment as it is read: the place to which special ones go stands where others have the sender, unless a supplier sends them. */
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
