import { type Call, call } from '@/api/endpoint';
import type { Consignment, Order, OrderLine, OrderType } from '@/api/records/ordering/orders';
import type { OrderQuery } from '@/api/records/ordering/shipping';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { RouteParams } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import { isKnown } from '@/core/unit/money';
import { type Tab, tab } from '@/documents/kind';
import type { Operation, Page } from '@/documents/operation';
import { partnerOwner } from '@/documents/owners';
import { approvalOrderState, consignmentStates, type OrderState, orderStates } from '@/vocabulary/orders';
import type { Dating } from '@/orders/shipping/deliveryDates';
import { datedBody } from '@/orders/OrderBody';
import { OrderCard } from '@/orders/OrderCard';
import { type ConsignmentChanges, consignmentFacts, orderFacts } from '@/orders/orderFacts';
import { goodsOf, productLine, type ToLine, type warehouseFacts, withOrderNumber, withState, withWarehouse } from '@/orders/orderGoods';
import { orderSearch } from '@/orders/orderSearch';
import { sumOfConsignments, sumOfOrders } from '@/orders/orderSums';
import { additionsTo, type OrderAdditions } from '@/orders/terms/orderTerms';
import { moneyOn } from '@/orders/secrecy';

/** What differs between buying and selling. */
interface Sides {
  orderType: OrderType;
  /** Only orders of one kind: there may be lists of their own for others. */
  category?: string;
  /** Whose order it is, as cards name it. */
  partner: (doc: Order | Consignment) => [label: string, name?: string];
  /** What can be done with an order in each state, and with a consignment. */
  orders: Partial<Record<OrderState, readonly Operation<Order>[]>>;
  consignments: Partial<Record<OrderState, readonly Operation<Consignment>[]>>;
  /** What ships several orders. */
  batch: Tab<Order>['batch'];
  changes: ConsignmentChanges;
}

/** What is otherwise where somebody trades for another company. */
export interface Trade extends Sides {
  /** Which states have a tab after "全部". */
  states?: readonly OrderState[];
  /** By what else those of a state are asked for. */
  query?: Partial<Record<OrderState | 'all', Partial<OrderQuery>>>;
  /** From where goods leave: there several orders are shipped at once, and a part of one. */
  shipsFrom?: readonly OrderState[];
  /** Which of its lines are to go, until the user says otherwise. */
  ticked?: (order: Order) => boolean[];
  /** What can be added to an order that waits for its approval. */
  additions?: OrderAdditions;
  /** Who knows when the goods of an accepted order will be there. */
  dates?: Dating['accepted'];
  /** Whose volume and weight are worked out before they are sent. All, unless told otherwise. */
  isMeasured?: (order: Order) => boolean;
  /** Whom else it concerns. */
  others?: (doc: Order | Consignment) => [label: string, name?: string][];
  /** What is shown of a line, and what details say besides. */
  line?: ToLine;
  lineFacts?: typeof warehouseFacts;
  /** A line of a consignment names its order, unless told otherwise. */
  consignedLine?: ToLine;
  /** What else its documents show or ask in another way. */
  own?: (state: OrderState | 'all', query: OrderQuery) => Partial<Tab<any>>;
}

const inStock: OrderState[] = ['IN_THE_WAREHOUSE_ORDER_STATUS', 'In_Local_Warehouse'];

/** "全部" means the orders that are not delivered yet. */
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

/** Without a tab of its own, what lies in a warehouse elsewhere stands with the rest of the stock. */
const showsStockTogether = ({ states = everyState }: Trade): boolean => !states.includes('In_Local_Warehouse');

