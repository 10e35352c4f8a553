import { math } from '@/core/unit/money';
import { isPlatformLogistics, type OrderState } from '@/vocabulary/orders';
import { ownCompany } from '../companies';
import { billNumber, dateTime } from '../dates';
import { findGoods, madeGoods, namesInOrder } from '../goods';
import { addressesOf, partnerAddresses, vehicles, warehouseAddresses } from './logistics';
import { allOrders, findOrder, orders, setState, type StoredOrder } from './orders';
import { totalsOf, withQuantity } from './pricing';
import { findPartner } from '../partners';
import { arrive, expectPurchase, expirePlan, type StockInDocument } from '../receiving/stockIn';
import { type Body, idsAfter, refuse } from '../record';
import { boughtForSale, followMaking } from '../specialSales/making';
import { stockOf, takeStock } from '../stock';
import { hasAccount } from '../zezeva/accounts';
import { isLeaving, lapse, openPlans, partyOf, planLine, plans, planStockOut, type StockOutPlan } from '../issuing/stockOut';

/** Consignments: lines of one or more orders that travel on one vehicle. */

export interface Consignment extends Body {
  deliveryApplyNo: string;
  orderType: StoredOrder['orderType'];
  orderStatus: OrderState;
  /** The time at which the consignment leaves or arrives by itself. */
  movesAt?: number;
  orderMerchandiseDTOS: Body[];
}

export const consignments: Consignment[] = [];
const nextId = idsAfter(700);

/** The duration of each journey. */
const journey = 8_000;

/** Whether the goods have arrived. */
const hasArrived = ({ orderStatus }: Consignment): boolean => ['THE_ARRIVAL_ORDER_STATUS', 'STORAGE_ORDER_STATUS'].includes(orderStatus);

export function setConsignmentState(consignment: Consignment, orderStatus: OrderState): void {
  consignment.orderStatus = orderStatus;
  consignment.movesAt = orderStatus === 'ON_THE_WAY_ORDER_STATUS' ? Date.now() + journey : undefined;
  consignment.orderMerchandiseDTOS.forEach((line) => void (line['orderStatus'] = orderStatus));
}

// Sales: goods that leave the company's warehouses

/** The plans by which the goods of consignments are issued. */
const planOf = new Map<Consignment, StockOutPlan>();

const vehicleOf = ({ logisticsCompanyType, numberPlate, driverName, driverPhone: driverTel }: Consignment): Body => ({
  logisticsCompanyType,
  driverName,
  driverTel,
  plateNumber: numberPlate || (isPlatformLogistics(logisticsCompanyType) ? '沪A·K5508' : undefined),
});

/** The sender and the receiver for a plan. As on the server, the receiver's latitude and longitude are exchanged. */
function partiesOf(consignment: Consignment): Body {
  const { senderName, senderPhone: senderTel, senderAddress } = consignment;
  const { recipientName: receiverName, recipientPhone: receiverTel, recipientAddress: receiverAddress } = consignment;
  const place = partnerAddresses.find(({ addressId }) => addressId === String(consignment['recipientAddressId']));
  const [longitude, latitude] = place?.['coordinate'].split(',') ?? [];
  return {
    senderName,
    senderTel,
    senderAddress,
    receiverName,
    receiverTel,
    receiverAddress,
    receiverLatitude: longitude,
    receiverLongitude: latitude,
  };
}

/** Plans the issue of sold goods in the warehouse. */
function planIssue(consignment: Consignment): void {
  const lines = consignment.orderMerchandiseDTOS.map((line) => ({
    ...planLine(line['materialId'], line['businessQuantity']),
    ...namesInOrder(line),
  }));
  const partner = findPartner(consignment['customerId']);
  const since = dateTime(new Date(consignment['createDate']));
  const plan = planStockOut('SALES_ORDER', lines, {
    ...(partner && partyOf(partner)),
    ...partiesOf(consignment),
    ...vehicleOf(consignment),
    consignType: 'CONSIGN',
    sourceType: 'SALES_ORDER',
    plateStatus: 'CAR_NOT_ARRIVED',
    sourceFromNumber: consignment.deliveryApplyNo,
    since,
    createDate: since,
  });
  planOf.set(consignment, plan);
  storeMade();
}

