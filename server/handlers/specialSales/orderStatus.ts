import type { OrderStatus, OrderStatusKey, OrderStatusQuery } from '@/api/records/specialSales/orderStatus';
import type { OrderState } from '@/vocabulary/orders';
import { travel } from '../../world/ordering/consignments';
import { orders, setState, type StoredOrder } from '../../world/ordering/orders';
import { isWithin, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

/** The field that counts the unshipped quantity, by the state of the order. */
const placeOf: Partial<Record<StoredOrder['orderStatus'], keyof OrderStatus>> = {
  ACCEPT_ORDER_STATUS: 'acceptQuantity',
  PENDING_ORDER_STATUS: 'waitMadeQuantity',
  MAKING_ORDER_STATUS: 'makingQuantity',
};

const unapproved: StoredOrder['orderStatus'][] = ['PENDING_REVIEW_ORDER_STATUS', 'INVALID_ORDER_STATUS', 'Wait_Submit'];

/** The quantity of a line in consignments with the given states. */
const sent = ({ id }: Body, states: OrderState[]): number =>
  travel()
    .filter(({ orderStatus }) => states.includes(orderStatus))
    .flatMap(({ orderMerchandiseDTOS }) => orderMerchandiseDTOS)
    .reduce((sum, line) => sum + (line['id'] === id ? Number(line['businessQuantity']) : 0), 0);

/** The open or closed lines of an order by product. Lines with the same product and different prices belong together. */
const linesOf = (order: StoredOrder, ended: boolean): Body[][] => {
  const lines = order.orderMerchandiseDTO.filter(({ isEnded = false }) => isEnded === ended);
  return unique(lines, 'materialId').map(({ materialId }) => lines.filter((line) => line['materialId'] === materialId));
};

function statusOf(order: StoredOrder, lines: Body[]): OrderStatus {
  const { materialId: productId, productName, isEnded } = lines[0]!;
  const total = (count: (line: Body) => number): number => lines.reduce((sum, line) => sum + count(line), 0);
  const planQuantity = total(({ businessQuantity }) => Number(businessQuantity));
  const delivered = total((line) => sent(line, ['ON_THE_WAY_ORDER_STATUS', 'THE_ARRIVAL_ORDER_STATUS', 'STORAGE_ORDER_STATUS']));
  const received = total((line) => sent(line, ['STORAGE_ORDER_STATUS']));
  const rest = planQuantity - (order.orderType === 'Sale' ? delivered : received);
  return {
    orderNo: order.orderNo,
    productId,
    productName,
    planQuantity,
    customerId: order.orderType === 'Sale' ? order['purchaseEnterpriseId'] : order['supplierEnterpriseId'],
    acceptQuantity: 0,
    waitMadeQuantity: 0,
    makingQuantity: 0,
    inStockQuantity: 0,
    ...(!isEnded && { [placeOf[order.orderStatus] ?? 'inStockQuantity']: rest }),
    deliveryQuantity: delivered,
    receiptQuantity: received,
    unreceivedQuantity: isEnded ? 0 : rest,
    failureQuantity: isEnded ? rest : 0,
  };
}

const linesFor = ({ flag, customerId, productId, ...asked }: Omit<OrderStatusQuery, 'orderType'>): OrderStatus[] =>
  orders
    .filter(({ orderType, orderStatus }) => flag.startsWith(orderType.toUpperCase()) && !unapproved.includes(orderStatus))
    .filter(isWithin(asked))
    .flatMap((order) => linesOf(order, flag.endsWith('ENDED')).map((lines) => statusOf(order, lines)))
    .filter((row) => (!customerId || row.customerId === customerId) && (!productId || row.productId === productId));

/** Closes a line. An order without any other open line is closed, too. */
function end({ orderNo, productId }: Pick<OrderStatusKey, 'orderNo' | 'productId'>): void {
  const order = orders.find((each) => each.orderNo === orderNo);
  const lines = order && linesOf(order, false).find(([line]) => line?.['materialId'] === productId);
  if (!lines) throw '该商品已结案';
  const { waitMadeQuantity, makingQuantity, inStockQuantity } = statusOf(order, lines);
  const isSale = order.orderType === 'Sale';
  if (isSale && (waitMadeQuantity || makingQuantity || inStockQuantity)) throw '该商品还有未交付的数量，不能结案';
  const state = isSale ? 'OUT_WAREHOUSE_CLOSING_CASE_STATUS' : 'ENTER_WAREHOUSE_CLOSING_CASE_STATUS';
  for (const line of lines) Object.assign(line, { isEnded: true, orderStatus: state });
  if (order.orderMerchandiseDTO.every(({ isEnded }) => isEnded)) setState(order, state);
}

// Some lines are already closed, and one order has no counted quantities.
const accepted = orders.filter(({ orderStatus }) => orderStatus === 'ACCEPT_ORDER_STATUS');
accepted.slice(-6).forEach(({ orderNo, orderMerchandiseDTO: [line] }) => end({ orderNo, productId: line!['materialId'] }));
const uncounted = accepted.find(({ orderType }) => orderType === 'Sale')?.orderNo;
const known = (row: OrderStatus): OrderStatus =>
  row.orderNo === uncounted
    ? {
        ...row,
        acceptQuantity: undefined,
        waitMadeQuantity: undefined,
        makingQuantity: undefined,
        inStockQuantity: undefined,
        deliveryQuantity: undefined,
      }
    : row;

/** The progress of the lines in orders. */
export const orderStatus = {
  vodidiOrder: {
    pageQueryOrderStatusManage: (body) => page(linesFor(body).map(known), body),
    queryOrderStatusManageDetail: ({ flag, orderNo, productId }) =>
      linesFor({ flag, productId })
        .filter((row) => row.orderNo === orderNo)
        .map(known)[0],
    closeOrderMerchandise: end,
  },
} satisfies Handlers;
