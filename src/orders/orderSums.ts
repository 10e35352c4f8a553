import { call } from '@/api/endpoint';
import type { OrderType } from '@/api/records/ordering/orders';
import type { OrderQuery, OrderSum } from '@/api/records/ordering/shipping';
import { vodidiOrder } from '@/api/vodidiOrder';
import { unit } from '@/core/unit';
import { isKnown } from '@/core/unit/money';
import type { Tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import type { OrderState } from '@/vocabulary/orders';
import { currentPeriod } from './periods';
import { moneyOn } from './secrecy';

/** The line above a list, and the figures that it needs. */
type SumLine = Pick<Tab<any>, 'figure' | 'counted' | 'total'>;

const inTenThousands = (amount: number | undefined, page: Page): string =>
  moneyOn(page)(unit.currency(unit.math.divide(amount || 0, 10000), { prefix: '', fixed: 4 }));

/** How many were found, and for how much. An amount that nobody knows is left out; it is 0 only if none were found. */
export const foundText = (found: string, count: number, amount: number | undefined, page: Page): string =>
  isKnown(amount) || !count ? `共有${count}${found},总金额为${inTenThousands(amount, page)}万元` : `共有${count}${found}`;

const firstPage = { currentPage: 1, pageSize: 20 };

/** The methods that add orders up: sellers have one of their own. */
const sumMethods = { Sale: vodidiOrder.getSaleSumOrderInfo, Purchase: vodidiOrder.getSumOrderInfo };

/** The line above orders, which adds up those that are searched for. `gap` stands around the amount of all orders. */
export const sumOfOrders = (
  query: OrderQuery,
  isAll: boolean,
  { method = sumMethods[query.orderType], gap = query.orderType === 'Sale' ? ' ' : '' } = {},
): SumLine => ({
  figure: (page, conditions) => page.read(call(method, { ...firstPage, ...query, ...conditions })),
  counted: (sum: OrderSum) => sum.totalNumber,
  total: (count, sum: OrderSum | undefined, _isSearched, page) => {
    const amount = sum?.sumBusinessMoney;
    return isAll
      ? `当前未交付订单${count}个,总金额为${gap}${inTenThousands(amount, page)}${gap}万元`
      : foundText('条业务信息', count, amount, page);
  },
});

const saleTexts: { [State in OrderState]?: (sum: OrderSum, money: string) => string } = {
  THE_ARRIVAL_ORDER_STATUS: ({ totalNumber }) => `本月已有${totalNumber || 0}个托运单到货`,
  RETURN_ORDER_STATUS: ({ sumBusinessQuantity }, money) => `本年已有${sumBusinessQuantity || 0}个产品退回, 金额为${money}万元`,
};

/** The line above consignments and returns. Their sums leave a search out of account, and in sales they are those of a month or a year. */
export const sumOfConsignments = (orderType: OrderType, orderStatus: OrderState): SumLine => ({
  figure: (page) =>
    page.read(
      orderType === 'Sale'
        ? call(vodidiOrder.queryConsignment, {
            orderType,
            orderStatus,
            ...currentPeriod(orderStatus === 'THE_ARRIVAL_ORDER_STATUS' ? 'month' : 'year'),
          })
        : call(vodidiOrder.getSumOrderInfo, { orderType, orderStatus }),
    ),
  counted: (sum: OrderSum, isSearched) => (isSearched ? undefined : sum.totalNumber),
  total: (count, sum: OrderSum = {}, isSearched, page) => {
    const amount = sum.sumBusinessMoney;
    const ownText = orderType === 'Sale' && saleTexts[orderStatus];
    if (ownText) return ownText(sum, inTenThousands(amount, page));
    if (isSearched) return `共有${count}条业务信息`;
    // In January, most of the listed ones are of the last year.
    return (orderType === 'Sale' ? '本年' : '') + foundText('条业务信息', count, amount, page);
  },
});
