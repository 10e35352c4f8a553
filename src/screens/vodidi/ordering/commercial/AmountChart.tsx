import dayjs from 'dayjs';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type DailyAmounts, vodidiCommercial } from '@/api/vodidiCommercial';
import { ChartView } from '@/components/viewer/ChartView';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { type Amount, directionOf, getSeries } from './amounts';
import { getOrderParams } from './periods';

export interface AmountChartProps {
  amounts: Amount[];
  /** How near to the first loaded day the shown part may come before earlier days are loaded. */
  margin: number;
  height: number;
  yAxisName?: string;
  toValue?: (money: number) => number;
  /** Above the chart, drawn anew with each part that was loaded. */
  renderHeader?: (rows: DailyAmounts[]) => React.ReactNode;
}

interface State {
  data: DailyAmounts[];
  isLoading: boolean;
}

/** Amounts by day. Who pulls earlier days into view gets them loaded. */
export class AmountChart extends React.Component<AmountChartProps, State> {
  override state: State = { data: [], isLoading: false };
  private chart = React.createRef<ChartView>();
  private start = 0;
  private isGone = false;

  override componentDidMount(): void {
    void this.load();
  }

  override componentWillUnmount(): void {
    this.isGone = true;
  }

  reload = (): void => this.setState({ data: [] }, () => void this.load());

  private load = async (): Promise<void> => {
    const [first] = this.state.data;
    const before = first && dayjs(first.orderDate).subtract(1, 'day').toDate();
    this.setState({ isLoading: true });
    try {
      const earlier = (await vodidiCommercial.queryDailyAmounts(getOrderParams(!first, before))) ?? [];
      if (!this.isGone) this.setState(({ data }) => ({ data: [...earlier, ...data] }));
    } catch (message) {
      unit.Toast.show(message);
    }
    if (!this.isGone) this.setState({ isLoading: false });
  };

  private released = (place: number): void => {
    if (this.state.isLoading || directionOf(place - this.start) !== 'right') return;
    const option = this.chart.current?.getOption() as { dataZoom?: { startValue?: number }[] } | undefined;
    if ((option?.dataZoom?.[0]?.startValue ?? 0) <= this.props.margin) void this.load();
  };

  private get option(): Record<string, unknown> {
    const { amounts, yAxisName, toValue } = this.props;
    const { data } = this.state;
    const last = data.length - 1;
    return {
      grid: { left: 8, right: 12, top: yAxisName ? 34 : 12, bottom: 6, containLabel: true },
      tooltip: { trigger: 'axis' },
      xAxis: { type: 'category', data: data.map(({ orderDate }) => dayjs(orderDate).format('MM-DD')), axisTick: { show: false } },
      yAxis: { type: 'value', name: yAxisName, nameTextStyle: { align: 'left' }, splitLine: { lineStyle: { color: '#eef0f2' } } },
      dataZoom: [{ type: 'inside', startValue: Math.max(0, last - 10), endValue: last, zoomLock: true }],
      series: getSeries(data, amounts, toValue),
    };
  }

  override render(): React.ReactNode {
    const { height, renderHeader } = this.props;
    const { data, isLoading } = this.state;
    return (
      <View>
        {renderHeader?.(data)}
        <View
          onTouchStart={({ nativeEvent }) => void (this.start = nativeEvent.pageX)}
          onTouchEnd={({ nativeEvent }) => this.released(nativeEvent.pageX)}
        >
          {data.length > 0 ? (
            <ChartView ref={this.chart} option={this.option} height={height} />
          ) : (
            <Text style={[styles.empty, { lineHeight: height }]}>{isLoading ? '加载中...' : '暂无数据'}</Text>
          )}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({ empty: { fontSize: 14, textAlign: 'center', color: role.quiet } });
