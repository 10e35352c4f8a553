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
  const { receiverName: recipientName, receiverPhone: recipientPhone, orderMerchandiseDTOS: lines } = consignment;
  return {
    ...consignment,
    ...renamed(consignment, /^receiver/, 'sender'),
    recipientName,
    recipientPhone,
    discountTotalPrice: consignment['orderDealTotalPrice'],
    ...(consignment['returnApplyNo'] && { deliveryApplyNo: undefined }),
    qutity: add(lines.map(({ businessQuantity }: Body) => Number(businessQuantity))),
    tax: add(
      lines.map(({ dealPrice, businessQuantity, taxRate }: Body) => taxIn(Big(dealPrice ?? 0).times(businessQuantity), taxRate).toNumber()),
    ),
  };
}

/** A shipment as others are sent, out of one that names its lines alone. */
export function fromConfigured(body: Body): Body {
  const { orderMerchandiseDTOS: lines, ...rest } = body;
  if (!lines) return body;
  const { fromLng, fromLat, toLng, toLat, senderId: _sender, volume: _volume, weight: _weight, ...way } = rest;
  return {
    fromLng,
    fromLat,
    toLng,
    toLat,
    ...Object.fromEntries(Object.entries(way).filter(([name]) => /^(sender|numberPlate|driver|logistics|shipper)/.test(name))),
    ...renamed(way, /^recipient/, 'receiver'),
    receiverAreaCode: way['recipientAreaName'],
    orderDTOList: (lines as Body[]).map(({ id, shipmentsQuantity }) => ({
      orderNo: orderWith(id)?.orderNo,
      orderMerchandiseDTO: [{ orderMerchandiseId: id, shipmentsQuantity }],
    })),
  };
}

const orderWith = (lineId: unknown) =>
  specialOrders.find(({ orderMerchandiseDTO }) =>
    orderMerchandiseDTO.some((line) => [line, ...((line['orderMerchandiseDTOList'] ?? []) as Body[])].some(({ id }) => id === lineId)),
  );
