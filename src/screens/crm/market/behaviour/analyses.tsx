import React from 'react';
import { call, type Endpoint, type PageOf, type PageQuery } from '@/api/endpoint';
import { crmCustomer } from '@/api/crmCustomer';
import type {
  BrandValue,
  ChannelFigure,
  CompositeValue,
  CreditChange,
  CreditScore,
  CustomerBrand,
  CustomerPurchase,
  FigureQuery,
  FrequencyShare,
  ProfitValue,
  PurchaseFrequency,
  SaleRank,
  Summed,
} from '@/api/records/crm/behaviour';
import { choiceField, choices, type Named } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { isKnown } from '@/core/unit/money';
import { asListed, type CardProps, type Drawing, type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { channelName } from '@/vocabulary/saleChannels';
import { amountOf } from '../../customers/kit/amount';
import { RankedCard } from '../../customers/kit/RankedCard';
import { FrequencyHead, FrequencyRow } from './FrequencyTable';

/*
 * Analyses of the customers' orders: lists that are only read, and that are searched by customer and period. Each list has its own
 * look-up of customers, which only offers customers with figures.
 */

type Row = () => Named<string>;

const search =
  (...rows: Row[]): NonNullable<Tab<any>['search']> =>
  () => [...rows.map((row) => row()), periodField];

const searchNames = { customerName: 'customerId' };

// Places, names and sums

interface OfCustomer {
  customerName?: string;
}

const named: Drawing<OfCustomer> = { owner: ({ customerName }) => ({ company: { name: customerName } }) };

const placed = {
  Card: ({ doc, tab: { facts }, page }: CardProps<OfCustomer & { rank?: number }>) => (
    <RankedCard place={doc.rank} name={doc.customerName} facts={facts?.(doc, page)} />
  ),
};

const percentOf = (ratio?: string | number): string => (isKnown(ratio) ? unit.percent(ratio) : '');

/** The figures above a list: the number of customers, and what all of them have bought. */
const summed = <Answer extends Summed>(
  method: Endpoint<PageQuery & FigureQuery, Answer>,
): Pick<Tab<any, Summed['totalMoney']>, 'figure' | 'total'> => ({
  figure: async (page: Page, conditions: object) =>
    (await page.read(call(method, { ...conditions, currentPage: 1, pageSize: 1 }))).totalMoney ?? '',
  total: (count, money) => `共有${count}条业务信息，总金额${amountOf(money) || '--'}`,
});

// Frequency of orders

const buyerField =
  (more: { analyseSource?: 'BRAND_VALUE' } = {}): Row =>
  () =>
    choiceField('客户名称', 'customerName', 'condition', choices(crmCustomer.getCustomer, 'customerShortName', 'customerId', { ...more }));

export const frequencies: Kind = {
  title: '采购频率分析',
  searchesTabsApart: true,
  tabs: [
    tab<PurchaseFrequency>({
      title: '月采购频率',
      value: '0',
      detail: asListed,
      list: call(crmCustomer.getListPurchaseByMonth, {}),
      search: search(buyerField()),
      searchNames,
      owner: ({ customerName, avgOrderBuyRate }) => ({ company: { name: customerName, date: `${avgOrderBuyRate ?? 0}次/月` } }),
    }),
    tab<FrequencyShare>({
      title: '统计分析',
      value: '1',
      detail: noDetail,
      list: call(crmCustomer.getListPurchaseByOther, {}),
      search: search(),
      Head: FrequencyHead,
      Card: FrequencyRow,
    }),
  ],
};

// Channels and products

const soldBy = (title: string, queryType: '0' | '1', own: Partial<Tab<ChannelFigure>>) =>
  tab<ChannelFigure>({
    title,
    value: queryType,
    detail: noDetail,
    list: call(crmCustomer.getChannelAnalysisPage, { queryType }),
    facts: ({ saleMoney, saleRatio, customerNumber }) => [
      ['成交金额', amountOf(saleMoney)],
      ['占比', percentOf(saleRatio)],
      ['客户数量', customerNumber],
    ],
    ...own,
  });

const channelField: Row = () =>
  choiceField(
    '渠道名称',
    'className',
    'className',
    choices(crmCustomer.getCustomerChannel, ({ channel }) => channelName(channel), 'channel', { queryType: '0' as const }),
  );

export const categoryField = <Name extends string>(name: Name): Named<Name> =>
  choiceField('品类名称', name, 'className', choices(crmCustomer.getCustomerChannel, 'className', 'classId', { queryType: '1' as const }));

export const salesChannels: Kind<ChannelFigure> = {
  title: '销售渠道及品类分析',
  searchesTabsApart: true,
  tabs: [
    soldBy('销售渠道', '0', {
      search: search(channelField),
      searchNames: { className: 'channel' },
      caption: ({ channel }) => ({ left: channelName(channel) }),
    }),
    soldBy('品类分析', '1', {
      search: search(() => categoryField('className')),
      searchNames: { className: 'classId' },
      caption: ({ className }) => ({ left: className || '-' }),
    }),
  ],
};

// Amounts

/** A screen with one list. */
const single = <Figure extends object>(title: string, own: Omit<Tab<Figure>, 'title' | 'detail'>): Kind<Figure> => ({
  title,
  tabs: [tab<Figure>({ title, detail: noDetail, searchNames, ...own })],
});

type CustomerLookUp = Endpoint<PageQuery & { customerName?: string }, PageOf<OfCustomer & { customerId?: string }>>;

const customerField =
  (method: CustomerLookUp, more: object = {}): Row =>
  () =>
    choiceField('客户名称', 'customerName', 'customerName', choices(method, 'customerName', 'customerId', { ...more }));

export const saleRanks = single<SaleRank>('客户销售排名', {
  list: call(crmCustomer.getSaleRankPage, {}),
  search: search(customerField(crmCustomer.getListSaleRank, { queryType: '0' })),
  ...summed(crmCustomer.getSaleRankPage),
  ...placed,
  facts: ({ saleMoney, orderTimes }) => [
    ['成交金额', amountOf(saleMoney)],
    ['下单次数', orderTimes],
  ],
});

export const purchases = single<CustomerPurchase>('客户购买分析', {
  list: call(crmCustomer.getCustomerPurchasePage, {}),
  search: search(customerField(crmCustomer.getPageListDown)),
  ...named,
  facts: ({ orderTimes, saleMoney, averageMoney, lastOrderDate }) => [
    ['购买次数', orderTimes],
    ['购买金额', amountOf(saleMoney)],
    ['平均每单', amountOf(averageMoney)],
    ['最近购买', unit.formatDate(lastOrderDate, 'YYYY-MM-DD')],
  ],
});

const brandField: Row = () =>
  choiceField('品牌名称', 'brandName', 'brandName', choices(crmCustomer.getSearchBrand, 'brandName', 'brandName'));

export const brands = single<CustomerBrand>('客户品牌分析', {
  list: call(crmCustomer.getCustomerBrandPage, {}),
  search: search(customerField(crmCustomer.getSearchCustomer, { analyseSource: 'BRAND_VALUE' }), brandField),
  ...summed(crmCustomer.getCustomerBrandPage),
  ...named,
  facts: ({ brandName, saleMoney, orderTimes }) => [
    ['品牌名称', brandName],
    ['成交金额', amountOf(saleMoney)],
    ['下单次数', orderTimes],
  ],
});

// Value of customers

export const brandValues = single<BrandValue>('品牌感知度', {
  list: call(crmCustomer.getBrandValuePage, {}),
  search: search(buyerField({ analyseSource: 'BRAND_VALUE' })),
  ...named,
  facts: ({ brandNumber, brandName, brandRatio }) => [
    ['购买品牌数', brandNumber],
    ['最常购买', brandName],
    ['该品牌占比', percentOf(brandRatio)],
  ],
});

export const compositeValues = single<CompositeValue>('综合价值分析', {
  list: call(crmCustomer.getCompositeValuePage, {}),
  search: search(customerField(crmCustomer.getSearchCustomerComposite)),
  ...summed(crmCustomer.getCompositeValuePage),
  ...placed,
  facts: ({ compositeType, compositeScore, saleMoney }) => [
    ['价值类型', compositeType],
    ['综合得分', compositeScore],
    ['成交金额', amountOf(saleMoney)],
  ],
});

export const profitValues = single<ProfitValue>('利润价值分析', {
  list: call(crmCustomer.getProfitValuePage, {}),
  search: search(customerField(crmCustomer.getComprehensiveValueCustomerPage, { analyseSource: 'PROFIT_VALUE' })),
  ...summed(crmCustomer.getProfitValuePage),
  ...placed,
  facts: ({ saleMoney, profitMoney }) => [
    ['成交金额', amountOf(saleMoney)],
    ['利润', amountOf(profitMoney)],
    ['利润率', isKnown(profitMoney) && Number(saleMoney) ? percentOf(unit.math.divide(profitMoney, saleMoney)) : ''],
  ],
});

const creditSearch = search(customerField(crmCustomer.getPageListDown));

export const credits: Kind = {
  title: '客户信用分值',
  searchesTabsApart: true,
  tabs: [
    tab<CreditScore>({
      title: '汇总',
      value: '0',
      detail: noDetail,
      search: creditSearch,
      searchNames,
      list: call(crmCustomer.getCreditScorePage, {}),
      ...named,
      facts: ({ creditScore, creditType }) => [
        ['信用分值', creditScore],
        ['信用类别', creditType],
      ],
    }),
    tab<CreditChange>({
      title: '明细',
      value: '1',
      detail: noDetail,
      search: creditSearch,
      searchNames,
      list: call(crmCustomer.getCreditChangePage, {}),
      owner: ({ customerName, createDate }) => ({ company: { name: customerName, date: unit.formatDate(createDate, 'YYYY.MM.DD HH:mm') } }),
      facts: ({ changeScore, reason }) => [
        ['分值变动', changeScore && changeScore > 0 ? `+${changeScore}` : changeScore],
        ['变动原因', reason],
      ],
    }),
  ],
};
