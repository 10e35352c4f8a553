import * as echarts from 'echarts/core';
import { SVGRenderer } from 'echarts/renderers';
import React from 'react';
import './chart-parts';
import type { ChartHandle, ChartProps } from './chartProps';

echarts.use([SVGRenderer]);

/** A chart that echarts itself draws. It takes the same options as on phones. */
export class Chart extends React.Component<ChartProps> implements ChartHandle {
  private box = React.createRef<HTMLDivElement>();
  private chart?: echarts.ECharts;

  override componentDidMount(): void {
    this.chart = echarts.init(this.box.current);
    this.chart.setOption(this.props.option);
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
    const { width, height } = this.props;
    return <div ref={this.box} style={{ width, height }} />;
  }
}