/** Whether a supplier's goods leave by themselves, since neither the buyer nor the supplier has a user here who sends them. */
const leavesByItself = ({ connectionFlag, customOrderType, supplierEnterpriseId }: Consignment): boolean =>
  customOrderType === boughtForSale || (connectionFlag === 'connect' && !hasAccount(supplierEnterpriseId));

/** Tells the warehouse about goods that it has to issue. Purchased goods are found by the warehouse itself. */
export function informWarehouse(consignment: Consignment): void {
  if (consignment.orderType === 'Sale') planIssue(consignment);
  else if (leavesByItself(consignment)) consignment.movesAt = Date.now() + journey;
}

/** Changes the vehicle and the address in the warehouse's plans, too. */
export function changePlan(consignment: Consignment): void {
  const plan = planOf.get(consignment);
  if (plan) Object.assign(plan, partiesOf(consignment), vehicleOf(consignment));
  const receipt = receiptOf.get(consignment);
  if (receipt) Object.assign(receipt, carrierOf(consignment));
}

// Purchases: goods that come to the company's warehouses

/** The plans by which the goods of consignments are received. */
const receiptOf = new Map<Consignment, StockInDocument>();

const carrierOf = ({ logisticsCompanyType, numberPlate: carSn, driverName, driverPhone: driverTel }: Consignment): Body => ({
  logisticsCompanyType,
  carSn,
  driverName,
  driverTel,
});

/** Whether the company itself has bought the goods, and has not returned them. */
const isBought = ({ orderType, orderStatus, purchaseEnterpriseId }: Consignment): boolean =>
  orderType === 'Purchase' && purchaseEnterpriseId === ownCompany && orderStatus !== 'RETURN_ORDER_STATUS';

/** Plans the receipt of purchased goods. Other products, which the warehouse doesn't know, are left out. */
function planReceipt(consignment: Consignment): StockInDocument | undefined {
  const goods = consignment.orderMerchandiseDTOS.filter(({ materialId }) => findGoods(materialId));
  if (!goods.length) return undefined;
  const supplier = findPartner(consignment['supplierEnterpriseId']);
  const since = dateTime(new Date(consignment['createDate']));
  const from = {
    customerId: supplier?.companyId,
    customerName: supplier?.companyName,
    since,
    createDate: since,
    ...carrierOf(consignment),
  };
  const status = consignment.orderStatus === 'STORAGE_ORDER_STATUS' ? 'CLOSED' : 'INTEND';
  const plan = expectPurchase(consignment.deliveryApplyNo, status, goods, from);
  receiptOf.set(consignment, plan);
  return plan;
}

/** Whether some goods of a plan were received. A plan can also be closed because all goods were returned. */
const hasComeIn = ({ items }: StockInDocument): boolean => items.some(({ inboundQuantity }) => inboundQuantity > 0);

/** Once all purchased goods for a sales order have arrived, the order can be shipped to its customer. */
function completeSale({ transferOrderNo, orderMerchandiseDTOS: [line] }: Consignment): void {
  const sale = transferOrderNo && findOrder({ orderNo: transferOrderNo });
  if (sale?.orderStatus !== 'PENDING_ORDER_STATUS') return;
  const purchase = findOrder({ orderNo: line!['orderNo'] })!;
  const isOnItsWay = (each: Consignment): boolean => each['transferOrderNo'] === transferOrderNo && !isDelivered(each);
  const isComplete = goodsOf(purchase).every((each) => leftOf(each) <= 0) && !consignments.some(isOnItsWay);
  if (isComplete) setState(sale, 'IN_THE_WAREHOUSE_ORDER_STATUS');
}

