import { isYes } from '@/core/flags';
import { call } from '@/api/endpoint';
import type { Consignment, Order } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import { unitPriceDecimal } from '@/components/page/companySettings';
import { getBtnBusAuth } from '@/components/page/permissions';
import type { Kind } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { adding, cancelling, editing } from '@/documents/usual';
import { SaleOrderEntryForm } from '@/orders/entry/SaleOrderEntryForm';
import { SaleEditDelivery } from '@/orders/shipping/SaleEditDelivery';
import { SaleSendModal } from '@/orders/shipping/SendModal';
import { linesOf } from '@/orders/orderGoods';
import { approve, billsOf, consignmentChanges, entry, linesInStock, shipping } from '@/orders/orderOperations';
import { orderKind } from './orderTabs';
import { withSecrecy } from '@/orders/secrecy';
import { ofOneCustomer } from '@/orders/shipping/shippingRules';

const maySearch = ({ permissions }: Page): boolean => permissions.perSearchRel.check;
const isPricedFreely = ({ sourceOrderEnum }: Order): boolean => sourceOrderEnum === 'OrderCategory_Autonomous_Pricing_Order';

const cancel = operation({
  ...cancelling,
  needed: 'never',
  stays: true,
  // The server expects pairs: a line, and its first gift or tied product.
  send: (order: Order) =>
    call(vodidiOrder.orderMerchandiseCancel, {
      orderMerchandiseIdList: linesOf(order).flatMap((line) => [line.id, line.orderMerchandiseDTOList?.[0]?.id ?? null]),
    }),
});

const cancelWaiting = operation({
  ...cancel,
  allows: (order: Order, page) => maySearch(page) && !getBtnBusAuth(order).cancelDisabled && !isPricedFreely(order),
});

const cancelInStock = operation({
  ...cancelling,
  needed: 'never',
  stays: true,
  // Only goods in stock are cancelled, not those that have left or are still being made.
  send: (order: Order) => call(vodidiOrder.cancelOrderMerchandiseByStorage, { idList: linesInStock(order).map(({ id }) => id) }),
});

const edit = editing({
  // A connected customer changes its orders in its own system.
  isFor: ({ zezevaDemandConnection }: Order) => zezevaDemandConnection === 'no_connect',
  allows: (order) => !getBtnBusAuth(order).editDisabled && !isPricedFreely(order),
  ask: (order, page) => entry(SaleOrderEntryForm, page, order),
});

const add = adding({ needed: 'never', ask: (page) => entry(SaleOrderEntryForm, page) });

/** Cancels a whole consignment before it leaves. */
const cancelConsignment = operation({
  ...cancelling,
  needed: 'never',
  send: (consignment: Consignment) => call(vodidiOrder.cancelShippingOrderNew, { orderConsignmentBillDTOList: billsOf(consignment) }),
});

const { ship, batch } = shipping({ Dialog: SaleSendModal, title: '代客发货', wait: '数据加载中...', rules: ofOneCustomer });
const inStock = [operation({ ...ship, allows: ({ flag }: Order) => !isYes(flag) }), cancelInStock];

const { driver, address } = consignmentChanges(() => true);
const receiver = address('收货地址', SaleEditDelivery);

/** Orders of customers. */
export const saleOrders: Kind = withSecrecy({
  ...orderKind({
    orderType: 'Sale',
    category: 'OrderCategory_Normal_Order',
    partner: ({ customerName, supplierName }) => ['客户名称', customerName ?? supplierName],
    // A connected customer's own staff may have placed the order.
    isOurs: ({ zezevaDemandConnection }) => zezevaDemandConnection === 'no_connect',
    orders: {
      PENDING_REVIEW_ORDER_STATUS: [
        cancelWaiting,
        edit,
        approve(vodidiOrder.saleApprovalOrder, (order, page) => maySearch(page) && !getBtnBusAuth(order).approvalDisabled),
      ],
      ACCEPT_ORDER_STATUS: [cancel],
      IN_THE_WAREHOUSE_ORDER_STATUS: inStock,
      In_Local_Warehouse: inStock,
    },
    consignments: { TO_BE_DELIVERED_ORDER_STATUS: [cancelConsignment] },
    changes: { driver, receiver },
    batch,
  }),
  title: '销售订单',
  prepare: (page) => unitPriceDecimal(page.permissions.perSearchRel),
  add,
});

export { driver, receiver, ship };
