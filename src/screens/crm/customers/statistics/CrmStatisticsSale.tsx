import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { CustomerSales } from '@/api/records/crm/customerRecords';
import { Header } from '@/components/base/Header';
import { PullControl } from '@/components/base/PullControl';
import { KtDataList } from '@/components/list/KtDataList';
import { KtListFooterView } from '@/components/list/KtListFooterView';
import type { ListPhase } from '@/components/list/ListLoader';
import { BasePage } from '@/components/page/BasePage';
import { color, role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { documentsVersion, ReadAgain } from '@/documents/changes';
import { customerFigures, customersOf, type MonthSales, monthReaders, planFigures, salesFigures } from './monthSales';
import { Figures, StatisticsPanel, TitleRow } from './StatisticsPanel';

interface State extends MonthSales {
  phase: ListPhase;
}

const CustomerRow = ({ customer }: { customer: CustomerSales }): React.ReactElement => (
  <View style={styles.row}>
    <Text style={styles.name}>{customer.customerName || '-'}</Text>
    <Figures isSmall figures={customerFigures(customer)} />
  </View>
);

/** The planned and the actual sales of this month. */
class SalesStatistics extends BasePage<{ title: string }, State> {
  override state: State = { phase: 'before' };
  private readAt = documentsVersion();

  override componentDidMount(): void {
    void this.load();
  }

  private load = async (): Promise<void> => {
    this.readAt = documentsVersion();
    const names = Object.keys(monthReaders) as (keyof MonthSales)[];
    // Each list is shown as soon as it was read, even if the others fail.
    const results = await Promise.allSettled(
      names.map(async (name) => {
        const rows = await monthReaders[name](this.perSearchRel);
        this.setState({ [name]: rows } as Pick<State, typeof name>);
      }),
    );
    const failed = results.find(({ status }) => status === 'rejected') as PromiseRejectedResult | undefined;
    if (failed) tellUnread(failed.reason);
    this.setState({ phase: failed ? 'error' : 'after' });
  };

  override renderContent(): React.ReactNode {
    const { phase, ...month } = this.state;
    const customers = customersOf(month);
    return (
      <>
        <Header title={this.props.title} onBack={this.props.navigation.goBack} />
        <KtDataList
          data={customers}
          phase={phase}
          keyExtractor={({ customerName = '' }) => customerName}
          renderItem={({ item }) => <CustomerRow customer={item} />}
          refreshControl={<PullControl onRefresh={this.load} />}
          ListHeaderComponent={
            <>
              <StatisticsPanel dot={color.main} title="本月计划" caption="单位：万元" figures={planFigures(month)} />
              <StatisticsPanel dot="#ff8628" title="本月销售" caption="单位：万元" figures={salesFigures(month)} />
              <TitleRow title="客户" caption="单位：万元" />
            </>
          }
          ListFooterComponent={
            // If one of the lists is missing, the number of customers is unknown.
            phase === 'error' ? (
              <KtListFooterView data={customers} onRetry={() => void this.load()} />
            ) : customers.length > 0 ? (
              <Text style={styles.total}>{`共${customers.length}家客户`}</Text>
            ) : null
          }
        />
        <ReadAgain readAt={() => this.readAt} onOutdated={() => void this.load()} />
      </>
    );
  }
}

export const CrmStatisticsSaleFirst = (props: SalesStatistics['props']): React.ReactNode => (
  <SalesStatistics {...props} title="一级销售统计" />
);
export const CrmStatisticsSaleSecond = (props: SalesStatistics['props']): React.ReactNode => (
  <SalesStatistics {...props} title="二级销售统计" />
);

const styles = StyleSheet.create({
  row: { paddingVertical: 8, backgroundColor: role.surface, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  name: { paddingHorizontal: 16, marginBottom: 4, fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
  total: { padding: 12, fontSize: 12, lineHeight: 18, textAlign: 'center', color: role.quiet },
});
