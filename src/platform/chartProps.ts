import type { EChartsCoreOption } from 'echarts/core';

export interface ChartProps {
  option: EChartsCoreOption;
  width: number;
  height: number;
  notMerge?: boolean;
  lazyUpdate?: boolean;
}

/** What a reference to a chart offers, on phones and in browsers. */
export interface ChartHandle {
  getOption: () => object | undefined;
}
