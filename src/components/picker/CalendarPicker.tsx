import dayjs from 'dayjs';
import React from 'react';
import type { CalendarType } from './calendarDays';
import { CalendarsList } from './CalendarsList';
import { ClearButton } from './ClearButton';
import { Sheet } from './Sheet';

interface Props {
  /** Default: a range of days. */
  type?: CalendarType;
  /** The chosen days; of a range the first and the last. */
  value?: (string | Date)[];
  minDate?: string | Date;
  isShow?: boolean;
  /** Gets the days as "YYYY-MM-DD", for a range both ends. Gets none if the choice was cleared. */
  onPress: (days: string[]) => void;
  /** The user has left without a choice. */
  onClose: () => void;
}

const text = (day: string | Date): string => dayjs(day).format('YYYY-MM-DD');

const titles: Record<CalendarType, string> = { range: '选择起止日期', single: '选择日期', multiple: '选择日期' };

/** Chooses days in a calendar. The caller removes it, after `onPress` as well as after `onClose`. */
export class CalendarPicker extends React.Component<Props, { days: string[] }> {
  override state = { days: (this.props.value ?? []).filter(Boolean).map(text) };

  private confirm = (): void => {
    const { type = 'range', onPress } = this.props;
    const { days } = this.state;
    // A range without a last day is its first day alone.
    onPress(type === 'range' && days.length === 1 ? [...days, ...days] : days);
  };

  private get title(): string {
    const { type = 'range' } = this.props;
    const [first, last] = this.state.days.map((day) => dayjs(day).format('M月D日'));
    if (type === 'multiple' && first) return `已选${this.state.days.length}天`;
    if (!first) return titles[type];
    return type === 'range' ? `${first} 至 ${last ?? '…'}` : first;
  }

  override render(): React.ReactNode {
    const { type, minDate, isShow = true, onClose } = this.props;
    const { days } = this.state;
    if (!isShow) return null;
    return (
      <Sheet tall title={this.title} onClose={onClose} onConfirm={this.confirm}>
        <CalendarsList type={type} value={days} minDate={minDate && text(minDate)} onChange={(chosen) => this.setState({ days: chosen })} />
        {days.length > 0 && <ClearButton onPress={() => this.setState({ days: [] })} />}
      </Sheet>
    );
  }
}
