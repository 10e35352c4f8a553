import React from 'react';
import { ClosingPicker } from './ClosingPicker';
import { MonthPicker, type MonthPickerProps } from './MonthPicker';
import { Sheet } from './Sheet';

interface Props extends MonthPickerProps {
  title?: string;
  /** Follows the choice, too. */
  onClose: () => void;
}

export class MonthPickerSheet extends ClosingPicker<Props> {
  override render(): React.ReactNode {
    const { title = '选择月份', value, onPress, onClose } = this.props;
    return (
      <Sheet title={title} onClose={onClose}>
        <MonthPicker value={value} onPress={(month) => this.finish(() => onPress(month))} />
      </Sheet>
    );
  }
}
