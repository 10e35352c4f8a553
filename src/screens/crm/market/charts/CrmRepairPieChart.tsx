import React from 'react';
import { color } from '@/components/theme';
import { ChartView } from '@/components/viewer/ChartView';
import type { Slice } from './figures';

interface Props {
  data: Slice[];
  height?: number;
  backgroundColor?: string;
  /** The size of the name in the centre. */
  labelSize?: number;
}

/** The colours of the slices, in their order. */
export const pieColours = ['#5470c6', '#91cc75', '#fac858', '#ee6666', '#73c0de', '#3ba272', '#fc8452', '#9a60b4', '#ea7ccc'] as const;

/** A ring of categories. Its centre shows the name of the touched slice. */
export const CrmRepairPieChart = ({ data, height = 230, backgroundColor, labelSize = 20 }: Props): React.ReactNode => (
  <ChartView
    height={height}
    backgroundColor={backgroundColor}
    lazyUpdate
    option={{
      tooltip: { trigger: 'item' },
      series: [
        {
          type: 'pie',
          radius: ['40%', '70%'],
          avoidLabelOverlap: false,
          // Slices of 0 alone would all have the same size.
          data: data.some(({ value }) => value) ? data : [],
          color: pieColours,
          itemStyle: { borderRadius: 0, borderColor: color.white, borderWidth: 2 },
          label: { show: false, position: 'center' },
          emphasis: { label: { show: true, fontSize: labelSize, fontWeight: 'bold' } },
          labelLine: { show: false },
        },
      ],
    }}
  />
);