/** Keeps a purchase and its receipt in step: planned when shipped, arrived for both sides, and finished when all goods are in stock. */
function followReceipt(consignment: Consignment): void {
  const plan = receiptOf.get(consignment) ?? planReceipt(consignment);
  if (!plan) return;
  if (hasArrived(consignment) && plan.status === 'INTEND') arrive(plan);
  if (plan.status === 'ARRIVED' && !hasArrived(consignment)) setConsignmentState(consignment, 'THE_ARRIVAL_ORDER_STATUS');
  if (plan.status !== 'CLOSED') return;
  if (hasComeIn(plan)) {
    const moved = plan.items.map(({ inboundQuantity }) => inboundQuantity);
    setConsignmentState(consignment, 'STORAGE_ORDER_STATUS');
    count(consignment, moved);
    completeSale(consignment);
  } else if (consignment.orderStatus === 'STORAGE_ORDER_STATUS') sendBack(consignment);
}

/** Whether the buyer has the goods. For the company's own purchases, they must be in stock. */
export const isDelivered = (consignment: Consignment): boolean =>
  isBought(consignment) && receiptOf.has(consignment) ? consignment.orderStatus === 'STORAGE_ORDER_STATUS' : hasArrived(consignment);

/** Returns a whole consignment to its supplier. */
export function sendBack(consignment: Consignment): void {
  consignment['returnApplyNo'] = billNumber('TH', nextId());
  setConsignmentState(consignment, 'RETURN_ORDER_STATUS');
}

/** Cancels the receipt of goods that stay with the supplier or return there. */
export function giveUpReceipt(consignment: Consignment): void {
  const plan = receiptOf.get(consignment);
  if (plan && hasComeIn(plan)) throw '商品已入库，不能退回';
  if (plan && plan.status !== 'CLOSED') expirePlan(plan);
  receiptOf.delete(consignment);
}

const isPartlyOut = ({ storageOutPlanItemList: lines }: StockOutPlan): boolean =>
  lines.some(({ outPlanCount, untreadCount }) => outPlanCount > untreadCount);

const isWaiting = ({ orderStatus }: Consignment): boolean => ['TO_BE_DELIVERED_ORDER_STATUS', 'LOADING_ORDER_STATUS'].includes(orderStatus);

/** Updates a consignment by the progress of its plan: loading, on the way, or waiting again if all goods were taken back. */
function follow(plan: StockOutPlan, consignment: Consignment): void {
  const lines = plan.storageOutPlanItemList;
  const isOut = isPartlyOut(plan);
  if (isWaiting(consignment)) {
    // The warehouse has closed the plan without sending anything. The goods can be asked for again.
    if (!isOut && !plans.includes(plan)) return takeBack(consignment);
    if (!isOut || isLeaving(plan)) {
      if (plan['plateStatus'] === 'CAR_HAS_ARRIVED') setConsignmentState(consignment, 'LOADING_ORDER_STATUS');
      return;
    }
    setConsignmentState(consignment, 'ON_THE_WAY_ORDER_STATUS');
  }
  if (isOut) {
    const moved = lines.map(({ outPlanCount, untreadCount }) => math.subtract(outPlanCount, untreadCount));
    count(consignment, moved);
  } else if (lines.some(({ untreadCount }) => untreadCount > 0)) {
    const again = lines.map(({ planCount }) => planCount);
    setConsignmentState(consignment, 'TO_BE_DELIVERED_ORDER_STATUS');
    count(consignment, again);
  }
}

/** All lines of an order, each followed by its gifts and tied products. */
const goodsOf = ({ orderMerchandiseDTO }: StoredOrder): Body[] =>
  orderMerchandiseDTO.flatMap((line) => [line, ...((line['orderMerchandiseDTOList'] ?? []) as Body[])]);

/** Accepted sales that wait for goods in the warehouses. */
const waiting = new Set<StoredOrder>();

/** Accepts a sale. It moves on to the warehouse once all its goods are in stock. */
export function awaitGoods(order: StoredOrder): void {
  setState(order, 'ACCEPT_ORDER_STATUS');
  waiting.add(order);
  findWaiting();
}

/** The quantity of a line that was not shipped yet. */
const leftOf = ({ id, businessQuantity }: Body): number =>
  math.subtract(
    businessQuantity,
    ...consignments
      .flatMap(({ orderMerchandiseDTOS: lines }) => lines.filter((line) => line['id'] === id))
      .map((line) => line['businessQuantity']),
  );