/** The states of an order's life, as a row of tabs. */
function orderTabs(trade: Trade): Tab<any>[] {
  const { orderType, category, partner, others = () => [], orders, consignments, batch, changes, own } = trade;
  const { states = everyState, shipsFrom = inStock, query: queries = {} } = trade;
  const { additions = additionsTo(orderType), dates = vodidiOrder.queryDeliveryTimeOfOrder } = trade;
  const { isMeasured = () => true } = trade;
  const { line: toLine = productLine, consignedLine = withOrderNumber(toLine), lineFacts } = trade;
  const shared = {
    Card: OrderCard,
    owner: (doc: Order | Consignment) => partnerOwner(partner(doc)[1], doc),
    detail: ({ orderNo, dispatchNo, deliveryApplyNo }: Order & Consignment & RouteParams) =>
      call(vodidiOrder.queryDetailByNo, { orderNo: orderNo ?? dispatchNo, deliveryApplyNo, orderType }),
    approvals: ({ orderNo }: Order | Consignment) => ({ billNo: orderNo, approvalType: `${orderType}_Order_Approval` }),
  };

  const sum = ({ orderDealTotalPrice: total }: Order | Consignment, page: Page): string | undefined =>
    isKnown(total) ? `总额：${moneyOn(page)(unit.currency(total, { format: true }))}` : undefined;

  /** What is shown of documents, with what some show otherwise. */
  const adapted = <Doc>({ onDetail, ...given }: Tab<Doc>, state: OrderState | 'all', query: OrderQuery): Tab<any> => {
    const { onDetail: ownDetail, ...drawing } = own?.(state, query) ?? {};
    return tab<Doc>({ ...given, ...drawing, onDetail: { ...onDetail, ...ownDetail } });
  };

  const ordersIn = (state: OrderState | 'all', asked: Partial<OrderQuery>, only: Partial<Tab<Order>>, shown = toLine) => {
    const query = { orderType, ...(category && { orderCategory: category }), ...asked };
    /** A line says its state where that isn't the order's: a part may have left already. */
    const lineOf = (order: Order, line: OrderLine): ToLine =>
      line.orderStatus && line.orderStatus !== order.orderStatus ? withState(shown) : shown;
    const entry: Tab<Order> = {
      ...shared,
      ...orderSearch(orderType, false),
      title: state === 'all' ? '全部' : orderStates[state],
      value: state,
      list: call(vodidiOrder.getSaleOrderInfo, query),
      Body: datedBody({ orderType, accepted: dates }, isMeasured),
      ...sumOfOrders(query, state === 'all'),
      lines: (order, page) => goodsOf(order).map((line) => lineOf(order, line)(line, page)),
      facts: (order) => [['订单号', order.orderNo], partner(order), ...others(order)],
      onDetail: {
        lines: (order, page) => goodsOf(order).map((line) => withWarehouse(lineOf(order, line), lineFacts)(line, page)),
        sum,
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

  /** Here the documents are consignments or returns. */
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
      facts: (consignment) => [numberOf(consignment), partner(consignment), ...others(consignment)],
      onDetail: {
        lines: (consignment, page) => goodsOf(consignment).map((line) => withWarehouse(consignedLine, lineFacts)(line, page)),
        sum,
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

/** The tab of which a route speaks: the approvals tell it by how far the approval is. */
export function tabOfRoute({ _sourceType, auditState, tabValue }: RouteParams): string | undefined {
  if (!auditState || (_sourceType !== 'approval' && _sourceType !== 'workTasks')) return tabValue;
  const isOpen = auditState === 'Wait_Audit' || auditState === 'Already_Fail';
  return _sourceType === 'approval' && !isOpen ? 'all' : (approvalOrderState(auditState) ?? tabValue);
}

/** Looks for an order in one state, and then without it: it may have moved on since its detail was opened. */
export const orElse = <Found>(first: Call<Found | undefined>, second: Call<Found | undefined>): Call<Found | undefined> => ({
  ...first,
  method: async (body) => (await first.method(body)) ?? second.method({ ...second.body, rel: body.rel }),
});

/** What the documents of both sides have in common. */
export const orderKind = (trade: Trade) => ({
  tabs: orderTabs(trade),
  stateName: 'orderStatus',
  tabOf({ orderStatus, deliveryApplyNo }: Order & Consignment, route: RouteParams): string | undefined {
    if (!orderStatus) return tabOfRoute(route);
    if (orderStatus === 'In_Local_Warehouse' && showsStockTogether(trade)) return 'IN_THE_WAREHOUSE_ORDER_STATUS';
    // An order whose goods have left is no consignment: it stands among all orders.
    return consignmentStates.includes(orderStatus) && !deliveryApplyNo ? 'all' : orderStatus;
  },
});
