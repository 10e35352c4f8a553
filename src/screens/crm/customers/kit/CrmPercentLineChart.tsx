import React from 'react';
import { ChartView } from '@/components/viewer/ChartView';

interface Props {
  xAxis?: string[];
  yAxis?: number[];
}

const axis = { type: 'solid', color: '#c1c1c1', width: 1 };

/** One line of percentages over the months. */
export const CrmPercentLineChart = ({ xAxis = [], yAxis = [] }: Props): React.ReactNode => (
  <ChartView
    height={192}
    option={{
      tooltip: { trigger: 'axis' },
      xAxis: { type: 'category', data: xAxis, axisLine: { lineStyle: axis } },
      yAxis: {
        type: 'value',
        name: '占比 (%)',
        axisLine: { show: true, onZero: true, lineStyle: axis },
        splitLine: { lineStyle: { type: 'dashed', color: '#f5f5f5', width: 1 } },
      },
      grid: { height: '60%', top: '20%' },
      series: [{ type: 'line', color: '#ed44ea', data: yAxis }],
    }}
  />
);