/** The quantity of a product that these orders still have to get. */
const owed = (to: StoredOrder[], productId: unknown): number =>
  math.add(
    ...to
      .flatMap(goodsOf)
      .filter(({ materialId }) => materialId === productId)
      .map(leftOf),
  );

/** The free stock of a product, without the goods for other orders in stock and for planned issues. */
function freeStockOf(productId: unknown): number {
  const inWarehouse = allOrders().filter(
    ({ orderType, orderStatus }) => orderType === 'Sale' && ['IN_THE_WAREHOUSE_ORDER_STATUS', 'In_Local_Warehouse'].includes(orderStatus),
  );
  const leaving = plans
    .filter(({ planType }) => planType === 'SALES_ORDER')
    .flatMap(({ storageOutPlanItemList }) => storageOutPlanItemList)
    .filter(({ sourceProductId }) => sourceProductId === productId)
    .map(({ remainingStockOutCount }) => remainingStockOutCount);
  return math.subtract(stockOf(productId), math.add(owed(inWarehouse, productId), ...leaving));
}

/** Adds custom-made goods to the stock when they are needed. */
function storeMade(): void {
  for (const { productId } of madeGoods) {
    const free = freeStockOf(productId);
    if (free < 0) takeStock({ productId, placeId: '8001010101' }, free);
  }
}

function findWaiting(): void {
  for (const order of waiting) {
    const isThere = goodsOf(order).every(({ materialId }) => freeStockOf(materialId) >= owed([order], materialId));
    if (isThere && order.orderStatus === 'ACCEPT_ORDER_STATUS') setState(order, 'IN_THE_WAREHOUSE_ORDER_STATUS');
    if (order.orderStatus !== 'ACCEPT_ORDER_STATUS') waiting.delete(order);
  }
}

/** The consignments in their present state. Those that are due leave or arrive now. */
export function travel(): Consignment[] {
  openPlans();
  followMaking();
  findWaiting();
  planOf.forEach(follow);
  const isDue = ({ movesAt }: Consignment): boolean => movesAt !== undefined && movesAt <= Date.now();
  for (const consignment of consignments.filter(isDue))
    setConsignmentState(consignment, isWaiting(consignment) ? 'ON_THE_WAY_ORDER_STATUS' : 'THE_ARRIVAL_ORDER_STATUS');
  return consignments;
}

/** Updates the receipts of all purchases. */
export const followPurchases = (): void => travel().filter(isBought).toReversed().forEach(followReceipt);

const shippable: StoredOrder['orderStatus'][] = ['ACCEPT_ORDER_STATUS', 'IN_THE_WAREHOUSE_ORDER_STATUS', 'In_Local_Warehouse'];

/** An order without the goods that were already shipped. */
export function inStock(order: StoredOrder): StoredOrder {
  const isRest = [...shippable, 'INVALID_ORDER_STATUS'].includes(order.orderStatus);
  if (!isRest || !goodsOf(order).some((line) => leftOf(line) < line['businessQuantity'])) return order;
  const rest = (lines: Body[]): Body[] =>
    lines
      .map((line) => ({ ...withQuantity(line, leftOf(line)), orderMerchandiseDTOList: rest(line['orderMerchandiseDTOList'] ?? []) }))
      .filter((line) => line.businessQuantity > 0 || line.orderMerchandiseDTOList.length);
  const left = { ...order, orderMerchandiseDTO: rest(order.orderMerchandiseDTO) };
  return { ...left, ...totalsOf(goodsOf(left)) };
}

/** Whether an order was cancelled or closed, though some of its goods haven't left. */
const isOver = ({ orderStatus }: StoredOrder): boolean => /INVALID|CLOSING_CASE/.test(orderStatus);

const isUnmade = ({ orderStatus }: Body): boolean => ['PENDING_ORDER_STATUS', 'MAKING_ORDER_STATUS'].includes(orderStatus);

/** The fields of a shipment about its transport. All other data come from the order. */
const wayFields = /^(sender(?!Id)|recipient|numberPlate|driver|logistics|shipper|outside|fromL|toL)/;

