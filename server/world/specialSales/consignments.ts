import Big from 'big.js';
import { specialOrders } from '../ordering/orders';
import { taxIn } from '../ordering/pricing';
import type { Body } from '../record';

/** Special orders travel as all others do. Their screens name both ends of the way differently. */

const add = (amounts: number[]): number => amounts.reduce((sum, amount) => sum.plus(amount), Big(0)).toNumber();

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
    qutity: add(lines.map(({ businessQuantity }: Body) => Number(businessQuantity))),
    tax: add(
      lines.map(({ dealPrice, businessQuantity, taxRate }: Body) => taxIn(Big(dealPrice ?? 0).times(businessQuantity), taxRate).toNumber()),
    ),
  };
}
