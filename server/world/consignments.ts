import type { OrderState } from '@/vocabulary/orders';
import { billNumber } from './dates';
import { partnerAddresses, vehicles, warehouseAddresses } from './logistics';
import { orders, setState, type StoredOrder } from './orders';

/** What has left a warehouse, or is about to: lines of one or more orders on one vehicle. */

type Body = Record<string, any>;

export interface Consignment extends Body {
  deliveryApplyNo: string;
  orderType: StoredOrder['orderType'];
  orderStatus: OrderState;
  /** When a consignment on the way will have arrived. */
  arrivesAt?: number;
  orderMerchandiseDTOS: Body[];
}

export const consignments: Consignment[] = [];
let lastId = 700;
const nextId = (): string => String(++lastId);

/** So long is everything on the way. */
const journey = 8_000;

export function setConsignmentState(consignment: Consignment, orderStatus: OrderState): void {
  consignment.orderStatus = orderStatus;
  consignment.arrivesAt = orderStatus === 'ON_THE_WAY_ORDER_STATUS' ? Date.now() + journey : undefined;
  consignment.orderMerchandiseDTOS.forEach((line) => void (line['orderStatus'] = orderStatus));
}

/** Lets arrive what is due. */
export function travel(): Consignment[] {
  const isDue = ({ arrivesAt }: Consignment): boolean => arrivesAt !== undefined && arrivesAt <= Date.now();
  consignments.filter(isDue).forEach((consignment) => setConsignmentState(consignment, 'THE_ARRIVAL_ORDER_STATUS'));
  return consignments;
}

/** Each main line of an order, followed by its gifts and tied products. */
const goodsOf = ({ orderMerchandiseDTO }: StoredOrder): Body[] =>
  orderMerchandiseDTO.flatMap((line) => [line, ...((line['orderMerchandiseDTOList'] ?? []) as Body[])]);

const leftOf = ({ leftQuantity, businessQuantity }: Body): number => leftQuantity ?? businessQuantity;

/** An order in stock, without what has left it already. */
export function inStock(order: StoredOrder): StoredOrder {
  if (order.orderStatus !== 'IN_THE_WAREHOUSE_ORDER_STATUS') return order;
  const rest = (lines: Body[]): Body[] =>
    lines
      .map((line) => ({ ...line, businessQuantity: leftOf(line), orderMerchandiseDTOList: rest(line['orderMerchandiseDTOList'] ?? []) }))
      .filter((line) => line.businessQuantity > 0 || line.orderMerchandiseDTOList.length);
  return { ...order, orderMerchandiseDTO: rest(order.orderMerchandiseDTO) };
}

/** Ships lines of orders. An order of which nothing is left in stock goes with them. */
export function ship({ orderDTOList, ...logistics }: Body): void {
  const shipped = (orderDTOList as Body[]).flatMap(({ orderNo, orderMerchandiseDTO }) => {
    const order = orders.find((candidate) => candidate.orderNo === orderNo);
    if (!order) throw `订单${orderNo}不存在`;
    return (orderMerchandiseDTO as Body[]).map((asked) => ({ order, asked }));
  });
  const [first] = shipped;
  if (!first) throw '请至少勾选一项发货';
  const lines = shipped.map(({ order, asked }): Body => {
    const line = goodsOf(order).find(({ id }) => id === asked['orderMerchandiseId']);
    if (!line) throw '商品不在订单中';
    const left = leftOf(line);
    const quantity = Number(asked['shipmentsQuantity']);
    if (quantity > left) throw `${line['productName']}发货量不能大于${left}`;
    line['leftQuantity'] = left - quantity;
    return { ...line, orderNo: order.orderNo, businessQuantity: quantity, orderConsignmentBillId: nextId(), orderMerchandiseDTOList: [] };
  });
  const { orderMerchandiseDTO: _lines, ...parties } = first.order;
  const consignment = {
    ...parties,
    ...logistics,
    deliveryApplyNo: billNumber('TY', nextId()),
    createDate: Date.now(),
    orderDealTotalPrice: lines.reduce((sum, line) => sum + Number(line['dealPrice'] ?? 0) * line['businessQuantity'], 0),
    orderMerchandiseDTOS: lines,
  } as unknown as Consignment;
  setConsignmentState(consignment, 'TO_BE_DELIVERED_ORDER_STATUS');
  consignments.unshift(consignment);
  for (const order of new Set(shipped.map((entry) => entry.order))) {
    if (goodsOf(order).every((line) => leftOf(line) === 0)) setState(order, 'TO_BE_DELIVERED_ORDER_STATUS');
  }
}