/** Ships lines of orders. An order without remaining goods moves on, too. */
export function ship({ orderMerchandiseDTOS, ...body }: Body): Consignment {
  const shipped = ((orderMerchandiseDTOS ?? []) as Body[]).map((asked) => {
    const order = allOrders().find((each) => goodsOf(each).some(({ id }) => id === asked['id'])) ?? refuse('商品不在订单中');
    return { order, asked };
  });
  const [first] = shipped;
  if (!first) throw '请至少勾选一项发货';
  const rest = new Map<Body, number>();
  const lines = shipped.map(({ order, asked }): Body => {
    const line = goodsOf(order).find(({ id }) => id === asked['id'])!;
    const left = rest.get(line) ?? leftOf(line);
    if (isOver(order)) throw '订单已取消或已结案，不能发货';
    if (isUnmade(line)) throw `${line['productName']}还在生产，不能发货`;
    const quantity = Number(asked['shipmentsQuantity']);
    if (quantity > left) throw `${line['productName']}发货量不能大于${left}`;
    rest.set(line, left - quantity);
    return {
      ...withQuantity(line, quantity),
      orderNo: order.orderNo,
      shippedFrom: order.orderStatus,
      orderConsignmentBillId: nextId(),
      orderMerchandiseDTOList: [],
    };
  });
  const { orderMerchandiseDTO: _lines, ...parties } = first.order;
  const consignment = {
    ...parties,
    ...Object.fromEntries(Object.entries(body).filter(([name]) => wayFields.test(name))),
    deliveryApplyNo: billNumber('TY', nextId()),
    orderConsignmentBillId: lines[0]?.['orderConsignmentBillId'],
    createDate: Date.now(),
    ...totalsOf(lines),
    orderMerchandiseDTOS: lines,
  } as unknown as Consignment;
  setConsignmentState(consignment, 'TO_BE_DELIVERED_ORDER_STATUS');
  consignments.unshift(consignment);
  for (const order of new Set(shipped.map((entry) => entry.order))) {
    const left = goodsOf(order).filter((line) => leftOf(line) > 0);
    if (!left.length) setState(order, 'TO_BE_DELIVERED_ORDER_STATUS');
    else if (left.every(isUnmade)) order.orderStatus = left[0]!['orderStatus'];
  }
  return consignment;
}

/** Moves an order back to its former state if some of its goods did not leave. */
function putBack({ orderNo, shippedFrom }: Body): void {
  const order = findOrder({ orderNo });
  if (!order || isOver(order)) return;
  setState(order, goodsOf(order).some((line) => leftOf(line) > 0) ? shippedFrom : 'TO_BE_DELIVERED_ORDER_STATUS');
}

/** The planned lines of each consignment. Some may not have been issued. */
const planned = new Map<Consignment, Body[]>();

/** Changes a consignment to the quantities that the warehouse has moved. The open quantities and debts of its orders follow from this. */
function count(consignment: Consignment, quantities: number[]): void {
  const lines = planned.get(consignment) ?? consignment.orderMerchandiseDTOS;
  const known = lines.filter(({ materialId }) => findGoods(materialId));
  const changed = known.filter((line, index) => line['businessQuantity'] !== quantities[index]);
  if (!changed.length) return;
  planned.set(consignment, lines);
  known.forEach((line, index) => Object.assign(line, withQuantity(line, quantities[index]!)));
  const moved = lines.filter(({ businessQuantity }) => businessQuantity > 0);
  const { orderConsignmentBillId } = moved[0]!;
  Object.assign(consignment, totalsOf(moved), { orderConsignmentBillId, orderMerchandiseDTOS: moved });
  changed.forEach(putBack);
}

/** Cancels a consignment. */
export function takeBack(consignment: Consignment): void {
  const plan = planOf.get(consignment);
  if (!isWaiting(consignment) || (plan && isPartlyOut(plan))) throw '商品已出库，不能取消';
  if (plan && plans.includes(plan)) lapse(plan);
  planOf.delete(consignment);
  giveUpReceipt(consignment);
  consignments.splice(consignments.indexOf(consignment), 1);
  consignment.orderMerchandiseDTOS.forEach(putBack);
}

