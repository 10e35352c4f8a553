import type { Amount } from '@/core/unit/money';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import { call, type Endpoint, type Id, type PageOf, type PageQuery } from '@/api/endpoint';
import type { CustomerCost, Period, Retention, RfmType, RfmValue, StatisticsView } from '@/api/records/crm/statistics';
import { Lines } from '@/components/base/Lines';
import { KtComCard } from '@/components/card/KtComCard';
import type { FormField } from '@/components/form/formField';
import { readPage } from '@/components/list/readPage';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { BodyProps, Fact, Kind } from '@/documents/kind';
import { withUnitName } from '@/vocabulary/quantities';
import { amountOf } from '../../customers/kit/amount';
import { PlaceMark } from '../../customers/kit/PlaceMark';
import { chosenIds, customerOwner, customerRow, figures, periodRow, tenThousands } from './kit';

type Labelled = [label: string, value?: string | number];

// Names for the server's codes

const rfmTypes: Record<RfmType, string> = {
  IMPORTANT_VALUE: '重要价值客户',
  IMPORTANT_DEVELOP: '重要发展客户',
  IMPORTANT_DEEP: '重要深耕客户',
  IMPORTANT_RETAIN: '重要挽留客户',
  POTENTIAL_CUSTOMER: '潜力客户',
  NEW_CUSTOMER: '新客户',
  GENERAL_CUSTOMER: '一般维持客户',
  OUTFLOW_CUSTOMER: '流失客户',
};

const retentionTypes: Record<string, string> = {
  COMPLAINT: '投诉',
  RETURN_GOODS: '退换货',
  COORDINATION: '协同信息',
  CUSTOMER_VISIT: '客户拜访',
  CUSTOMER_RECEPTION: '客户接待',
  MARKETING_ACTIVITIES: '营销活动',
  MARKET_ACTIVITIES: '市场活动',
  MARKET_RESEARCH: '市场调查',
  CUSTOMER_CARE: '客户关怀',
  TELEPHONE: '电话岚通',
};

const dealTypes: Record<string, string> = { CUT_BILL: '割账', REIMBURSEMENT: '报销' };

const labelOf = (labels: Record<string, string>, code?: string): string => labels[code ?? ''] ?? '';

const rfmFact = ({ rfmType }: { rfmType?: string }): Labelled => ['RFM价值类型', labelOf(rfmTypes, rfmType)];

// The details of one customer in one period

interface Named {
  customerId?: Id;
  customerName?: string;
  logoUrl?: string;
  rfmType?: string;
  ranking?: Amount;
}

/** The parameters with which a list opens the details of a customer. */
interface Opened extends Named {
  statisticalStart?: string;
  statisticalEnd?: string;
  tabValue?: StatisticsView;
}

/** A customer in the list. On the details, `rows` holds all of the customer's rows. */
type Listed<Row> = Row & { rows?: Row[] };

type Query = Period & { customerId?: Id };
type OneCustomer = PageQuery<'current' | 'size'> & Query;

const dayOf = (date?: string): string => unit.formatDate(date, 'YYYY-MM-DD');

/** The customer, and a block of labelled lines for each row. Two short facts share a line. */
function customerBody<Row extends Named>(linesOf: (row: Row) => Labelled[][]) {
  const draw = (row: Row): React.ReactNode => (
    <View style={styles.row}>
      {linesOf(row).map((facts, line) => (
        <View key={line} style={styles.line}>
          {facts.map(([label, value]) => (
            <Text key={label} style={styles.label}>
              {label}：<Text style={styles.value}>{value}</Text>
            </Text>
          ))}
        </View>
      ))}
    </View>
  );
  return function CustomerBody({ doc: { rows = [] }, page }: BodyProps<Listed<Row>>): React.ReactNode {
    const { customerName, statisticalStart, statisticalEnd, tabValue, ranking } = page.routeParams as Opened;
    const [first] = rows;
    const period = statisticalStart && statisticalEnd && `期间：${dayOf(statisticalStart)}~${dayOf(statisticalEnd)}`;
    return (
      <View style={styles.block}>
        <KtComCard
          com={{ name: first?.customerName || customerName || '-', avatar: first?.logoUrl, date: period }}
          right={tabValue === '0' && <PlaceMark place={Number(ranking) || undefined} />}
        />
        <Lines lines={rows} draw={draw} />
      </View>
    );
  };
}

interface OfCustomers<Row> {
  title: string;
  value: StatisticsView;
  detailRoute: string;
  list: Endpoint<Query, PageOf<Row>>;
  facts: (row: Row) => Fact[];
  /** The method that reads all rows of one customer, and the facts of each row. */
  ofOne: Endpoint<OneCustomer, PageOf<Row> | undefined>;
  linesOf: (row: Row) => Labelled[][];
}

