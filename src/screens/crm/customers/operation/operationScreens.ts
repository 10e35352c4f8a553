/*
 * Derives two order lists from the first tab of the sales orders, reusing their `prepare` step.
 * One keeps that tab's loading under another title; the other shows the single order whose number
 * comes with the route.
 */
import { call } from '@/api/endpoint';
import type { Order } from '@/api/records/ordering/orders';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { RouteParams } from '@/components/page/pageProps';
import { noDetail, type Tab, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { listOf } from '@/documents/screens';
import { saleOrders } from '@/screens/vodidi/ordering/orders/saleOrders';

/**
 * The cast only tells the compiler that a first tab exists. Both lists follow whichever tab stands
 * first in saleOrders.
 */
const [all] = saleOrders.tabs as [Tab<Order>];

/** The sales orders of their own list, without any buttons. */
const orders: Tab<Order> = { ...all, title: '客户订单', value: '0', detail: noDetail, operations: [], batch: undefined };

/** Orders that customers have not received yet. */
export const CrmCommonCustomerOperation = listOf({ title: '运营', prepare: saleOrders.prepare, tabs: [orders] });

/** The parameters of a message, which is about one order. */
type Message = RouteParams & { _getList_orderNo?: string };

export const CrmCommonCustomerOperationView = listOf({
  title: '客户订单',
  prepare: saleOrders.prepare,
  tabs: [
    tab<Order>({
      ...orders,
      search: undefined,
      figure: undefined,
      total: undefined,
      // The endpoint answers with one order, but a list needs an array. One order becomes [order],
      // and an empty answer becomes [], not a list holding undefined.
      list: ({ routeParams }: Page) => {
        const { _getList_orderNo: orderNo }: Message = routeParams;
        const { method, body } = call(vodidiOrder.queryDetailByNo, { orderNo, orderType: 'Sale' });
        return { method: async (asked) => [await method(asked)].flatMap((order) => order ?? []), body };
      },
    }),
  ],
});
