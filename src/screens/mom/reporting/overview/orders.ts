import { call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import type { CustomerOrder, OrderPeriod } from '@/api/records/mom/overview';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { listOf } from '@/documents/screens';
import { afterSecrecy, moneyOn } from '@/orders/secrecy';

/** The customer orders that the overview counts. */
const ordersOf = (title: string, type: OrderPeriod): Kind => ({
  title,
  tabs: [
    tab<CustomerOrder>({
      title,
      list: call(momCommon.selectCustomerOrderPage, { type }),
      detail: noDetail,
      complete: afterSecrecy,
      caption: ({ orderNo }) => ({ left: `订单号：${orderNo ?? ''}` }),
      lines: ({ itemList }) =>
        (itemList ?? []).map(({ productName, quantity, unitName }) => ({ productName, quantity: `${quantity ?? 0}${unitName ?? ''}` })),
      sum: ({ itemList, orderTotalPrice }, page) =>
        `共${itemList?.length ?? 0}件商品 总额：${moneyOn(page)(knownCurrency(orderTotalPrice, { format: true }) ?? '--')}`,
      facts: ({ customerName, createDate }) => [
        ['客户', customerName],
        ['下单时间', unit.formatDate(createDate, 'YYYY-MM-DD HH:mm')],
      ],
    }),
  ],
});

export const MomOverviewOrderSeven = listOf(ordersOf('7日内未交付', 'SEVEN_DAYS_NO_DELIVERY'));
export const MomOverviewOrderFifteen = listOf(ordersOf('15日内未交付', 'FIFTEEN_DAYS_NO_DELIVERY'));
export const MomOverviewOrderDay = listOf(ordersOf('本日订单量', 'DAY'));
export const MomOverviewOrderMonth = listOf(ordersOf('本月订单量', 'MONTH'));
