import React from 'react';
import { FlatList, PixelRatio, StyleSheet, Text } from 'react-native';
import { isSame } from '@/core/trees';
import { Icon } from '../base/Icon';
import { Touch } from '../base/Touch';
import type { Choice } from './choice';
import { role } from '../theme';
import { ClearButton } from './ClearButton';
import { ClosingPicker } from './ClosingPicker';
import { Sheet } from './Sheet';

interface Props {
  items: readonly Choice[];
  value?: unknown;
  /** The place of the chosen item, −1 for none. Without it, `value` counts. */
  selectedIndex?: number;
  /** Title of the sheet. */
  placeholder?: string;
  /** Default: true. */
  isShow?: boolean;
  /** Gets the whole item. */
  onSubmit: (item: Choice) => void;
  /** Removes the choice. */
  onClear?: () => void;
  /** Also called after a choice. */
  onClose: () => void;
}

/** The number of rows that the sheet shows before it scrolls. The half row shows that there are more. */
const shownRows = 6.5;

/** A sheet to choose one of a few items. */
export class PickerSheet extends ClosingPicker<Props> {
  /** High enough for two lines of text, also of large text. */
  private rowHeight = Math.max(50, 42 * PixelRatio.getFontScale() + 8);

  private isChosen = (item: Choice, index: number): boolean => {
    const { value, selectedIndex } = this.props;
    return selectedIndex === undefined ? value !== undefined && isSame(item.value, value) : selectedIndex === index;
  };

  private renderItem = ({ item, index }: { item: Choice; index: number }): React.ReactElement => {
    const isChosen = this.isChosen(item, index);
    return (
      <Touch
        accessibilityRole="radio"
        aria-checked={isChosen}
        disabled={item.disabled}
        onPress={() => this.finish(() => this.props.onSubmit(item))}
        style={[styles.row, { height: this.rowHeight }]}
      >
        <Text numberOfLines={2} style={[styles.text, isChosen && styles.chosen, item.disabled && styles.disabled]}>
          {item.label}
        </Text>
        {isChosen && <Icon name="choose" style={styles.icon} />}
      </Touch>
    );
  };

  override render(): React.ReactNode {
    const { items, placeholder = '请选择', isShow = true, onClear, onClose } = this.props;
    if (!isShow) return null;
    return (
      <Sheet title={placeholder} onClose={onClose}>
        <FlatList
          keyboardShouldPersistTaps="handled"
          data={items as Choice[]}
          style={{ maxHeight: this.rowHeight * shownRows }}
          keyExtractor={(_item, index) => String(index)}
          initialScrollIndex={Math.max(0, items.findIndex(this.isChosen) - 2)}
          getItemLayout={(_data, index) => ({ length: this.rowHeight, offset: this.rowHeight * index, index })}
          ListEmptyComponent={<Text style={styles.empty}>暂无可选项</Text>}
          renderItem={this.renderItem}
        />
        {onClear && <ClearButton title={`清除所选${placeholder}`} onPress={() => this.finish(onClear)} />}
      </Sheet>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  text: { flex: 1, fontSize: 16, lineHeight: 21, color: role.ink },
  chosen: { fontWeight: '600', color: role.action },
  disabled: { color: role.quiet },
  icon: { fontSize: 18, color: role.action },
  empty: { padding: 32, textAlign: 'center', color: role.quiet },
});
