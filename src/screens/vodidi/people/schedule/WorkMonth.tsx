import dayjs from 'dayjs';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { RestPeriod, WorkDates } from '@/api/records/people/schedules';
import { KtTextList } from '@/components/card/KtTextList';
import { monthOf } from '@/components/picker/calendarDays';
import { color, role } from '@/components/theme';
import { daysOf } from './schedules';
import { isRestDay } from './workDays';

/** A schedule with the company's holidays. */
export type ShownDates = WorkDates & { holidays?: RestPeriod[] };

const marks = { 上班: color.main, 休息日: role.danger, 未排班: role.ink } as const;
type Mark = keyof typeof marks;

const weekdays = ['日', '一', '二', '三', '四', '五', '六'];

const Dot = ({ mark }: { mark: Mark }): React.ReactNode => <View style={[styles.dot, { backgroundColor: marks[mark] }]} />;

/** The month of a schedule as a calendar. */
export function WorkMonth({ doc }: { doc: ShownDates }): React.ReactNode {
  const days = daysOf(doc.workScheDateTimeViewDtoList);
  const [first] = days;
  if (!first) return null;
  const { title, weeks } = monthOf(dayjs(first).startOf('month'));
  const markOf = (day: string): Mark => (days.includes(day) ? '上班' : isRestDay(day, doc.holidays ?? []) ? '休息日' : '未排班');
  return (
    <KtTextList title={`${title}，共${days.length}天`}>
      <View style={styles.legend}>
        {(Object.keys(marks) as Mark[]).map((mark) => (
          <View key={mark} style={styles.entry}>
            <Dot mark={mark} />
            <Text style={styles.label}>{mark}</Text>
          </View>
        ))}
      </View>
      <View style={styles.week}>
        {weekdays.map((name) => (
          <Text key={name} style={[styles.day, styles.label]}>
            {name}
          </Text>
        ))}
      </View>
      {weeks.map((week, row) => (
        <View key={row} style={styles.week}>
          {week.map((day, place) => (
            <View key={place} accessible={Boolean(day)} accessibilityLabel={day && `${day}${markOf(day)}`} style={styles.day}>
              {day && (
                <>
                  <Text style={styles.number}>{Number(day.slice(-2))}</Text>
                  <Dot mark={markOf(day)} />
                </>
              )}
            </View>
          ))}
        </View>
      ))}
    </KtTextList>
  );
}

const styles = StyleSheet.create({
  legend: { flexDirection: 'row', gap: 16, paddingHorizontal: 12, paddingVertical: 8 },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  label: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: role.quiet },
  week: { flexDirection: 'row', paddingHorizontal: 4 },
  day: { flex: 1, minHeight: 36, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: 16, lineHeight: 20, color: role.ink },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
