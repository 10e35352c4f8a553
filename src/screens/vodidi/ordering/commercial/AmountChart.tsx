import dayjs from 'dayjs';
import React from 'react';
import { View } from 'react-native';
import { type DailyAmounts, vodidiCommercial } from '@/api/vodidiCommercial';
import type { ListPhase } from '@/components/list/ListLoader';
import { PhaseView } from '@/components/list/PhaseView';
import { ChartView, type ChartWindow } from '@/components/viewer/ChartView';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { type Amount, directionOf, getSeries } from './amounts';
import { getOrderParams } from '@/orders/periods';

export interface AmountChartProps {
  amounts: Amount[];
  /** How many days the shown part may be away from the first loaded day before earlier days are loaded. */
  margin: number;
  height: number;
  yAxisName?: string;
  toValue?: (money: number) => number;
  /** Drawn above the chart. `latest` are its last days, whichever are in view; undefined while the amounts are unknown. */
  renderHeader?: (latest?: DailyAmounts[]) => React.ReactNode;
}

interface State {
  data: DailyAmounts[];
  /** The chart's settings. They are made once: if they change, the chart forgets which part the user has chosen. */
  option: Record<string, unknown>;
  phase: ListPhase;
}

/** The number of days that are in view at first. */
const shown = 11;

const lastDays = (count: number): ChartWindow => ({ startValue: Math.max(0, count - shown), endValue: count - 1 });

/** Amounts by day. Earlier days are loaded when the user moves to them. */
export class AmountChart extends React.Component<AmountChartProps, State> {
  override state: State = { data: [], option: {}, phase: 'before' };
  private chart = React.createRef<ChartView>();
  private start = 0;
  /** Counts the requests: only the answer to the last one is used, and none after the chart is closed. */
  private request = 0;

  override componentDidMount(): void {
    void this.load();
  }

  override componentWillUnmount(): void {
    this.request++;
  }

  /** Loads the amounts again. The old ones are shown until the new ones are there. */
  reload = (): Promise<void> => this.load([]);

  /** Loads the days before the known ones. */
  private load = async (known = this.state.data): Promise<void> => {
    const [first] = known;
    const before = first && dayjs(first.orderDate).subtract(1, 'day').toDate();
    const request = ++this.request;
    this.setState({ phase: 'before' });
    try {
      const earlier = (await vodidiCommercial.queryDailyAmounts(getOrderParams(!first, before))) ?? [];
      if (request !== this.request) return;
      const data = [...earlier, ...known];
      const { startValue, endValue } = this.chart.current?.window ?? {};
      const isInView = known.length > 0 && startValue !== undefined && endValue !== undefined;
      const window = isInView ? { startValue: startValue + earlier.length, endValue: endValue + earlier.length } : lastDays(data.length);
      this.setState({ data, option: this.optionOf(data, window), phase: 'after' });
    } catch (message) {
      if (request !== this.request) return;
      unit.Toast.show(message);
      this.setState({ phase: 'error' });
    }
  };

  private released = (place: number): void => {
    if (this.state.phase === 'before' || directionOf(place - this.start) !== 'right') return;
    if ((this.chart.current?.window?.startValue ?? 0) <= this.props.margin) void this.load();
  };

  private optionOf(data: DailyAmounts[], window: ChartWindow): Record<string, unknown> {
    const { amounts, yAxisName, toValue } = this.props;
    return {
      grid: { left: 8, right: 12, top: yAxisName ? 34 : 12, bottom: 6, containLabel: true },
      tooltip: { trigger: 'axis' },
      xAxis: { type: 'category', data: data.map(({ orderDate }) => dayjs(orderDate).format('MM-DD')), axisTick: { show: false } },
      yAxis: { type: 'value', name: yAxisName, nameTextStyle: { align: 'left' }, splitLine: { lineStyle: { color: role.line } } },
      dataZoom: [{ type: 'inside', ...window, zoomLock: true }],
      series: getSeries(data, amounts, toValue),
    };
  }

  override render(): React.ReactNode {
    const { height, renderHeader } = this.props;
    const { data, option, phase } = this.state;
    return (
      <View>
        {renderHeader?.(data.length || phase === 'after' ? data.slice(-shown) : undefined)}
        <View
          onTouchStart={({ nativeEvent }) => void (this.start = nativeEvent.pageX)}
          onTouchEnd={({ nativeEvent }) => this.released(nativeEvent.pageX)}
        >
          {data.length > 0 ? (
            <ChartView ref={this.chart} option={option} height={height} />
          ) : (
            <PhaseView isSmall phase={phase} style={{ height }} />
          )}
        </View>
      </View>
    );
  }
}
