import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { unit } from '@/core/unit';
import { color, role } from '../theme';

type Time = Date | string | number;

export interface TimerProps {
  startTime?: Time;
  endTime?: Time;
  /** The countdown has reached its end. */
  onEnd?: () => void;
  itemStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  separatorStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

/** Counts seconds inside a window of time, and starts anew when the window changes. */
export class TimerBase<Props extends TimerProps = TimerProps> extends React.Component<Props, { now: number }> {
  override state = { now: Date.now() };
  private timer?: ReturnType<typeof setInterval>;

  override componentDidMount(): void {
    this.startTimer();
  }

  override componentDidUpdate(previous: Props): void {
    const { startTime, endTime } = this.props;
    if (startTime !== previous.startTime || endTime !== previous.endTime) this.startTimer();
  }

  override componentWillUnmount(): void {
    this.clearTimer();
  }

  startTimer(): void {
    this.clearTimer();
    this.initPage();
  }

  clearTimer(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  initPage(): void {
    this.tick();
    if (this.secondsLeft(Date.now()) > 0) this.timer = setInterval(this.tick, 1000);
  }

  private tick = (): void => {
    const now = Date.now();
    this.setState({ now });
    if (this.timer && this.secondsLeft(now) <= 0) {
      this.clearTimer();
      this.props.onEnd?.();
    }
  };

  /** The seconds until the end of the window. Before the window begins, its whole length. */
  protected secondsLeft(now: number): number {
    const { startTime, endTime } = this.props;
    if (!endTime) return 0;
    const start = startTime ? unit.timestamp(startTime, true) : 0;
    return Math.max(0, Math.ceil((unit.timestamp(endTime, true) - Math.max(now, start)) / 1000)) || 0;
  }
}

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** A countdown in hours, minutes and seconds. */
export class Timer extends TimerBase {
  override render(): React.ReactNode {
    const { itemStyle, textStyle, separatorStyle, style } = this.props;
    const seconds = this.secondsLeft(this.state.now);
    const parts = [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map(twoDigits);
    return (
      <View accessible accessibilityRole="timer" accessibilityLabel={`剩余${parts.join(':')}`} style={[styles.timer, style]}>
        {parts.map((part, index) => (
          <React.Fragment key={index}>
            {index > 0 && <Text style={[styles.separator, separatorStyle]}>:</Text>}
            <View style={[styles.item, itemStyle]}>
              <Text style={[styles.text, textStyle]}>{part}</Text>
            </View>
          </React.Fragment>
        ))}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  timer: { flexDirection: 'row', alignItems: 'center' },
  item: { minWidth: 24, paddingHorizontal: 4, paddingVertical: 2, borderRadius: 4, backgroundColor: role.ink, alignItems: 'center' },
  text: { fontSize: 14, fontVariant: ['tabular-nums'], color: color.white },
  separator: { marginHorizontal: 3, fontSize: 14, color: role.ink },
});
