import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import { type Call, call, type PageOf, pagedAs } from '@/api/endpoint';
import type { CustomerSales } from '@/api/records/crm/customerRecords';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { listRow, role } from '@/components/theme';
import { unit } from '@/core/unit';
import { asListed, type CardProps, type Fact, type Kind, type Tab, tab } from '@/documents/kind';
import { PlaceMark } from '../kit/PlaceMark';
import { periodName, periodWith } from './planPeriods';

const amount = (value: CustomerSales['recMoney']): string => unit.currency(value, { prefix: '' });
const inTenThousands = (value: CustomerSales['recMoney']): string => (value === undefined || value === null ? '' : `${amount(value)}万元`);
const rateText = ({ salesRate }: CustomerSales): string => (salesRate === undefined || salesRate === null ? '--' : `${amount(salesRate)}%`);

function SalesCard({ doc, tab: { facts }, page, onOpen }: CardProps<CustomerSales>): React.ReactNode {
  const { customerName, logoUrl, ranking } = doc;
  const [[, figure] = []] = (facts?.(doc, page) ?? []) as [string, string][];
  return (
    <Touch accessibilityRole="button" accessibilityLabel={`查看${customerName ?? ''}`} onPress={() => onOpen(doc)} style={styles.row}>
      <UserAvatar url={logoUrl} title={customerName} width={50} />
      <View style={styles.texts}>
        <Text numberOfLines={3} style={styles.name}>
          {customerName || '-'}
        </Text>
        <Text style={styles.figure}>{figure || '--'}</Text>
      </View>
      {ranking ? <PlaceMark place={Number(ranking)} /> : null}
    </Touch>
  );
}

const customerField = (): FormField =>
  choiceField('客户名称', 'customerName', 'customerName', choices(crmCustomerVisit.getCustomerName, 'customerName', 'customerName'), {
    placeholder: '请选择',
  });

const sales = (entry: Pick<Tab<CustomerSales>, 'title' | 'value' | 'list' | 'facts' | 'search'> & Partial<Tab<CustomerSales>>) =>
  tab<CustomerSales>({
    search: () => [customerField()],
    detail: asListed,
    owner: ({ customerName, logoUrl }) => ({ company: { name: customerName, avatar: logoUrl } }),
    Card: SalesCard,
    ...entry,
  });

/** How much of the plan was reached. The rate stands first, as the list only shows the first fact. */
const planFacts = (doc: CustomerSales): Fact[] => [
  ['完成率', rateText(doc)],
  ['计划销售额', inTenThousands(doc.planMoney)],
  ['实际销售额', inTenThousands(doc.realityMoney)],
];

const countText = (count: number): string => `共有${count}条业务信息`;

/** The plans of this month, or of the month that the user has searched for. */
const monthPlans = (): Call<PageOf<CustomerSales>> => ({
  method: pagedAs(crmCustomerVisit.getCustomerSalesMonthPlanPage, ({ date, ...asked }) =>
    crmCustomerVisit.getCustomerSalesMonthPlanPage({ ...asked, ...(date && periodWith('month', date)) }),
  ),
  body: periodWith('month'),
});

/** 客户销售计划 */
export const salePlans: Kind<CustomerSales> = {
  title: '客户销售计划',
  detailTitle: '客户销售计划详情',
  detailRoute: 'CrmCustomerSaleDetail',
  tabs: [
    sales({
      title: '年度计划',
      value: '0',
      facts: planFacts,
      list: () => call(crmCustomerVisit.getCustomerSalesPlanPage, periodWith('year')),
      total: (count) => `${periodName('year')}，${countText(count)}`,
    }),
    sales({
      title: '季度计划',
      value: '1',
      facts: planFacts,
      list: () => call(crmCustomerVisit.getCustomerSalesMonthQuarterPlanPage, periodWith('quarter')),
      total: (count) => `${periodName('quarter')}，${countText(count)}`,
    }),
    sales({
      title: '月度计划',
      value: '2',
      facts: planFacts,
      list: monthPlans,
      // A search may be for another month.
      total: (count, _figure, isSearched) => (isSearched ? '' : `${periodName('month')}，`) + countText(count),
      search: () => [customerField(), { type: 'month', title: '起止时间', name: 'date' }],
    }),
    sales({
      title: '销售数据',
      value: '3',
      list: call(crmCustomerVisit.getSaleCustomerDataList, {}),
      search: () => [customerField()],
      facts: ({ recMoney }) => [['销售额', inTenThousands(recMoney)]],
    }),
    sales({
      title: '开票数据',
      value: '4',
      list: call(crmCustomerVisit.getSaleCustomerInvoiceDataList, {}),
      search: () => [customerField(), periodField],
      facts: ({ saleTotalMoney }) => [['开票金额', inTenThousands(saleTotalMoney)]],
    }),
  ],
};

const styles = StyleSheet.create({
  row: { ...listRow, paddingVertical: 10 },
  texts: { flex: 1 },
  name: { fontSize: 16, lineHeight: 22, color: role.ink },
  figure: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.amount },
});