/** A list of customers. Its details cover the period that was searched for. */
const ofCustomers = <Row extends Named>({ title, value, detailRoute, list, facts, ofOne, linesOf }: OfCustomers<Row>) =>
  figures<Listed<Row>>({
    title,
    value,
    facts,
    owner: customerOwner,
    Body: customerBody(linesOf),
    list: call(list, {}),
    search: () => [customerRow(), periodRow],
    searchNames: chosenIds,
    opens: ({ customerId, customerName, ranking }, { listed, routeParams: { authorityId, pointList } }) => {
      const { startTime: statisticalStart, endTime: statisticalEnd } = (listed?.searchParams ?? {}) as Period;
      const opened: Opened = { customerId, customerName, statisticalStart, statisticalEnd, tabValue: value };
      return [detailRoute, { ...opened, ...(value === '0' && { ranking }), authorityId, pointList }];
    },
    detail: ({ customerId, statisticalStart, statisticalEnd }: Opened) => ({
      method: async (asked: OneCustomer) => ({ rows: readPage(await ofOne(asked)).rows }) as Listed<Row>,
      body: {
        current: 1,
        size: 2e3,
        customerId,
        ...(statisticalStart && { startTime: `${dayOf(statisticalStart)} 00:00:00` }),
        ...(statisticalEnd && { endTime: `${dayOf(statisticalEnd)} 23:59:59` }),
      },
    }),
  });

// Costs of customers

const costs = { detailRoute: 'CrmAnalysisCustomerCostDetail' };
const dealFact = ({ dealType }: CustomerCost): Labelled => ['处理方式', labelOf(dealTypes, dealType)];
const moneyFact = ({ money }: CustomerCost): Labelled => ['金额', tenThousands(money)];

export const customerCosts: Kind = {
  title: '客户费用与支出',
  detailTitle: '详情',
  tabs: [
    ofCustomers<CustomerCost>({
      title: '汇总',
      value: '0',
      ...costs,
      list: crmCustomerVisit.getCostListAll,
      facts: (cost) => [rfmFact(cost), ['发生次数', withUnitName(cost.number, '次')], moneyFact(cost)],
      ofOne: crmCustomerVisit.getCostListAllDetail,
      linesOf: (cost) => [[rfmFact(cost)], [dealFact(cost), ['发生次数', cost.number]], [moneyFact(cost)]],
    }),
    ofCustomers<CustomerCost>({
      title: '明细',
      value: '1',
      ...costs,
      list: crmCustomerVisit.getCostListDetail,
      facts: (cost) => [['单据号', cost.billNo], dealFact(cost), moneyFact(cost)],
      ofOne: crmCustomerVisit.getCostListDetailDetail,
      linesOf: (cost) => [[rfmFact(cost)], [['单据号', cost.billNo], dealFact(cost)], [moneyFact(cost)]],
    }),
  ],
};

// Measures to keep customers

const retentions = { detailRoute: 'CrmAnalysisTrackingRetentionDetail' };
const retentionFact = ({ retentionType }: Retention): Labelled => ['保持方式', labelOf(retentionTypes, retentionType)];
const timeFact = ({ createDate }: Retention): Labelled => ['发生时间', unit.formatDate(createDate, 'YYYY.MM.DD')];

export const trackingRetention: Kind = {
  title: '客户跟踪与保持',
  detailTitle: '客户跟踪与保持详情',
  tabs: [
    ofCustomers<Retention>({
      title: '汇总',
      value: '0',
      ...retentions,
      list: crmCustomerVisit.getRetentionListAll,
      facts: (retention) => [rfmFact(retention), ['跟踪次数', withUnitName(retention.number, '次')]],
      ofOne: crmCustomerVisit.getRetentionListAllDetail,
      linesOf: (retention) => [[rfmFact(retention)], [retentionFact(retention), ['发生次数', retention.number]]],
    }),
    ofCustomers<Retention>({
      title: '明细',
      value: '1',
      ...retentions,
      list: crmCustomerVisit.getRetentionListDetail,
      facts: (retention) => [retentionFact(retention), ['负责人', retention.staffName || '--'], ['内容', retention.content]],
      ofOne: crmCustomerVisit.getRetentionListDetailDetail,
      linesOf: (retention) => [
        [rfmFact(retention)],
        [retentionFact(retention), timeFact(retention)],
        [['负责人', retention.staffName || '--']],
        [['内容', retention.content]],
      ],
    }),
  ],
};

// Value of customers

const typeRow: FormField = {
  type: 'picker',
  title: 'RFM价值类型',
  name: 'rfmType',
  attr: { items: Object.entries(rfmTypes).map(([value, label]) => ({ value, label })) },
};

export const rfmValues: Kind = {
  title: 'RFM加权价值分析',
  tabs: [
    figures<RfmValue>({
      title: '汇总',
      value: '0',
      list: call(crmCustomerVisit.getRfmValuePage, { type: '0' }),
      search: () => [typeRow],
      facts: (value) => [
        rfmFact(value),
        ['客户数量', withUnitName(value.customerNumber, '家')],
        ['平均加权价值', value.rfmValue],
        ['成交金额', amountOf(value.money)],
      ],
    }),
    figures<RfmValue>({
      title: '明细',
      value: '1',
      owner: customerOwner,
      list: call(crmCustomerVisit.getRfmValuePage, { type: '1' }),
      search: () => [customerRow(), typeRow],
      searchNames: chosenIds,
      facts: (value) => [
        rfmFact(value),
        ['加权价值', value.rfmValue],
        ['最近下单', withUnitName(value.recency, '天前')],
        ['下单次数', withUnitName(value.frequency, '次')],
        ['成交金额', amountOf(value.money)],
      ],
    }),
  ],
};

const styles = StyleSheet.create({
  block: { backgroundColor: role.surface },
  row: { marginHorizontal: 12, paddingVertical: 8, borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  /** Two facts stand beside each other if they fit. */
  line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  label: { minWidth: '45%', fontSize: 14, lineHeight: 22, color: role.quiet },
  value: { color: role.ink },
});
