import { type Call, call } from '@/api/endpoint';
import type { Consignment, Order, OrderLine, OrderType } from '@/api/records/ordering/orders';
import type { OrderQuery } from '@/api/records/ordering/shipping';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { RouteParams } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import { isKnown } from '@/core/unit/money';
import { type Fact, type Tab, tab } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import type { Operation, Page } from '@/documents/operation';
import { partnerOwner } from '@/documents/owners';
import { approvalOrderState, consignmentStates, type OrderState, orderStates } from '@/vocabulary/orders';
import type { Dating } from '@/orders/shipping/deliveryDates';
import { datedBody } from '@/orders/OrderBody';
import { OrderCard } from '@/orders/OrderCard';
import { type ConsignmentChanges, consignmentFacts, orderFacts, vehicleFacts } from '@/orders/orderFacts';
import { goodsOf, productLine, type ToLine, type warehouseFacts, withOrderNumber, withState, withWarehouse } from '@/orders/orderGoods';
import { orderSearch } from '@/orders/orderSearch';
import { sumOfConsignments, sumOfOrders } from '@/orders/orderSums';
import { additionsTo, type OrderAdditions } from '@/orders/terms/orderTerms';
import { moneyOn } from '@/orders/secrecy';

/** The settings in which sales and purchases differ. */
interface Sides {
  orderType: OrderType;
  /** The only kind of orders that is listed. Other kinds may have lists of their own. */
  category?: string;
  /** The customer or supplier, as cards name them. */
  partner: (doc: Order | Consignment) => [label: string, name?: string];
  /** Whether the company's own staff have placed an order: only then does it say who. */
  isOurs?: (order: Order) => boolean;
  /** The operations of an order in each state, and those of a consignment. */
  orders: Partial<Record<OrderState, readonly Operation<Order>[]>>;
  consignments: Partial<Record<OrderState, readonly Operation<Consignment>[]>>;
  /** The operation that ships several orders. */
  batch: Tab<Order>['batch'];
  changes: ConsignmentChanges;
}

/** Further settings for somebody who trades for another company. */
export interface Trade extends Sides {
  /** The states that have a tab after "全部". */
  states?: readonly OrderState[];
  /** Further query fields for the orders in a state. */
  query?: Partial<Record<OrderState | 'all', Partial<OrderQuery>>>;
  /** The states from which goods can leave. Several orders can be shipped together there, or a part of one. */
  shipsFrom?: readonly OrderState[];
  /** The lines of an order that are ticked at first. */
  ticked?: (order: Order) => boolean[];
  /** The terms that can be added to an order while it waits for approval. */
  additions?: OrderAdditions;
  /** The method that knows when the goods of an accepted order will be there. */
  dates?: Dating['accepted'];
  /** Whether the volume and weight of an order are calculated before it is shipped. Undefined: always. */
  isMeasured?: (order: Order) => boolean;
  /** Further companies that take part in the order. */
  others?: (doc: Order | Consignment) => [label: string, name?: string][];
  /** How a line is shown, and its further facts on details. */
  line?: ToLine;
  lineFacts?: typeof warehouseFacts;
  /** How a line of a consignment is shown. Undefined: with the number of its order. */
  consignedLine?: ToLine;
  /** Settings that replace the usual ones of a tab. */
  own?: (state: OrderState | 'all', query: OrderQuery) => Partial<Tab<any>>;
}

const inStock: OrderState[] = ['IN_THE_WAREHOUSE_ORDER_STATUS', 'In_Local_Warehouse'];

/** The states of orders that are not delivered yet. The tab "全部" has only these. */
const undelivered: OrderState[] = [
  'PENDING_REVIEW_ORDER_STATUS',
  'ACCEPT_ORDER_STATUS',
  'PENDING_ORDER_STATUS',
  'MAKING_ORDER_STATUS',
  ...inStock,
];