/** Puts a consignment's lines back into the stock from which they were to leave. */
export function takeBack(consignment: Consignment): void {
  for (const { id, businessQuantity, orderNo } of consignment.orderMerchandiseDTOS) {
    const order = orders.find((candidate) => candidate.orderNo === orderNo);
    if (!order) continue;
    const line = goodsOf(order).find((candidate) => candidate['id'] === id);
    if (line) line['leftQuantity'] += businessQuantity;
    setState(order, 'IN_THE_WAREHOUSE_ORDER_STATUS');
  }
  consignments.splice(consignments.indexOf(consignment), 1);
}

const stages: OrderState[] = [
  'TO_BE_DELIVERED_ORDER_STATUS',
  'LOADING_ORDER_STATUS',
  'ON_THE_WAY_ORDER_STATUS',
  'THE_ARRIVAL_ORDER_STATUS',
  'STORAGE_ORDER_STATUS',
];

/** Either end of a consignment's way, as it names them. */
function endOf(end: 'sender' | 'receiver', address: Body): Body {
  const [longitude, latitude] = address['coordinate']?.split(',') ?? [address['longitude'], address['latitude']];
  return {
    // The platform has these two the wrong way round.
    ...(end === 'sender' ? { toLng: longitude, toLat: latitude } : { fromLng: longitude, fromLat: latitude }),
    [`${end}Name`]: address['receiverName'] ?? address['linkmanName'],
    [`${end}Phone`]: address['phone'],
    [`${end}AddressId`]: address['addressId'],
    [`${end}Address`]: [
      address['provinceName'] ?? address['province'],
      address['cityName'] ?? address['market'],
      address['areaName'] ?? address['distinguish'],
      address['address'],
    ].join(''),
    [`${end}ProvinceCode`]: address['provinceCode'],
    [`${end}CityCode`]: address['cityCode'] ?? address['marketCode'],
    [`${end}AreaCode`]: address['areaCode'] ?? address['distinguishCode'],
  };
}

/** Every second order in the warehouse has left it, and is somewhere on its way. */
function fill(): void {
  const inWarehouse = orders.filter(({ orderStatus }) => orderStatus === 'IN_THE_WAREHOUSE_ORDER_STATUS');
  const leaving = inWarehouse.filter((_order, index) => index % 4 < 2).toReversed();
  leaving.forEach((order, index) => {
    const { orderNo, createDate } = order;
    const shipped = goodsOf(order).map(({ id, businessQuantity }) => ({
      orderMerchandiseId: id,
      shipmentsQuantity: businessQuantity,
    }));
    const { plateNumber, vehicleId, ...driver } = vehicles[index % vehicles.length]!;
    const partner = partnerAddresses.find(({ relationId }) => relationId === (order['supplierId'] ?? order['customerId']))!;
    const isSale = order.orderType === 'Sale';
    const own = warehouseAddresses.find(({ addressType }) => addressType === (isSale ? 'DELIVER' : 'OBTAIN'))!;
    const [sender, receiver] = isSale ? [own, partner] : [partner, own];
    ship({
      orderDTOList: [{ orderNo, orderMerchandiseDTO: shipped }],
      ...driver,
      ...{ numberPlate: plateNumber, numberPlateId: vehicleId },
      ...endOf('sender', sender),
      ...endOf('receiver', receiver),
    });
    const consignment = consignments[0]!;
    setConsignmentState(consignment, stages[Math.floor(index / 2) % stages.length]!);
    // These stay where they are until somebody moves them on.
    Object.assign(consignment, { createDate, arrivesAt: undefined });
  });
}

fill();
