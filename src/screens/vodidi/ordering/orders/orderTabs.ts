import { call } from '@/api/endpoint';
import type { Consignment, Order, OrderType } from '@/api/orders';
import type { OrderQuery } from '@/api/shipping';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { RouteParams } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import { type Tab, tab } from '@/documents/kind';
import type { Operation, Page } from '@/documents/operation';
import { approvalOrderState, consignmentStates, type OrderState, orderStates } from '@/vocabulary/orders';
import { PurchaseOrderBody, SaleOrderBody } from './OrderBody';
import { OrderCard } from './OrderCard';
import { type ConsignmentChanges, consignmentFacts, orderFacts } from './orderFacts';
import { goodsOf, lineInState, lineOfOrder, productLine, withWarehouse } from './orderGoods';
import { orderSearch } from './orderSearch';
import { sumOfConsignments, sumOfOrders } from './orderSums';
import { moneyOn } from './secrecy';

/** What differs between buying and selling. */
export interface Trade {
  orderType: OrderType;
  /** Only orders of one kind: there may be lists of their own for others. */
  category?: string;
  /** Whose order it is, as cards name it. */
  partner: (doc: Order | Consignment) => [label: string, name?: string];
  /** What can be done with an order in each state, and with a consignment. */
  orders: Partial<Record<OrderState, readonly Operation<Order>[]>>;
  consignments: Partial<Record<OrderState, readonly Operation<Consignment>[]>>;
  /** What ships several orders that are in stock. */
  batch: Tab<Order>['batch'];
  changes: ConsignmentChanges;
}

/** "全部" means the orders that are not delivered yet. */
const undelivered: OrderState[] = [
  'PENDING_REVIEW_ORDER_STATUS',
  'ACCEPT_ORDER_STATUS',
  'PENDING_ORDER_STATUS',
  'MAKING_ORDER_STATUS',
  'IN_THE_WAREHOUSE_ORDER_STATUS',
  'In_Local_Warehouse',
];

/** The states of an order's life, as a row of tabs. */
function orderTabs({ orderType, category, partner, orders, consignments, batch, changes }: Trade): Tab<any>[] {
  const shared = {
    Card: OrderCard,
    Body: orderType === 'Sale' ? SaleOrderBody : PurchaseOrderBody,
    owner: (doc: Order | Consignment) => {
      const [, name] = partner(doc);
      return { company: { name, date: doc.createDate && unit.formatDate(doc.createDate, 'YYYY-MM-DD HH:mm') } };
    },
    detail: ({ orderNo, dispatchNo, deliveryApplyNo }: Order & Consignment & RouteParams) =>
      call(vodidiOrder.queryDetailByNo, { orderNo: orderNo ?? dispatchNo, deliveryApplyNo, orderType }),
    approvals: ({ orderNo }: Order | Consignment) => ({ billNo: orderNo, approvalType: `${orderType}_Order_Approval` }),
  };

  const sum = ({ orderDealTotalPrice = 0 }: Order | Consignment, page: Page): string =>
    `总额：${moneyOn(page)(unit.currency(orderDealTotalPrice, { format: true }))}`;

  const ordersIn = (title: string, states: Omit<OrderQuery, 'orderType'>, own: Partial<Tab<Order>>, toLine = productLine) => {
    const query = { orderType, ...(category && { orderCategory: category }), ...states };
    return tab<Order>({
      ...shared,
      ...orderSearch(orderType, false),
      title,
      list: call(vodidiOrder.getSaleOrderInfo, query),
      ...sumOfOrders(query, 'orderStatusArray' in states),
      lines: (order, page) => goodsOf(order).map((line) => toLine(line, page)),
      facts: (order) => [['订单号', order.orderNo], partner(order)],
      onDetail: {
        lines: (order, page) => goodsOf(order).map((line) => withWarehouse(toLine)(line, page)),
        sum,
        facts: (order, page) => orderFacts(order, orderType, page),
      },
      ...own,
    });
  };

  const inState = (state: OrderState, own: Partial<Tab<Order>> = {}, more: Partial<OrderQuery> = {}) =>
    ordersIn(orderStates[state], { orderStatus: state, ...more }, { value: state, operations: orders[state], ...own });

  /** Here the documents are consignments or returns. */
  const consignmentsIn = (state: OrderState, numberOf: (consignment: Consignment) => [label: string, number?: string]) =>
    tab<Consignment>({
      ...shared,
      ...orderSearch(orderType, true),
      title: orderStates[state],
      value: state,
      list: call(vodidiOrder.queryConsignmentNoteInfoPage, { orderType, orderStatus: state }),
      ...sumOfConsignments(orderType, state),
      lines: (consignment, page) => goodsOf(consignment).map((line) => lineOfOrder(line, page)),
      facts: (consignment) => [numberOf(consignment), partner(consignment)],
      onDetail: {
        lines: (consignment, page) => goodsOf(consignment).map((line) => withWarehouse(lineOfOrder)(line, page)),
        sum,
        facts: (consignment, page) => consignmentFacts(numberOf(consignment), consignment, changes, page),
      },
      operations: consignments[state],
    });

  const travelling = (state: OrderState) => consignmentsIn(state, ({ deliveryApplyNo }) => ['托运单号', deliveryApplyNo]);
  const inStock = { picksLines: true, batch };

  return [
    ordersIn(
      '全部',
      { orderStatusArray: undelivered },
      {
        value: 'all',
        operations: ({ orderStatus }) => orders[orderStatus as OrderState] ?? [],
      },
      lineInState,
    ),
    inState('PENDING_REVIEW_ORDER_STATUS', { title: '待审批' }, category ? { pendingFlag: true } : {}),
    inState('ACCEPT_ORDER_STATUS'),
    inState('PENDING_ORDER_STATUS'),
    inState('MAKING_ORDER_STATUS'),
    inState('IN_THE_WAREHOUSE_ORDER_STATUS', inStock),
    inState('In_Local_Warehouse', inStock),
    travelling('TO_BE_DELIVERED_ORDER_STATUS'),
    travelling('LOADING_ORDER_STATUS'),
    travelling('ON_THE_WAY_ORDER_STATUS'),
    travelling('THE_ARRIVAL_ORDER_STATUS'),
    travelling('STORAGE_ORDER_STATUS'),
    consignmentsIn('RETURN_ORDER_STATUS', ({ returnApplyNo }) => ['退货单号', returnApplyNo]),
    inState('INVALID_ORDER_STATUS'),
  ];
}

/** The tab of which a route speaks: the approvals tell it by how far the approval is. */
export function tabOfRoute({ _sourceType, auditState, tabValue }: RouteParams): string | undefined {
  if (!auditState || (_sourceType !== 'approval' && _sourceType !== 'workTasks')) return tabValue;
  const isOpen = auditState === 'Wait_Audit' || auditState === 'Already_Fail';
  return _sourceType === 'approval' && !isOpen ? 'all' : (approvalOrderState(auditState) ?? tabValue);
}

/** What the documents of both sides have in common. */
export const orderKind = (trade: Trade) => ({
  paging: { pageNames: ['currentPage', 'pageSize'] as const },
  tabs: orderTabs(trade),
  stateOf({ orderStatus, deliveryApplyNo }: Order & Consignment, route: RouteParams): string | undefined {
    if (!orderStatus) return tabOfRoute(route);
    // An order whose goods have left is no consignment: it stands among all orders.
    return consignmentStates.includes(orderStatus) && !deliveryApplyNo ? 'all' : orderStatus;
  },
});
