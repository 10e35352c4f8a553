import React from 'react';
import { color, role } from '@/components/theme';
import { ChartView, type ChartWindow } from '@/components/viewer/ChartView';
import type { Amount } from '@/core/unit/money';

/** The settings in which the axes of charts differ. */
export interface BarAxes {
  xName?: string;
  yName: string;
  /** The number of labels that are left out between two shown ones. */
  interval?: number;
  /** Writes long labels at an angle. */
  isAslant?: boolean;
  /** The highest value of the axis, even if bars are higher or lower. */
  yMax?: number;
  /** The axis only shows whole numbers. */
  isCount?: boolean;
  hasTooltip?: boolean;
  /** The lines behind the bars are solid. By default, they are dashed. */
  hasSolidLines?: boolean;
}

interface Props extends BarAxes {
  xList: string[];
  /** The heights of the bars. An empty text leaves its place empty. */
  yList: Amount[];
  /** The heights of a second bar beside each one. */
  yListOther?: Amount[];
  height?: number;
}

export const barColours = [color.main, '#ff9f6c'] as const;

/** The number of bars that can be seen at first. */
const shown = 10;

function optionOf({ xList, yList, yListOther, ...axes }: Props, { startValue = 0, endValue = shown - 1 }: Partial<ChartWindow> = {}) {
  const { xName, yName, interval = 0, isAslant, yMax, isCount, hasTooltip, hasSolidLines } = axes;
  const series = [yList, ...(yListOther ? [yListOther] : [])];
  const text = { color: role.quiet };
  return {
    grid: { left: 16, right: xName ? 40 : 16, top: 40, bottom: 30, containLabel: true },
    ...(hasTooltip && { tooltip: {} }),
    xAxis: {
      type: 'category',
      data: xList,
      name: xName,
      nameTextStyle: text,
      axisTick: { show: false },
      axisLine: { lineStyle: { type: 'solid', color: color.gray } },
      axisLabel: {
        ...text,
        interval,
        rotate: isAslant ? -50 : 0,
        // Ten characters: longer names would leave no room for the bars.
        width: 125,
        overflow: 'truncate',
        formatter: (name: string) => name.replace(/^(\d+年)(?=\d)/, '$1\n'),
      },
    },
    yAxis: {
      type: 'value',
      name: yName,
      min: 0,
      max: yMax,
      minInterval: isCount ? 1 : 0,
      axisTick: { show: false },
      axisLabel: text,
      nameTextStyle: { ...text, align: 'left', fontSize: 12 },
      splitLine: { lineStyle: { type: hasSolidLines ? 'solid' : 'dashed', color: role.line } },
    },
    dataZoom: [
      {
        type: 'slider',
        show: xList.length > shown,
        startValue,
        endValue,
        filterMode: 'filter',
        realtime: true,
        height: 12,
        left: '10%',
        right: '10%',
        bottom: 8,
        showDataShadow: false,
        showDetail: false,
        handleSize: 0,
        moveHandleSize: 0,
        brushSelect: false,
        backgroundColor: role.line,
        fillerColor: color.gray,
        borderColor: role.line,
      },
      { type: 'inside', zoomOnMouseWheel: false, moveOnMouseWheel: false },
    ],
    series: series.map((data, index) => ({
      type: 'bar',
      data,
      barWidth: yListOther ? 10 : 20,
      barGap: 0,
      color: barColours[index],
      label: { show: false },
      emphasis: { focus: 'series' },
    })),
  };
}

/** Bars over months or other categories. If there are more than ten, the user scrolls to the others. */
export class CrmStatisticsBarChart extends React.Component<Props> {
  private chart = React.createRef<ChartView>();

  override render(): React.ReactNode {
    // What the user has moved into view stays there when the figures are read again.
    const option = optionOf(this.props, this.chart.current?.window);
    return <ChartView ref={this.chart} height={this.props.height} option={option} backgroundColor={role.page} />;
  }
}
