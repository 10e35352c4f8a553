import React from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { Balances, MonthIndicators, YearFigures } from '@/api/records/finance/figures';
import { vodidiFinance } from '@/api/vodidiFinance';
import { Header } from '@/components/base/Header';
import { Icon } from '@/components/base/Icon';
import { LoadingView } from '@/components/base/LoadingView';
import { PullControl } from '@/components/base/PullControl';
import { SafeBottom } from '@/components/base/SafeBottom';
import { BasePage } from '@/components/page/BasePage';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import { withRel } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { balances, figureText, indicators, lineColours, monthSeries } from './figures';
import { IncomeExpenseChart } from './IncomeExpenseChart';

interface State {
  /** True until the first answer. Later readings are shown by the pulled list itself. */
  isLoading: boolean;
  year: YearFigures;
  lastMonth: MonthIndicators;
  balance: Balances;
}

interface FigureProps {
  title: string;
  value: string;
  children?: React.ReactNode;
}

const Figure = ({ title, value, children }: FigureProps): React.ReactNode => (
  <View style={styles.figure}>
    {children}
    <View style={styles.texts}>
      <Text style={styles.label}>{title}</Text>
      <Text style={styles.value}>{value}</Text>
    </View>
  </View>
);

const Section = ({ title, children }: React.PropsWithChildren<{ title: string }>): React.ReactNode => (
  <View style={styles.section}>
    <View style={styles.head}>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.label}>单位：万元</Text>
    </View>
    <View style={styles.figures}>{children}</View>
  </View>
);

const Dot = ({ colour }: { colour: string }): React.ReactNode => <View style={[styles.dot, { backgroundColor: colour }]} />;

/** The company's income, expenses, funds and debts. */
export default class VodidiFinanceOverview extends BasePage<object, State> {
  override state = { isLoading: true, year: {}, lastMonth: {}, balance: {} } as State;

  /** Reads all figures. Those that cannot be read stay as they were. */
  private load = async (): Promise<void> => {
    const asked = withRel({}, this.perSearchRel);
    const tell = (message: unknown): void => unit.Toast.show(message);
    await Promise.all([
      vodidiFinance.getCurrentYearRecPayInfoByincomeStatement(asked).then((year) => this.setState({ year: year ?? {} }), tell),
      vodidiFinance.appHomePageImportantDataAcquisition(asked).then((lastMonth) => this.setState({ lastMonth: lastMonth ?? {} }), tell),
      vodidiFinance.homePageImportantDataAcquisition(asked).then((balance) => this.setState({ balance: balance ?? {} }), tell),
    ]);
    this.setState({ isLoading: false });
  };

  private refresh = async (): Promise<void> => {
    await new Promise((pass) => setTimeout(pass, 1000));
    await this.load();
  };

  override renderContent(): React.ReactNode {
    const { isLoading, year, lastMonth, balance } = this.state;
    return (
      <>
        <Header title="概览" onBack={this.props.navigation.goBack} />
        <ScrollView keyboardShouldPersistTaps="handled" refreshControl={<PullControl onRefresh={this.refresh} />}>
          <IncomeExpenseChart {...monthSeries(year)} />
          {isLoading && (
            <View style={styles.loading}>
              <LoadingView />
            </View>
          )}
          <View style={styles.figures}>
            <Figure title="收入(万元)" value={String(year.receiveMoney || '-')}>
              <Dot colour={lineColours.income} />
            </Figure>
            <Figure title="支出(万元)" value={String(year.payMoney || '-')}>
              <Dot colour={lineColours.expense} />
            </Figure>
          </View>
          <Section title="上月指标">
            {indicators.map(({ title, field }) => (
              <Figure key={field} title={title} value={figureText(lastMonth[field])} />
            ))}
          </Section>
          <Section title="应收应付">
            {balances.map(({ icon, colour, title, field }) => (
              <Figure key={field} title={title} value={figureText(balance[field])}>
                <Icon name={icon} style={[styles.icon, { color: colour }]} />
              </Figure>
            ))}
          </Section>
          <SafeBottom />
        </ScrollView>
        <FocusRefresh onUpdate={() => void this.load()} />
      </>
    );
  }
}

const styles = StyleSheet.create({
  // The spinner takes the place of the lines, so that nothing moves when they come.
  loading: { position: 'absolute', top: 48, left: 0, right: 0 },
  section: { marginTop: 8 },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    paddingTop: 12,
    backgroundColor: role.surface,
  },
  title: { fontSize: 16, fontWeight: '600', color: role.ink },
  figures: { flexDirection: 'row', flexWrap: 'wrap', padding: 8, backgroundColor: role.surface },
  figure: { flexDirection: 'row', alignItems: 'center', gap: 8, width: '50%', padding: 8 },
  texts: { flex: 1 },
  label: { fontSize: 14, lineHeight: 20, color: role.quiet },
  value: { fontSize: 18, lineHeight: 26, fontWeight: '600', color: role.ink },
  icon: { fontSize: 24 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
