import dayjs from 'dayjs';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type DateValue, toDate } from '@/core/unit/dates';
import { Icon } from '../base/Icon';
import { Touch } from '../base/Touch';
import { color, role } from '../theme';

export interface MonthPickerProps {
  /** A month or a day in it. Default: this month. */
  value?: unknown;
  /** Gets year and month, "2026-03". */
  onPress: (month: string) => void;
}

const months = Array.from({ length: 12 }, (_month, index) => index + 1);

/** The months of one year at a time. */
export class MonthPicker extends React.Component<MonthPickerProps, { year: number }> {
  private chosen = this.props.value ? dayjs(toDate(this.props.value as DateValue)) : undefined;
  override state = { year: (this.chosen?.isValid() ? this.chosen : dayjs()).year() };

  private turn = (years: number): void => this.setState(({ year }) => ({ year: year + years }));

  private renderMonth = (month: number): React.ReactNode => {
    const text = `${this.state.year}-${String(month).padStart(2, '0')}`;
    const isChosen = this.chosen?.format('YYYY-MM') === text;
    const isNow = dayjs().format('YYYY-MM') === text;
    return (
      <View key={month} style={styles.cell}>
        <Touch
          accessibilityRole="button"
          accessibilityLabel={text}
          aria-selected={isChosen}
          onPress={() => this.props.onPress(text)}
          style={[styles.month, isChosen && styles.chosen]}
        >
          <Text style={[styles.text, isNow && styles.now, isChosen && styles.chosenText]}>{month}月</Text>
        </Touch>
      </View>
    );
  };

  override render(): React.ReactNode {
    return (
      <View style={styles.box}>
        <View style={styles.head}>
          <Touch accessibilityRole="button" accessibilityLabel="上一年" onPress={() => this.turn(-1)} style={styles.arrow}>
            <Icon name="back" style={styles.icon} />
          </Touch>
          <Text style={styles.year}>{this.state.year}年</Text>
          <Touch accessibilityRole="button" accessibilityLabel="下一年" onPress={() => this.turn(1)} style={styles.arrow}>
            <Icon name="back" style={[styles.icon, styles.forward]} />
          </Touch>
        </View>
        <View style={styles.months}>{months.map(this.renderMonth)}</View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  box: { padding: 12 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  arrow: { width: 56, height: 48, alignItems: 'center', justifyContent: 'center' },
  icon: { fontSize: 18, color: role.quiet },
  forward: { transform: [{ rotate: '180deg' }] },
  year: { minWidth: 90, fontSize: 18, fontWeight: '600', textAlign: 'center', color: role.ink },
  months: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: '25%', padding: 6 },
  month: { height: 48, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  chosen: { backgroundColor: role.action },
  text: { fontSize: 16, color: role.ink },
  now: { fontWeight: '600', color: role.action },
  chosenText: { fontWeight: '600', color: color.white },
});
