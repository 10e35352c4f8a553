import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { crmSatisfaction } from '@/api/crmSatisfaction';
import type { ComprehensiveValue, LoyaltyShare } from '@/api/records/crm/loyalty';
import { HeaderIcon } from '@/components/base/Header';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { textChoice } from '@/components/form/entries';
import type { FormField, FormValues } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import type { ListPhase } from '@/components/list/ListLoader';
import { PhaseView } from '@/components/list/PhaseView';
import { readPage } from '@/components/list/readPage';
import { behindWait } from '@/components/overlay/waitFor';
import { BasePage } from '@/components/page/BasePage';
import { DetailView } from '@/components/page/DetailView';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import { withRel } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { failureText } from '@/core/unit/texts';
import { CrmPercentLineChart } from '../kit/CrmPercentLineChart';
import { RingChart, ringColours } from '../kit/RingChart';
import { type ChartValues, firstDayOf, monthsOf, searched, type ShownChart, thisMonth } from './chartSearch';

interface State {
  /** The chart that the last search asked for. */
  wanted: ShownChart;
  /** The chart that is drawn. It stays until the wanted one was read. */
  shown: ShownChart;
  phase: ListPhase;
  fault?: string;
  shares: LoyaltyShare[];
  line?: ComprehensiveValue;
  /** The customer whose line is drawn if the user has chosen nobody. */
  customer: { name: string; id: string };
}

const typeField: FormField = {
  type: 'picker',
  title: '类别',
  name: 'type',
  required: true,
  attr: { items: ['环状图', '折线图'].map(textChoice), showAll: false },
};
const ringSearch: FormField[] = [typeField, { type: 'month', title: '起止时间', name: 'date' }];

/** How loyal the customers are in a month, or how the loyalty of one customer has changed. */
export class CrmLoyaltyChartAnalysis extends BasePage<object, State> {
  private month = thisMonth();
  private first: ShownChart = { type: '环状图', month: this.month, asked: {} };
  override state: State = { wanted: this.first, shown: this.first, phase: 'before', shares: [], customer: { name: '', id: '' } };
  override searchList = ringSearch;
  /** The number of the last request. Only the answer to that request counts. */
  private request = 0;
  private customers = choices(crmSatisfaction.getComprehensiveValueCustomerPage, 'customerName', 'customerId');
  private lineSearch: FormField[] = [
    typeField,
    choiceField('客户名称', 'customer', 'customerName', this.customers),
    { type: 'daterange', title: '起止时间', name: 'date1' },
  ];

  override componentDidMount(): void {
    void this.load();
    // The line starts with the first customer. If the customers can't be read, the user has to choose one.
    this.customers(withRel({}, this.perSearchRel)).then(
      (answer) => {
        const [first] = readPage(answer).rows;
        if (!first) return;
        const isAwaited = this.state.wanted.type === '折线图' && !this.state.wanted.asked.customerId;
        this.setState({ customer: { name: first.label ?? '', id: first.value } }, () => isAwaited && void this.load());
      },
      () => undefined,
    );
  }

  override componentWillUnmount(): void {
    this.request++;
  }

  override getSearch(values: FormValues): void {
    const wanted = searched(this.state.wanted, values as ChartValues);
    this.searchList = wanted.type === '环状图' ? ringSearch : this.lineSearch;
    this.setState({ wanted }, () => void behindWait('数据加载中...', this.load));
  }

  private async readCharts(): Promise<Partial<State>> {
    const { wanted, customer } = this.state;
    if (wanted.type === '环状图') {
      const asked = withRel({ monthTime: firstDayOf(wanted.month), flag: true as const }, this.perSearchRel);
      const shares = await crmSatisfaction.getLoyaltyCustomerComplainProportion({ ...asked, ...wanted.asked });
      return { shown: wanted, shares: shares ?? [] };
    }
    const asked = withRel({ customerId: customer.id, ...monthsOf(wanted.asked, this.month) }, this.perSearchRel);
    const answer = await crmSatisfaction.getCustomerComprehensiveValue({ ...asked, ...wanted.asked });
    if (!Array.isArray(answer)) return { shown: wanted, line: answer };
    // An empty list doesn't belong to any customer. So the line that is drawn stays, with its own customer's name.
    if (this.state.shown.type !== '折线图' || !this.state.line) return { shown: wanted, line: undefined };
    unit.Toast.show('暂无数据');
    return {};
  }

