import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { HeaderIcon } from '@/components/base/Header';
import { KtHeaderMenu } from '@/components/base/KtHeaderMenu';
import type { FormValues } from '@/components/form/formField';
import type { ListPhase } from '@/components/list/ListLoader';
import { PhaseView } from '@/components/list/PhaseView';
import { behindWait } from '@/components/overlay/waitFor';
import { BasePage } from '@/components/page/BasePage';
import { DetailView } from '@/components/page/DetailView';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import type { PageProps } from '@/components/page/pageProps';
import { color, role } from '@/components/theme';
import { unit } from '@/core/unit';
import { failureText } from '@/core/unit/texts';
import type { Chart, Drawing } from './chart';
import { CrmRepairPieChart, pieColours } from './CrmRepairPieChart';
import { barColours, CrmStatisticsBarChart } from './CrmStatisticsBarChart';
import { sliceOf } from './figures';

interface State {
  /** The chart that the last search asked for. */
  wanted: unknown;
  /** The chart that is drawn. It stays until the wanted one was read. */
  shown: unknown;
  drawing?: Drawing;
  phase: ListPhase;
  fault?: string;
}

interface Props {
  chart: Chart;
  /** Stands in the header instead of the title. */
  center?: React.ReactNode;
}

/** A chart, with its conditions above and its figures below. The table `chart` holds everything in which charts differ. */
class ChartPage extends BasePage<Props, State> {
  override state: State = { phase: 'before', ...this.begin() };
  override searchList = this.props.chart.search();
  /** The number of the last request. Only the answer to that request counts. */
  private request = 0;

  private begin(): Pick<State, 'wanted' | 'shown'> {
    const first: unknown = this.props.chart.first();
    return { wanted: first, shown: first };
  }

  override componentDidMount(): void {
    void this.load();
  }

  override componentWillUnmount(): void {
    this.request++;
  }

  override getSearch(values: FormValues): void {
    const wanted: unknown = this.props.chart.searched(values, this.state.wanted);
    this.setState({ wanted }, () => void behindWait('数据加载中...', this.load));
  }

  private load = async (): Promise<void> => {
    const request = ++this.request;
    const { wanted } = this.state;
    this.setState({ phase: 'before' });
    try {
      const drawing = await this.props.chart.read(wanted, this.read);
      if (request !== this.request) return;
      if (drawing) this.setState({ drawing, shown: wanted });
      else if (this.state.drawing) this.keepShown();
      this.setState({ phase: 'after', fault: undefined });
    } catch (message) {
      if (request !== this.request) return;
      unit.Toast.show(message);
      this.setState({ phase: 'error', fault: failureText(message) });
    }
  };

  /** Keeps the drawn chart if the search is incomplete. The chart would hide the hint about that, so a toast shows it. */
  private keepShown(): void {
    unit.Toast.show(this.props.chart.emptyText);
    this.setState(({ shown }) => ({ wanted: shown }));
  }

  private renderCells(drawing: Drawing): React.ReactNode {
    const { cells } = drawing;
    const { colours = pieColours } = this.props.chart;
    const isRing = 'slices' in drawing;
    return (
      <View style={styles.cells}>
        {cells.map(({ name, value }, index) => {
          const slice = isRing ? sliceOf(drawing.slices, name, index) : -1;
          return (
            <View key={index} style={[styles.cell, isRing ? styles.third : styles.half]}>
              <Text style={styles.value}>{value}</Text>
              <View style={styles.name}>
                {slice >= 0 && <View style={[styles.dot, { backgroundColor: colours[slice % colours.length] }]} />}
                <Text style={styles.label}>{name || '--'}</Text>
              </View>
            </View>
          );
        })}
      </View>
    );
  }

  private renderChart(drawing: Drawing): React.ReactNode {
    const { Ring = CrmRepairPieChart, isBoxed, legend } = this.props.chart;
    if ('slices' in drawing) {
      const data = drawing.slices.map(({ name, value }) => ({ name, value: Number(value) || 0 }));
      return <View style={isBoxed && styles.box}>{data.length ? <Ring data={data} /> : <PhaseView isSmall phase="after" />}</View>;
    }
    const { bars, axes } = drawing;
    // They are the key, too: other bars are shown from the first one on.
    const names = bars.map(({ name }) => name);
    return (
      <CrmStatisticsBarChart
        key={names.join()}
        {...axes}
        xList={names}
        yList={bars.map(({ value }) => value)}
        yListOther={legend && bars.map(({ other }) => other)}
      />
    );
  }

  private renderCaption(drawing: Drawing): React.ReactNode {
    const { legend = [], caption = '环状图' } = this.props.chart;
    return (
      <View style={styles.caption}>
        <View style={styles.mark} />
        <Text style={styles.title}>{'slices' in drawing ? caption : '条形图'}</Text>
        {legend.map((name, index) => (
          <React.Fragment key={name}>
            <View style={[styles.dot, { backgroundColor: barColours[index] }]} />
            <Text style={styles.label}>{name}</Text>
          </React.Fragment>
        ))}
      </View>
    );
  }

  override renderContent(): React.ReactNode {
    const { title, strip, emptyText } = this.props.chart;
    const { shown, drawing, phase, fault } = this.state;
    return (
      <DetailView
        title={title}
        center={this.props.center}
        right={<HeaderIcon name="search" label="搜索" onPress={() => this.showSearch()} />}
        onRefresh={this.load}
        onBack={() => this.props.navigation.goBack()}
      >
        <View style={styles.strip}>
          {strip(shown).map(([label, value]) => (
            <Text key={label} style={styles.label}>
              {label}：<Text style={styles.said}>{value}</Text>
            </Text>
          ))}
        </View>
        {drawing ? (
          <View style={styles.card}>
            {this.renderCaption(drawing)}
            {this.renderChart(drawing)}
            {this.renderCells(drawing)}
          </View>
        ) : (
          <PhaseView phase={phase} reason={fault} emptyText={emptyText} />
        )}
        <FocusRefresh onUpdate={(wasAway) => void (wasAway && this.load())} />
      </DetailView>
    );
  }
}

/** The screen of one or several charts. Several charts have a menu in the header, and each starts without a search. */
export function chartOf(...charts: [Chart, ...Chart[]]): React.ComponentType<PageProps> {
  return function ChartScreen(props: PageProps): React.ReactNode {
    const [index, choose] = React.useState(0);
    const menu = charts.length > 1 && <KtHeaderMenu list={charts} index={index} onPress={(_chart, place) => choose(place)} />;
    return <ChartPage key={index} {...props} chart={charts[index]!} center={menu || undefined} />;
  };
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, rowGap: 4, padding: 12, backgroundColor: role.surface },
  said: { color: role.ink },
  card: { marginTop: 8, padding: 12, backgroundColor: role.surface },
  caption: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 12 },
  mark: { width: 4, height: 16, borderRadius: 2, backgroundColor: color.main },
  title: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  box: { minHeight: 236, justifyContent: 'center', backgroundColor: role.page },
  cells: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 12 },
  cell: { alignItems: 'center', paddingHorizontal: 4, paddingVertical: 8 },
  half: { width: '50%' },
  third: { width: '33.3%' },
  value: { fontSize: 18, lineHeight: 24, fontWeight: '600', color: role.ink },
  name: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  dot: { width: 12, height: 12, borderRadius: 6 },
  label: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: role.quiet },
});