const everyState: OrderState[] = [
  ...undelivered,
  'TO_BE_DELIVERED_ORDER_STATUS',
  'LOADING_ORDER_STATUS',
  'ON_THE_WAY_ORDER_STATUS',
  'THE_ARRIVAL_ORDER_STATUS',
  'STORAGE_ORDER_STATUS',
  'RETURN_ORDER_STATUS',
  'INVALID_ORDER_STATUS',
];

/** Whether goods in a warehouse elsewhere are listed with the other stock, since they have no tab of their own. */
const showsStockTogether = ({ states = everyState }: Trade): boolean => !states.includes('In_Local_Warehouse');

/** The tabs of orders, one for each state. */
function orderTabs(trade: Trade): Tab<any>[] {
  const { orderType, category, partner, others = () => [], orders, consignments, batch, changes, own } = trade;
  const { states = everyState, shipsFrom = inStock, query: queries = {} } = trade;
  const { additions = additionsTo(orderType), dates = vodidiOrder.queryDeliveryTimeOfOrder } = trade;
  const { isMeasured = () => true, isOurs } = trade;
  const { line: toLine = productLine, consignedLine = withOrderNumber(toLine), lineFacts } = trade;
  const shared = {
    Card: OrderCard,
    owner: (doc: Order | Consignment) => partnerOwner(partner(doc)[1], doc),
    sum: ({ orderDealTotalPrice: total }: Order | Consignment, page: Page): string | undefined =>
      isKnown(total) ? `总额：${moneyOn(page)(unit.currency(total, { format: true }))}` : undefined,
    detail: ({ orderNo, dispatchNo, deliveryApplyNo }: Order & Consignment & RouteParams) =>
      call(vodidiOrder.queryDetailByNo, { orderNo: orderNo ?? dispatchNo, deliveryApplyNo, orderType }),
    approvals: ({ orderNo }: Order | Consignment) => ({ billNo: orderNo, approvalType: `${orderType}_Order_Approval` }),
  };

  /** The tab with the trade's own settings. */
  const adapted = <Doc>({ onDetail, ...given }: Tab<Doc>, state: OrderState | 'all', query: OrderQuery): Tab<any> => {
    const { onDetail: ownDetail, ...drawing } = own?.(state, query) ?? {};
    return tab<Doc>({ ...given, ...drawing, onDetail: { ...onDetail, ...ownDetail } });
  };

  const ordersIn = (state: OrderState | 'all', asked: Partial<OrderQuery>, only: Partial<Tab<Order>>, shown = toLine) => {
    const query = { orderType, ...(category && { orderCategory: category }), ...asked };
    /** A line shows its state if the order has another one: a part of the goods may have left already. */
    const lineOf = (order: Order, line: OrderLine): ToLine =>
      line.orderStatus && line.orderStatus !== order.orderStatus ? withState(shown) : shown;
    const placedBy = (order: Order): Fact[] => (isOurs?.(order) && order.staff?.staffName ? [['下单人', order.staff.staffName]] : []);
    const entry: Tab<Order> = {
      ...shared,
      ...orderSearch(orderType, false),
      ...(isOurs && { complete: withMakers }),
      title: state === 'all' ? '全部' : orderStates[state],
      value: state,
      list: call(vodidiOrder.getSaleOrderInfo, query),
      Body: datedBody({ orderType, accepted: dates }, isMeasured),
      ...sumOfOrders(query, state === 'all'),
      lines: (order, page) => goodsOf(order).map((line) => lineOf(order, line)(line, page)),
      facts: (order) => [['订单号', order.orderNo], partner(order), ...others(order), ...placedBy(order)],
      onDetail: {
        headFacts: placedBy,
        lines: (order, page) => goodsOf(order).map((line) => withWarehouse(lineOf(order, line), lineFacts)(line, page)),
        facts: (order, page) => orderFacts(order, additions, page, isMeasured(order)),
      },
      ...only,
    };
    return adapted(entry, state, query);
  };

  const inState = (state: OrderState) => {
    const isWaiting = state === 'PENDING_REVIEW_ORDER_STATUS';
    const isWholeStock = state === 'IN_THE_WAREHOUSE_ORDER_STATUS' && showsStockTogether(trade);
    return ordersIn(
      state,
      {
        ...(isWholeStock ? { orderStatusArray: inStock } : { orderStatus: state }),
        ...(isWaiting && category && { pendingFlag: true }),
        ...queries[state],
      },
      {
        operations: orders[state],
        ...(isWaiting && { title: '待审批' }),
        ...(shipsFrom.includes(state) && { picksLines: trade.ticked ?? true, batch }),
      },
    );
  };

  /** A tab with consignments or returns. */
  const consignmentsIn = (state: OrderState, numberOf: (consignment: Consignment) => [label: string, number?: string]) => {
    const query = { orderType, orderStatus: state, ...queries[state] };
    const entry: Tab<Consignment> = {
      ...shared,
      ...orderSearch(orderType, true),
      title: orderStates[state],
      value: state,
      list: call(vodidiOrder.queryConsignmentNoteInfoPage, query),
      Body: datedBody({ orderType, accepted: dates }),
      ...sumOfConsignments(orderType, state),
      lines: (consignment, page) => goodsOf(consignment).map((line) => consignedLine(line, page)),
      facts: (consignment) => [numberOf(consignment), partner(consignment), ...others(consignment), ...vehicleFacts(consignment)],
      onDetail: {
        lines: (consignment, page) => goodsOf(consignment).map((line) => withWarehouse(consignedLine, lineFacts)(line, page)),
        facts: (consignment, page) => consignmentFacts(numberOf(consignment), consignment, changes, page),
      },
      operations: consignments[state],
    };
    return adapted(entry, state, query);
  };

  const tabOf = (state: OrderState): Tab<any> => {
    if (state === 'RETURN_ORDER_STATUS') return consignmentsIn(state, ({ returnApplyNo }) => ['退货单号', returnApplyNo]);
    return consignmentStates.includes(state)
      ? consignmentsIn(state, ({ deliveryApplyNo }) => ['托运单号', deliveryApplyNo])
      : inState(state);
  };

  return [
    ordersIn(
      'all',
      { orderStatusArray: undelivered, ...queries.all },
      { operations: ({ orderStatus }) => orders[orderStatus as OrderState] ?? [] },
      withState(toLine),
    ),
    ...states.map(tabOf),
  ];
}