const stages: OrderState[] = [
  'TO_BE_DELIVERED_ORDER_STATUS',
  'LOADING_ORDER_STATUS',
  'ON_THE_WAY_ORDER_STATUS',
  'THE_ARRIVAL_ORDER_STATUS',
  'STORAGE_ORDER_STATUS',
];

/** The sender's or receiver's data of a consignment, from an address. */
function endOf(end: 'sender' | 'recipient', address: Body): Body {
  const [longitude, latitude] = address['coordinate']?.split(',') ?? [address['longitude'], address['latitude']];
  return {
    // As on the platform, the coordinates of the sender and the receiver are exchanged.
    ...(end === 'sender' ? { toLng: longitude, toLat: latitude } : { fromLng: longitude, fromLat: latitude }),
    [`${end}Name`]: address['receiverName'] ?? address['linkmanName'],
    [`${end}Phone`]: address['phone'],
    [`${end}AddressId`]: address['addressId'],
    // For Shanghai, province and city have the same name.
    [`${end}Address`]: [
      ...new Set([address['provinceName'] ?? address['province'], address['cityName'] ?? address['market']]),
      address['areaName'] ?? address['distinguish'],
      address['address'],
    ].join(''),
    [`${end}ProvinceCode`]: address['provinceCode'],
    [`${end}CityCode`]: address['cityCode'] ?? address['marketCode'],
    [end === 'sender' ? 'senderAreaCode' : 'recipientAreaName']: address['areaCode'] ?? address['distinguishCode'],
  };
}

/** Ships a whole order. The consignment stays in this state until a user changes it. */
export function sendAway(order: StoredOrder, state: OrderState, vehicleIndex = 0): Consignment {
  const { createDate } = order;
  const shipped = goodsOf(order).map(({ id, businessQuantity }) => ({ id, shipmentsQuantity: businessQuantity }));
  const { plateNumber, vehicleId, ...driver } = vehicles[vehicleIndex % vehicles.length]!;
  const isSale = order.orderType === 'Sale';
  const placeOf = (companyId: unknown, use: string): Body =>
    findPartner(companyId) ? addressesOf(companyId)[0]! : warehouseAddresses.find(({ addressType }) => addressType === use)!;
  const sender = placeOf(order['supplierEnterpriseId'], 'DELIVER');
  const receiver = placeOf(order['purchaseEnterpriseId'], 'OBTAIN');
  const consignment = ship({
    orderMerchandiseDTOS: shipped,
    ...driver,
    numberPlate: plateNumber,
    numberPlateId: vehicleId,
    ...endOf('sender', sender),
    ...endOf('recipient', receiver),
  });
  setConsignmentState(consignment, state);
  Object.assign(consignment, { createDate, movesAt: undefined });
  if (state === 'THE_ARRIVAL_ORDER_STATUS') consignment['deliveryCertificate'] = 'goods/boards.png';
  if (isSale && state === 'TO_BE_DELIVERED_ORDER_STATUS') {
    planIssue(consignment);
    // Moves the newest plan to the end. Its vehicle never arrives by itself.
    plans.push(Object.assign(plans.shift()!, { vehicleAt: Infinity }));
  }
  return consignment;
}

/** Ships every second order in the warehouse. They are in different stages of their way. */
function fill(): void {
  const inWarehouse = orders.filter(({ orderStatus }) => orderStatus === 'IN_THE_WAREHOUSE_ORDER_STATUS');
  const leaving = inWarehouse.filter((_order, index) => index % 4 < 2).toReversed();
  leaving.forEach((order, index) => sendAway(order, stages[Math.floor(index / 2) % stages.length]!, index));
}

/** In one old order, a line is still in production, while the others are ready to leave. */
function leaveUnmade(orderType: StoredOrder['orderType']): void {
  const order = orders.findLast((each) => each.orderType === orderType && each.orderStatus === 'IN_THE_WAREHOUSE_ORDER_STATUS')!;
  order.orderMerchandiseDTO[1]!['orderStatus'] = 'MAKING_ORDER_STATUS';
}

fill();
leaveUnmade('Purchase');
leaveUnmade('Sale');
