import React from 'react';
import { type KeyboardTypeOptions, Platform, StyleSheet, Text, View } from 'react-native';
import type { CheckItem } from '@/api/records/mom/inspections';
import { Clock } from '@/components/base/Clock';
import { FailedMark } from '@/components/base/FailedMark';
import { LineInput } from '@/components/base/LineInput';
import { Lines } from '@/components/base/Lines';
import { Touch } from '@/components/base/Touch';
import { KtTextList } from '@/components/card/KtTextList';
import type { Choice } from '@/components/picker/choice';
import { telling } from '@/components/form/LinesForm';
import { Cascader } from '@/components/picker/Cascader';
import { DateTimePicker } from '@/components/picker/DateTimePicker';
import { showPicker } from '@/components/picker/showPicker';
import { role } from '@/components/theme';
import { Layer } from '@/core/overlay/Layer';
import { unit } from '@/core/unit';
import { judgedText } from '@/vocabulary/standards';
import { InspectDescription } from './InspectDescription';
import { type InspectionSheet, type ItemKind, type ItemLine, kinds, type Reading } from './InspectionSheet';
import { answersOf, isSpan, shownAnswer, spanOf, type Stored } from './judging';

interface Props {
  sheet: InspectionSheet;
  /** Hears that something was entered. Without it, the sheet can only be read. */
  onChange?: () => void;
  /** More about an item. Must always be the same function, or all lines are drawn again. */
  renderBelow?: (line: ItemLine) => React.ReactNode;
}

const titles: Record<ItemKind, string> = { chosen: '定性检查项目', measured: '定量检查项目', spans: '时间检查项目' };

/** Readings may be below 0, and the number pad of iPhones has no minus sign. */
const signed: KeyboardTypeOptions = Platform.OS === 'ios' ? 'numbers-and-punctuation' : 'numeric';

const timeFormat = 'YYYY.MM.DD HH:mm';
const shownTime = (time: string | Date): string => unit.formatDate(time, timeFormat);

const shownValue = ({ item, value }: { item: CheckItem; value: Stored }): string =>
  isSpan(item)
    ? spanOf(value)
        .map((time) => shownTime(time) || '-')
        .join(' ~ ')
    : shownAnswer(value);

/** The items of an inspection, each with its standard and its readings. */
export class ItemTables extends React.Component<Props> {
  /** Makes a change. If it is refused, the user is told why. */
  private follow(change: () => void): boolean {
    let isTaken = false;
    telling(() => {
      change();
      isTaken = true;
    });
    this.props.onChange?.();
    return isTaken;
  }

  private enter = (place: number, text: string): void | false => {
    const { sheet } = this.props;
    let fault: string | undefined;
    this.follow(() => {
      fault = sheet.enter(place, text);
      if (fault) throw fault;
    });
    // A number with a mere warning stays in its field, where the user can correct it.
    if (fault && sheet.rules.misread !== 'warned') return false;
  };

  private chooseAnswer({ item, place, value }: Reading): void {
    const { sheet } = this.props;
    const { answers, details = 'needed' } = sheet.rules;
    const items = answersOf(item, answers?.(item), details !== 'none');
    const choose = (path: Choice[]): boolean => this.follow(() => sheet.choose(place, path[0]!.value, path[1]?.value));
    const title = item.inspectProject || '请选择';
    const onClear = value ? () => void this.follow(() => sheet.clear(place)) : undefined;
    if (!items.some(({ children }) => children)) {
      const known = value || item.selfInspectionJudgment;
      showPicker({ items, value: known, placeholder: title, onSubmit: (answer) => choose([answer]), onClear });
      return;
    }
    const layer = Layer.show(
      () => (
        <Cascader
          title={title}
          data={items}
          value={value.split('&&')}
          changeOnSelect={details === 'optional'}
          onPress={choose}
          onClear={onClear}
          onClose={() => layer.close()}
        />
      ),
      { single: true },
    );
  }

