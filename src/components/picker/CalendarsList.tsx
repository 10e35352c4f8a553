import dayjs from 'dayjs';
import React from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { Touch } from '../base/Touch';
import { color, role } from '../theme';
import { type CalendarMonth, calendarMonths, type CalendarType, pressDay } from './calendarDays';

export interface CalendarsListProps {
  type?: CalendarType;
  /** The chosen days, "YYYY-MM-DD". */
  value: string[];
  /** The first day that can be chosen. */
  minDate?: string;
  onChange: (days: string[]) => void;
}

const titleHeight = 44;
const dayHeight = 46;
const weekdays = ['日', '一', '二', '三', '四', '五', '六'];
const none: string[] = [];

interface MonthProps extends Omit<CalendarsListProps, 'onChange'> {
  month: CalendarMonth;
  onPress: (day: string) => void;
}

/**
 * One month. It is drawn again only if a chosen day may lie in it, since the list has years of months. Its height has to be known
 * before it is drawn, so it ignores the phone's text size.
 */
const Month = React.memo(function Month({ month, type = 'range', value, minDate = '', onPress }: MonthProps): React.ReactNode {
  const [first = '', last = first] = value;
  const today = dayjs().format('YYYY-MM-DD');
  const renderDay = (day: string | undefined, place: number): React.ReactNode => {
    if (!day) return <View key={place} style={styles.day} />;
    const isEnd = type === 'range' ? day === first || day === last : value.includes(day);
    const isWithin = type === 'range' && first < last && day >= first && day <= last;
    // A chosen day that has passed since can still be removed.
    const disabled = day < minDate && !(type === 'multiple' && isEnd);
    const band = [isWithin && styles.within, day === first && styles.first, day === last && styles.last];
    const look = [styles.text, day === today && styles.today, isEnd && styles.endText, disabled && styles.disabled];
    return (
      <Touch
        key={place}
        accessibilityRole="button"
        accessibilityLabel={day}
        aria-selected={isEnd || isWithin}
        disabled={disabled}
        onPress={() => onPress(day)}
        style={styles.day}
      >
        <View style={[styles.band, band]}>
          <View style={[styles.circle, isEnd && styles.end]}>
            <Text allowFontScaling={false} style={look}>
              {Number(day.slice(-2))}
            </Text>
          </View>
        </View>
      </Touch>
    );
  };
  return (
    <View>
      <Text allowFontScaling={false} style={styles.title}>
        {month.title}
      </Text>
      {month.weeks.map((week, row) => (
        <View key={row} style={styles.days}>
          {week.map(renderDay)}
        </View>
      ))}
    </View>
  );
});

/** All months, one below the other. */
export class CalendarsList extends React.Component<CalendarsListProps> {
  private months = calendarMonths(this.props.value, this.props.minDate);
  private offsets = this.months.reduce<number[]>((all, { weeks }) => [...all, all.at(-1)! + titleHeight + weeks.length * dayHeight], [0]);
  private shown = this.months.findIndex(({ key }) => key === (this.props.value[0] ?? dayjs().format()).slice(0, 7));

  private press = (day: string): void => {
    const { type = 'range', value, onChange } = this.props;
    onChange(pressDay(type, value, day));
  };

  private renderMonth = ({ item }: { item: CalendarMonth }): React.ReactElement => {
    const { value, type, minDate } = this.props;
    const isTouched = value.length > 0 && value[0]!.slice(0, 7) <= item.key && value.at(-1)!.slice(0, 7) >= item.key;
    return <Month month={item} type={type} value={isTouched ? value : none} minDate={minDate} onPress={this.press} />;
  };

  override render(): React.ReactNode {
    return (
      <>
        <View style={styles.week}>
          {weekdays.map((name) => (
            <Text key={name} style={styles.weekday}>
              {name}
            </Text>
          ))}
        </View>
        <FlatList
          keyboardShouldPersistTaps="handled"
          data={this.months}
          extraData={this.props.value}
          keyExtractor={({ key }) => key}
          initialScrollIndex={Math.max(0, this.shown)}
          initialNumToRender={3}
          windowSize={5}
          getItemLayout={(_data, index) => {
            const offset = this.offsets[index] ?? 0;
            return { length: (this.offsets[index + 1] ?? offset) - offset, offset, index };
          }}
          renderItem={this.renderMonth}
        />
      </>
    );
  }
}

const styles = StyleSheet.create({
  week: { flexDirection: 'row', paddingVertical: 8, backgroundColor: role.page },
  weekday: { flex: 1, fontSize: 12, textAlign: 'center', color: role.quiet },
  title: { height: titleHeight, paddingHorizontal: 16, fontSize: 16, lineHeight: titleHeight, fontWeight: '600', color: role.ink },
  days: { flexDirection: 'row' },
  day: { flex: 1, height: dayHeight, justifyContent: 'center' },
  band: { alignItems: 'center' },
  within: { backgroundColor: role.chosen },
  first: { borderTopLeftRadius: 20, borderBottomLeftRadius: 20 },
  last: { borderTopRightRadius: 20, borderBottomRightRadius: 20 },
  circle: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  end: { backgroundColor: role.action },
  text: { fontSize: 16, color: role.ink },
  today: { fontWeight: '600', color: role.action },
  endText: { fontWeight: '600', color: color.white },
  disabled: { color: role.quiet },
});