/** The tab that a route names. If it comes from an approval, the progress of that decides. */
export function tabOfRoute({ _sourceType, auditState, tabValue }: RouteParams): string | undefined {
  if (!auditState || (_sourceType !== 'approval' && _sourceType !== 'workTasks')) return tabValue;
  const isOpen = auditState === 'Wait_Audit' || auditState === 'Already_Fail';
  return _sourceType === 'approval' && !isOpen ? 'all' : (approvalOrderState(auditState) ?? tabValue);
}

/** Looks for an order in one state, and then in all: it may have moved on since its detail was opened. */
export const orElse = <Found>(first: Call<Found | undefined>, second: Call<Found | undefined>): Call<Found | undefined> => ({
  ...first,
  method: async (body) => (await first.method(body)) ?? second.method({ ...second.body, rel: body.rel }),
});

/** The settings that sales and purchases share. */
export const orderKind = (trade: Trade) => ({
  tabs: orderTabs(trade),
  stateName: 'orderStatus',
  tabOf({ orderStatus, deliveryApplyNo }: Order & Consignment, route: RouteParams): string | undefined {
    if (!orderStatus) return tabOfRoute(route);
    if (orderStatus === 'In_Local_Warehouse' && showsStockTogether(trade)) return 'IN_THE_WAREHOUSE_ORDER_STATUS';
    // An order whose goods have left is no consignment, and belongs to the tab with all orders.
    return consignmentStates.includes(orderStatus) && !deliveryApplyNo ? 'all' : orderStatus;
  },
});
