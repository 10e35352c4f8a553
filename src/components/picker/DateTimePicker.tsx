import type { Dayjs } from 'dayjs';
import React from 'react';
import { StyleSheet, View } from 'react-native';
import { ClosingPicker } from './ClosingPicker';
import { ClearButton } from './ClearButton';
import { dateColumns, type DateMode, readDate, turn } from './dateColumns';
import { Sheet } from './Sheet';
import { Wheel } from './Wheel';

interface Props {
  mode?: DateMode;
  title?: string;
  value?: unknown;
  /** The first day, or with a time of day the first minute, that can be chosen. */
  minDate?: string | Date;
  /** False refuses the date: the sheet stays open. */
  onConfirm: (date: Date) => void | boolean;
  /** If given, the chosen date can be removed. */
  onClear?: () => void;
  /** Also called after the confirmation. */
  onClose: () => void;
}

const titles: Record<DateMode, string> = { date: '选择日期', datetime: '选择日期和时间', time: '选择时间' };

/** A date, a time of day or both, on wheels. */
export class DateTimePicker extends ClosingPicker<Props, { date: Dayjs }> {
  private first = this.props.minDate ? readDate(this.props.minDate).startOf(this.props.mode === 'date' ? 'day' : 'minute') : undefined;
  /** A given date may lie before `minDate`. It stays until another date is chosen. */
  override state = { date: this.props.value ? readDate(this.props.value) : readDate(undefined, this.first) };

  private confirm = (): void =>
    this.finish(() => {
      if (this.props.onConfirm(this.state.date.toDate()) === false) this.stay();
    });

  override render(): React.ReactNode {
    const { mode = 'date', title = titles[mode], onClear, onClose } = this.props;
    const { date } = this.state;
    const offered = this.first && date.isBefore(this.first) ? date : this.first;
    return (
      <Sheet title={title} onClose={onClose} onConfirm={this.confirm}>
        <View style={styles.wheels}>
          {dateColumns(mode, date, offered).map(({ part, label, values, index }) => (
            <Wheel
              key={part}
              label={label}
              items={values.map((value) => String(value).padStart(2, '0') + label)}
              index={index}
              // Two wheels may stop at the same time, so each changes the latest date.
              onChange={(place) => this.setState((last) => ({ date: turn(last.date, part, values[place] ?? 0, this.first) }))}
            />
          ))}
        </View>
        {onClear && <ClearButton onPress={() => this.finish(onClear)} />}
      </Sheet>
    );
  }
}

const styles = StyleSheet.create({ wheels: { flexDirection: 'row', paddingHorizontal: 8, paddingVertical: 10 } });
