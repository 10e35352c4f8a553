import React from 'react';
import { color } from '@/components/theme';
import { ChartView } from '@/components/viewer/ChartView';
import { ringColours } from '../kit/RingChart';

/** The layers from the top to the bottom. Their widths don't depend on the numbers of customers. */
const layers = ['线索客户', '种子客户', '目标客户', '合作客户', '流失客户'].map((name, index) => ({ name, value: 100 - 20 * index }));

/** A funnel from leads to orders. */
export const FunnelChart = (): React.ReactNode => (
  <ChartView
    height={236}
    option={{
      series: [
        {
          name: '漏斗图',
          type: 'funnel',
          left: '20%',
          top: 18,
          bottom: 18,
          width: '60%',
          min: 0,
          max: 100,
          minSize: '20%',
          maxSize: '100%',
          gap: 2,
          color: ringColours,
          data: layers,
          label: { show: false, fontSize: 10 },
          labelLine: { show: false, length: 10, lineStyle: { width: 1, type: 'solid' } },
          itemStyle: { borderColor: color.white, borderWidth: 1 },
          emphasis: { label: { fontSize: 20 } },
        },
      ],
    }}
  />
);
