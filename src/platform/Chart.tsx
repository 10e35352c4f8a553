import SvgChart, { SVGRenderer } from '@wuba/react-native-echarts/svgChart';
import * as echarts from 'echarts/core';
import React from 'react';
import './chart-parts';
import type { ChartHandle, ChartProps } from './chartProps';

echarts.use([SVGRenderer]);

export class Chart extends React.Component<ChartProps> implements ChartHandle {
  private view = React.createRef<any>();
  private chart?: echarts.ECharts;

  override componentDidMount(): void {
    const { option, width, height } = this.props;
    this.chart = echarts.init(this.view.current, 'light', { renderer: 'svg', width, height });
    this.chart.setOption(option);
  }

  override componentDidUpdate(before: ChartProps): void {
    const { option, width, height, notMerge = true, lazyUpdate } = this.props;
    if (width !== before.width || height !== before.height) this.chart?.resize({ width, height });
    if (option !== before.option) this.chart?.setOption(option, { notMerge, lazyUpdate });
  }

  override componentWillUnmount(): void {
    this.chart?.dispose();
  }

  getOption = (): object | undefined => this.chart?.getOption();

  override render(): React.ReactNode {
    return <SvgChart ref={this.view} />;
  }
}
