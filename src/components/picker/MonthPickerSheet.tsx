import React from 'react';
import { ClearButton } from './ClearButton';
import { ClosingPicker } from './ClosingPicker';
import { MonthPicker, type MonthPickerProps } from './MonthPicker';
import { Sheet } from './Sheet';

interface Props extends MonthPickerProps {
  title?: string;
  /** If given, the chosen month can be removed. */
  onClear?: () => void;
  /** Also called after a choice. */
  onClose: () => void;
}

export class MonthPickerSheet extends ClosingPicker<Props> {
  override render(): React.ReactNode {
    const { title = '选择月份', value, onPress, onClear, onClose } = this.props;
    return (
      <Sheet title={title} onClose={onClose}>
        <MonthPicker value={value} onPress={(month) => this.finish(() => onPress(month))} />
        {onClear && <ClearButton title="清除所选月份" onPress={() => this.finish(onClear)} />}
      </Sheet>
    );
  }
}
