import { type Call, type PageOf, pagedAs } from '@/api/endpoint';
import type { ActivityOrder } from '@/api/records/purchasing/limitedGoods';
import { vodidiPurchase } from '@/api/vodidiPurchase';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { orderStates, policyMap } from '@/vocabulary/orders';
import { supplierOf } from './activitySupplier';
import type { LimitedParams } from './limitedScreens';

/** Reads orders from the activities' supplier. If there is none, nothing is read. */
const ordersFrom = (params: LimitedParams): Call<PageOf<ActivityOrder> | undefined> => ({
  method: pagedAs(vodidiPurchase.getPurchaseOrderList, async (asked) => {
    const supplier = await supplierOf(params);
    return supplier && vodidiPurchase.getPurchaseOrderList({ ...asked, supplierId: supplier.supplierId });
  }),
  body: {},
});

/** Orders from a supplier's activities. */
export const activityOrders = (params: LimitedParams): Kind<ActivityOrder> => ({
  title: '订单管理',
  tabs: [
    tab({
      title: '订单管理',
      value: 'ordermanager',
      list: ordersFrom(params),
      detail: noDetail,
      total: () => '',
      caption: ({ orderBillNo, createDate }) => ({
        left: `订单号：${orderBillNo ?? ''}`,
        right: createDate ? unit.formatDate(createDate, 'YYYY-MM-DD') : undefined,
      }),
      lines: (order) => [
        {
          className: order.goodsName || order.productName,
          stardName: order.specificationName ?? '',
          price: order.originPrice,
          disPrice: order.finalPrice,
          quantity: `${order.count ?? ''}${order.unitName ?? ''}`,
          picture: unit.getUploadUrl(order.productImg),
          policy: [policyMap[order.orderType ?? ''] ?? ''].filter(Boolean),
          taxRate: order.taxRate,
        },
      ],
      facts: ({ status = '', totalAmount }) => [
        ['状态', (orderStates as Record<string, string>)[status] ?? '待审批'],
        ['总额', knownCurrency(totalAmount)],
      ],
    }),
  ],
});