  private pickTime({ place, value }: Reading, isEnd: boolean): void {
    const { sheet } = this.props;
    const opened = new Date();
    const known = spanOf(value)[isEnd ? 1 : 0];
    const layer = Layer.show(
      () => (
        <DateTimePicker
          mode="datetime"
          title={isEnd ? '结束时间' : '开始时间'}
          value={known || opened}
          minDate={(sheet.rules.times ?? 'fromNow') === 'fromNow' ? opened : undefined}
          onConfirm={(picked) => this.follow(() => sheet.pickTime(place, isEnd, picked, opened))}
          onClear={known ? () => void this.follow(() => sheet.clear(place, isEnd)) : undefined}
          onClose={() => layer.close()}
        />
      ),
      { single: true },
    );
  }

  private renderNumber = (reading: Reading, index: number, all: Reading[]): React.ReactNode => {
    const { place, caption, value, item } = reading;
    const isBad = reading.flag === 'UN_QUALIFIED';
    const name = caption ?? (all.length > 1 ? `第${index + 1}次` : '');
    return (
      <View key={place} style={(this.props.onChange || name) && styles.reading}>
        {caption && <InspectDescription value={caption} />}
        {this.props.onChange ? (
          <LineInput
            isBoxed
            accessibilityLabel={`${item.inspectProject ?? ''} ${name}`.trim()}
            keyboardType={signed}
            maxLength={this.props.sheet.rules.maxLength ?? 11}
            placeholder="请填写"
            selectTextOnFocus
            value={value}
            onEnter={(text) => this.enter(place, text)}
            style={[styles.number, isBad && styles.badField]}
          />
        ) : (
          <Text style={[styles.value, all.length > 1 && styles.first, isBad && styles.bad]}>{judgedText(value || '-', isBad, '\n')}</Text>
        )}
        {this.props.onChange && isBad && <FailedMark />}
      </View>
    );
  };

  private renderAnswer(reading: Reading): React.ReactNode {
    const isBad = this.props.sheet.rules.isMarked?.(reading.value) ?? reading.flag === 'UN_QUALIFIED';
    const text = shownAnswer(reading.value);
    if (!this.props.onChange) return <Text style={[styles.value, isBad && styles.bad]}>{judgedText(text || '-', isBad)}</Text>;
    return (
      <Touch
        accessibilityRole="button"
        accessibilityLabel={`${reading.item.inspectProject ?? ''} ${text || '请选择'}`}
        onPress={() => this.chooseAnswer(reading)}
        style={[styles.field, styles.answer, isBad && styles.badField]}
      >
        <Text style={[text ? styles.value : styles.empty, isBad && styles.bad]}>{text || '请选择'}</Text>
      </Touch>
    );
  }

  private renderTime(reading: Reading, isEnd: boolean): React.ReactNode {
    const isBad = reading.flag === 'UN_QUALIFIED';
    const title = isEnd ? '结束时间' : '开始时间';
    const text = shownTime(spanOf(reading.value)[isEnd ? 1 : 0]);
    const style = [text ? styles.time : styles.noTime, isBad && styles.bad];
    const { onChange, sheet } = this.props;
    // The two times fail together. That is said once.
    const isTold = isBad && isEnd;
    // If only the end is entered, the start is now.
    const isNow = onChange && !text && !isEnd && (sheet.rules.times ?? 'fromNow') === 'fromNow';
    const name = (
      <>
        <Text style={[styles.quiet, isTold && styles.bad]}>{judgedText(title, isTold)}</Text>
        {isNow ? <Clock format={timeFormat} style={style} /> : <Text style={style}>{text || (onChange ? '请选择' : '-')}</Text>}
      </>
    );
    if (!onChange) return <View style={styles.span}>{name}</View>;
    return (
      <Touch
        accessibilityRole="button"
        accessibilityLabel={`${reading.item.inspectProject ?? ''} ${title} ${text || '请选择'}`}
        onPress={() => this.pickTime(reading, isEnd)}
        style={[styles.field, styles.span, isBad && styles.badField]}
      >
        {name}
      </Touch>
    );
  }

