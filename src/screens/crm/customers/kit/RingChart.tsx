import React from 'react';
import { ChartView } from '@/components/viewer/ChartView';
import { color, role } from '@/components/theme';

interface Props {
  /** The sizes of the texts depend on the height. */
  height?: number;
  /** The text in the centre. */
  text?: string;
  subtext?: string;
  data?: { name: string; value: number }[];
}

/** The colours of the slices, in their order. */
export const ringColours = ['#3ba0ff', '#36cbcb', '#4dcb73', '#fad337', '#f2637b', '#975fe4'] as const;

/** A ring of shares around a title. It only shows: nothing in it can be pressed. */
export function RingChart({ height = 158, text, subtext = '', data = [] }: Props): React.ReactNode {
  const scale = height / 158;
  const option = {
    tooltip: { trigger: '', formatter: '{b}: {d}%' },
    legend: { orient: 'vertical', left: 'left', show: false },
    title: {
      show: true,
      text,
      subtext,
      left: 'center',
      top: '30%',
      itemGap: 8 * scale,
      textStyle: { fontSize: 14 * scale, color: role.quiet },
      subtextStyle: { fontSize: 22 * scale, color: role.ink },
    },
    avoidLabelOverlap: false,
    series: [
      {
        type: 'pie',
        radius: ['80%', '100%'],
        avoidLabelOverlap: false,
        minAngle: 0,
        // Slices of 0 alone would all have the same size.
        data: data.some(({ value }) => value) ? data : [],
        color: ringColours,
        clockwise: false,
        hoverAnimation: false,
        silent: true,
        itemStyle: { borderColor: color.white, borderWidth: 2 },
        label: { show: false },
        labelLine: { show: false },
      },
    ],
  };
  return <ChartView height={height} option={option} />;
}