  private load = async (): Promise<void> => {
    const request = ++this.request;
    this.setState({ phase: 'before' });
    try {
      const read = await this.readCharts();
      if (request === this.request) this.setState({ ...(read as State), phase: 'after', fault: undefined });
    } catch (message) {
      if (request !== this.request) return;
      unit.Toast.show(message);
      this.setState({ phase: 'error', fault: failureText(message) });
    }
  };

  private renderTitle(): React.ReactNode {
    const { shown, customer } = this.state;
    const isRing = shown.type === '环状图';
    const facts = [
      { label: '类型', value: shown.type },
      { label: '时间', value: isRing ? shown.month : (shown.range ?? `${this.month}-${this.month}`) },
      ...(isRing ? [] : [{ label: '客户', value: shown.customerName ?? customer.name }]),
    ];
    return <KtTextItemList list={facts} style={styles.title} textStyle={styles.fact} />;
  }

  /** The ring with a list of its names, as the ring itself shows none. */
  private renderRing(): React.ReactNode {
    const { shares } = this.state;
    const slices = shares.map(({ rate, rankEnum }) => ({ value: rate ?? 0, name: rankEnum ?? '' }));
    const sum = unit.math.add(...shares.map(({ rate }) => rate));
    return (
      <>
        <RingChart text="忠诚度" data={slices} />
        <View style={styles.names}>
          {shares.map(({ rate, rankEnum }, index) => (
            <View key={index} style={styles.name}>
              <View style={[styles.dot, { backgroundColor: ringColours[index % ringColours.length] }]} />
              <Text style={styles.text}>{rankEnum}</Text>
              <Text style={styles.share}>{rate === undefined || rate === null ? '--' : unit.percent(unit.math.divide(rate, sum))}</Text>
            </View>
          ))}
        </View>
      </>
    );
  }

  private renderLine({ customerComprehensiveValueDTOS, loyaltyRank }: ComprehensiveValue): React.ReactNode {
    const months = customerComprehensiveValueDTOS ?? [];
    return (
      <>
        <CrmPercentLineChart
          xAxis={months.map(({ monthTime }) => unit.formatDate(monthTime, 'YYYY-MM') || '0')}
          yAxis={months.map(({ loyaltyScore }) => loyaltyScore ?? 0)}
        />
        <KtTextItemList list={[{ label: '忠诚度等级', value: loyaltyRank }]} style={styles.title} textStyle={styles.fact} />
      </>
    );
  }

  override renderContent(): React.ReactNode {
    const { shown, phase, fault, shares, line } = this.state;
    const isRing = shown.type === '环状图';
    const chart = isRing ? shares.length > 0 && this.renderRing() : line && this.renderLine(line);
    return (
      <DetailView
        title="图表分析"
        right={<HeaderIcon name="search" label="搜索" onPress={() => this.showSearch()} />}
        onRefresh={this.load}
        onBack={() => this.props.navigation.goBack()}
      >
        {this.renderTitle()}
        {chart ? <View style={styles.chart}>{chart}</View> : <PhaseView phase={phase} reason={fault} />}
        <FocusRefresh onUpdate={(wasAway) => void (wasAway && this.load())} />
      </DetailView>
    );
  }
}

const styles = StyleSheet.create({
  title: { paddingHorizontal: 16, paddingVertical: 8, backgroundColor: role.surface },
  fact: { fontSize: 14, lineHeight: 20 },
  chart: { marginTop: 8, paddingVertical: 16, backgroundColor: role.surface },
  names: { marginTop: 16, paddingHorizontal: 16 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 32 },
  dot: { width: 12, height: 12, borderRadius: 6 },
  text: { flex: 1, fontSize: 14, lineHeight: 20, color: role.ink },
  share: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
});