  private renderEarlier({ readings }: ItemLine): React.ReactNode {
    const { earlier } = this.props.sheet.rules;
    if (!earlier) return null;
    const all = readings.flatMap(({ item }) => {
      const before = earlier.found(item);
      return before ? { item, ...before, text: String(before.text ?? '') } : [];
    });
    const found = unit.objectArrayReduce(all, 'text');
    return found.map(({ item, text, isBad }, index) =>
      !text && isSpan(item) ? null : (
        <Text key={index} style={[styles.quiet, isBad && styles.bad]}>
          {earlier.who}：{judgedText(text ? shownValue({ item, value: text }) : '-', isBad)}
        </Text>
      ),
    );
  }

  /** This function stays the same at every drawing, so that only changed lines are drawn again. */
  private renderLine = (line: ItemLine): React.ReactNode => {
    const { item, readings } = line;
    const first = readings[0]!;
    const isAlone = readings.length === 1 && !isSpan(item);
    const numbers = item.inspectIndicatorType === 'QUANTITATIVE' && readings.map(this.renderNumber);
    return (
      <View style={styles.line}>
        <View style={styles.head}>
          <View style={styles.names}>
            <Text style={styles.project}>{item.inspectProject || '-'}</Text>
            <View style={styles.facts}>
              <Text style={styles.quiet}>{this.props.sheet.rules.standard(item) || '-'}</Text>
              {this.renderEarlier(line)}
            </View>
          </View>
          {isAlone && (numbers || this.renderAnswer(first))}
        </View>
        {!isAlone && (
          <View style={styles.readings}>
            {numbers || (
              <>
                {this.renderTime(first, false)}
                {this.renderTime(first, true)}
              </>
            )}
          </View>
        )}
        {this.props.renderBelow?.(line)}
      </View>
    );
  };

  override render(): React.ReactNode {
    const { tables, rules } = this.props.sheet;
    const { hasTitles } = rules;
    return kinds.map(
      (kind) =>
        tables[kind].length > 0 && (
          <KtTextList key={kind} title={titles[kind]}>
            {hasTitles && (
              <View style={styles.titles}>
                <Text style={styles.quiet}>检验项目</Text>
                <Text style={[styles.quiet, styles.standard]}>指标</Text>
                <Text style={styles.quiet}>检验结果</Text>
              </View>
            )}
            <Lines lines={tables[kind]} draw={this.renderLine} />
          </KtTextList>
        ),
    );
  }
}

const styles = StyleSheet.create({
  titles: { flexDirection: 'row', gap: 16, paddingHorizontal: 12, paddingVertical: 4, backgroundColor: role.page },
  standard: { flex: 1 },
  line: { paddingHorizontal: 12, paddingVertical: 8, gap: 8, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  names: { flex: 1, gap: 2 },
  project: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16 },
  quiet: { fontSize: 14, lineHeight: 20, color: role.quiet },
  readings: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  /** Three readings stand beside each other on a small phone. */
  reading: { width: 104 },
  number: { width: 104 },
  field: { borderRadius: 6, borderWidth: 1, borderColor: role.edge, paddingHorizontal: 8 },
  answer: { width: 120, minHeight: 44, alignItems: 'center' },
  value: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink, textAlign: 'center' },
  /** A value that stands below its caption. */
  first: { textAlign: 'left' },
  empty: { fontSize: 16, color: role.quiet },
  span: { flex: 1, minWidth: 140, paddingVertical: 4 },
  time: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
  noTime: { fontSize: 14, lineHeight: 20, color: role.quiet },
  bad: { color: role.danger },
  badField: { borderColor: role.danger, color: role.danger },
});
