import { isKnown } from '@/core/unit/money';
import type { AgentPreOrder, PreOrderStatus } from '@/api/records/zezeva/agentPreOrders';
import type { OrderSum } from '@/api/records/ordering/shipping';
import { call } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unitPriceDecimal } from '@/components/page/companySettings';
import { unit } from '@/core/unit';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { productLine } from '@/orders/orderGoods';
import { foundText } from '@/orders/orderSums';
import { PreOrderLines } from './PreOrderLines';

/** How many products a card shows. There may be hundreds. */
const shownLines = 3;

const facts = ({ businessNo, customerName }: AgentPreOrder): Fact[] => [
  ['预订单号', businessNo],
  ['客户名称', customerName],
];

const ordersIn = (title: string, orderStatus: PreOrderStatus) =>
  tab<AgentPreOrder, OrderSum>({
    title,
    value: orderStatus,
    list: call(vodidiOrder.preOrderPageList, { orderStatus }),
    detail: ({ id }) => call(vodidiOrder.preOrderDetail, { id }),
    search: () => {
      const companies = choices(vodidiOrder.preOrderPageListDown, 'authCompany', 'authCompanyId', { orderStatus });
      return [choiceField('授权客户名称', 'customer', 'authCompany', companies, { placeholder: '请选择授权客户名称' }), periodField];
    },
    searchNames: { customer: 'authCompanyId' },
    figure: async (page, conditions) => {
      const found = await page.read(call(vodidiOrder.preOrderPageList, { orderStatus, ...conditions, currentPage: 1, pageSize: 1 }));
      return found.calculationInfo?.[0] ?? {};
    },
    total: (count, { sumBusinessMoney }, _isSearched, page) => foundText('个预订单', count, sumBusinessMoney, page),
    owner: ({ authCompany, createDate }) => ({
      company: { name: authCompany, date: unit.getFormatShowName(['授权客户', unit.formatDate(createDate, 'YYYY-MM-DD HH:mm')]) },
    }),
    lines: ({ productList }, page) => (productList ?? []).slice(0, shownLines).map((line) => productLine(line, page)),
    sum: ({ productList, dealTotalPrice }) =>
      isKnown(dealTotalPrice) ? `共${productList?.length ?? 0}种商品，总额：${unit.currency(dealTotalPrice, { format: true })}` : undefined,
    facts,
    onDetail: { headFacts: facts, Extra: PreOrderLines, lines: () => [], facts: () => [] },
  });

/** Goods that colleagues want to order for companies that have authorised them. Once submitted, a pre-order becomes an order. */
export const preOrders: Kind<AgentPreOrder> = {
  title: '预订单',
  detailTitle: '预订单详情',
  tabs: [ordersIn('待提交', 'SUBMIT'), ordersIn('已提交', 'EFFECTIVE')],
  stateName: 'orderStatus',
  prepare: (page) => unitPriceDecimal(page.permissions.perSearchRel),
};
