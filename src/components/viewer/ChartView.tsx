import React from 'react';
import { View, type DimensionValue } from 'react-native';
import { onceSeen } from '@/core/onceSeen';
import type { ChartHandle, ChartProps } from '@/platform/chartProps';
import { lazyComponent } from '../lazyComponent';

const Chart = lazyComponent(async () => (await import('@/platform/Chart')).Chart);

interface Props extends Pick<ChartProps, 'option' | 'notMerge' | 'lazyUpdate'> {
  width?: DimensionValue;
  height?: number;
  backgroundColor?: string;
  /** False: the chart keeps the width it was first drawn with. */
  autoresize?: boolean;
}

/** The part of a chart that is in view, by the places of its first and its last category. */
export interface ChartWindow {
  startValue: number;
  endValue: number;
}

/** A chart drawn from one option object: bars, lines, a pie, a funnel or a radar. */
export class ChartView extends React.Component<Props, { measured: number }> {
  override state = { measured: 0 };
  private chart: ChartHandle | null = null;
  private callOff?: () => void;

  override componentWillUnmount(): void {
    this.callOff?.();
  }

  /** What the user has moved into view. */
  get window(): Partial<ChartWindow> | undefined {
    return (this.chart?.getOption() as { dataZoom?: Partial<ChartWindow>[] } | undefined)?.dataZoom?.[0];
  }

  private measure = (width: number): void => {
    // In browsers, a screen behind another one has no width.
    if (!width || (this.state.measured && this.props.autoresize === false)) return;
    const measured = Math.round(width);
    // The library takes a while to start, so the rest of the screen is drawn first.
    if (this.state.measured) this.setState({ measured });
    else this.callOff = onceSeen(() => this.setState({ measured }));
  };

  override render(): React.ReactNode {
    const { option, notMerge, lazyUpdate, width = '100%', height = 260, backgroundColor } = this.props;
    const { measured } = this.state;
    return (
      <View style={{ width, height, backgroundColor }} onLayout={(event) => this.measure(event.nativeEvent.layout.width)}>
        {measured > 0 && (
          <Chart
            ref={(chart: ChartHandle | null) => void (this.chart = chart)}
            option={option}
            notMerge={notMerge}
            lazyUpdate={lazyUpdate}
            height={height}
            width={measured}
          />
        )}
      </View>
    );
  }
}
