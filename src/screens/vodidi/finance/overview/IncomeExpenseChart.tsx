import React from 'react';
import { ChartView } from '@/components/viewer/ChartView';
import { color } from '@/components/theme';
import { lineColours } from './figures';

interface Props {
  dataIn?: number[];
  dataOut?: number[];
}

const months = Array.from({ length: 12 }, (_, index) => String(index + 1));
// A single month makes no line: only its symbol can be seen.
const line = (name: string, data: number[]) => ({ name, data, type: 'line', smooth: true, showSymbol: data.length === 1 });

/** Income and expense of a year by month. */
export const IncomeExpenseChart = ({ dataIn = [], dataOut = [] }: Props): React.ReactNode => (
  <ChartView
    height={164}
    backgroundColor={color.white}
    option={{
      color: [lineColours.income, lineColours.expense],
      grid: { left: 20, top: 20, right: 50, bottom: 40 },
      xAxis: {
        type: 'category',
        boundaryGap: false,
        splitLine: { show: true },
        data: months,
        axisLabel: { interval: 0, fontSize: 10, formatter: '{value}月' },
        axisTick: { show: false },
        axisLine: { show: false },
      },
      yAxis: { type: 'value', position: 'right', splitLine: { show: false }, axisLabel: { formatter: '{value}万' }, splitNumber: 5 },
      series: [line('收入', dataIn), line('支出', dataOut)],
    }}
  />
);
