import type { OrderState } from '@/vocabulary/orders';
import { billNumber } from './dates';
import { receivingAddresses, supplierAddresses, vehicles } from './logistics';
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

/** Ships lines of orders. An order of which nothing is left in stock goes with them. */
export function ship({ orderDTOList, ...logistics }: Body): void {
  const shipped = (orderDTOList as Body[]).flatMap(({ orderNo, orderMerchandiseDTO }) => {
    const order = orders.find((candidate) => candidate.orderNo === orderNo);
    if (!order) throw `订单${orderNo}不存在`;
    return (orderMerchandiseDTO as Body[]).map((asked) => ({ order, asked }));
  });
  const [first] = shipped;
  if (!first) throw '请至少勾选一项发货';
  const lines = shipped.map(({ order, asked }) => {
    const all = order.orderMerchandiseDTO.flatMap((line) => [line, ...((line['orderMerchandiseDTOList'] ?? []) as Body[])]);
    const line = all.find(({ id }) => id === asked['orderMerchandiseId']);
    if (!line) throw '商品不在订单中';
    const left = line['leftQuantity'] ?? line['businessQuantity'];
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
    orderMerchandiseDTOS: lines,
  } as unknown as Consignment;
  setConsignmentState(consignment, 'TO_BE_DELIVERED_ORDER_STATUS');
  consignments.unshift(consignment);
  for (const order of new Set(shipped.map((entry) => entry.order))) {
    if (order.orderMerchandiseDTO.every((line) => line['leftQuantity'] === 0)) setState(order, 'TO_BE_DELIVERED_ORDER_STATUS');
  }
}

/** Puts a consignment's lines back into the stock from which they were to leave. */
export function takeBack(consignment: Consignment): void {
  for (const { id, businessQuantity, orderNo } of consignment.orderMerchandiseDTOS) {
    const order = orders.find((candidate) => candidate.orderNo === orderNo);
    const line = order?.orderMerchandiseDTO.find((candidate) => candidate['id'] === id);
    if (line) line['leftQuantity'] += businessQuantity;
    if (order) setState(order, 'IN_THE_WAREHOUSE_ORDER_STATUS');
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

/** Every second order in the warehouse has left it, and is somewhere on its way. */
function fill(): void {
  const inWarehouse = orders.filter(({ orderStatus }) => orderStatus === 'IN_THE_WAREHOUSE_ORDER_STATUS');
  const leaving = inWarehouse.filter((_order, index) => index % 4 < 2).toReversed();
  leaving.forEach((order, index) => {
    const { orderNo, orderMerchandiseDTO, createDate } = order;
    const shipped = orderMerchandiseDTO.map(({ id, businessQuantity }) => ({
      orderMerchandiseId: id,
      shipmentsQuantity: businessQuantity,
    }));
    const { plateNumber, vehicleId, ...driver } = vehicles[index % vehicles.length]!;
    const [sender, receiver] = [supplierAddresses[0]!, receivingAddresses[0]!];
    ship({
      orderDTOList: [{ orderNo, orderMerchandiseDTO: shipped }],
      ...driver,
      ...{ numberPlate: plateNumber, numberPlateId: vehicleId },
      ...{ senderName: sender['receiverName'], senderPhone: sender['phone'], senderAddress: sender['address'] },
      ...{ receiverName: receiver['linkmanName'], receiverPhone: receiver['phone'], receiverAddress: receiver['address'] },
    });
    const consignment = consignments[0]!;
    setConsignmentState(consignment, stages[Math.floor(index / 2) % stages.length]!);
    // These stay where they are until somebody moves them on.
    Object.assign(consignment, { createDate, arrivesAt: undefined });
  });
}

fill();
