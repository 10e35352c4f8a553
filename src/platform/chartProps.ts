import type { EChartsCoreOption } from 'echarts/core';

export interface ChartProps {
  option: EChartsCoreOption;
  width: number;
  height: number;
  notMerge?: boolean;
  lazyUpdate?: boolean;
}

/** What both renderers offer to `ChartView`. */
export interface ChartHandle {
  getOption: () => object | undefined;
}
