import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { unit } from '@/core/unit';
import { numberOf } from '@/vocabulary/quantities';
import { LineInput } from '../base/LineInput';
import { Touch } from '../base/Touch';
import { role } from '../theme';

interface Props {
  value?: number | string;
  /** The limits of the buttons. A typed number may be beyond them: the screen has to refuse it. */
  min?: number;
  max?: number;
  disabled?: boolean;
  /** Gets the new number, once it is entered. */
  onChange?: (value: number) => void;
  onTextChange?: (text: string) => void;
  /** "+" or "-" was pressed. */
  onBtnChange?: (value: number) => void;
  onFocus?: (value: number) => void;
  style?: StyleProp<ViewStyle>;
}

const toNumber = (value: unknown): number => Number(value) || 0;

/** A quantity that is typed, or changed by one. */
export class KtStepper extends React.Component<Props, { fields: number }> {
  override state = { fields: 0 };
  /** The value before the user typed. The screen may have got each key since. Kept until a text is accepted. */
  private before?: number;

  private step = (by: 1 | -1): void => {
    // A refused text needs a new field. Otherwise the field stays, and keeps the focus.
    if (this.before !== undefined) this.setState(({ fields }) => ({ fields: fields + 1 }));
    this.before = undefined;
    const { min = 0, max = Infinity } = this.props;
    const value = Math.min(Math.max(toNumber(unit.math.add(this.props.value ?? 0, by)), min), max);
    this.props.onChange?.(value);
    this.props.onBtnChange?.(value);
  };

  private type = (text: string): void => {
    this.before ??= toNumber(this.props.value);
    this.props.onTextChange?.(text);
  };

  /** An emptied field is 0. */
  private enter = (text: string): void | false => {
    const { onChange, onTextChange } = this.props;
    const { before = 0 } = this;
    const number = numberOf(text.trim() || '0', { from0: true });
    if (number !== undefined) {
      this.before = undefined;
      onChange?.(number);
      return undefined;
    }
    onTextChange?.(String(before));
    onChange?.(before);
    unit.Toast.show('数量只能输入数字');
    return false;
  };

  private renderButton(sign: string, label: string, by: 1 | -1, reached: boolean): React.ReactNode {
    const disabled = this.props.disabled || reached;
    return (
      <Touch
        accessibilityRole="button"
        accessibilityLabel={label}
        accessibilityState={{ disabled }}
        disabled={disabled}
        onPress={() => this.step(by)}
        style={[styles.button, disabled && styles.disabled]}
      >
        <Text style={[styles.sign, disabled && styles.disabledSign]}>{sign}</Text>
      </Touch>
    );
  }

  override render(): React.ReactNode {
    const { value = '', min = 0, max = Infinity, disabled, onFocus, style } = this.props;
    const number = toNumber(value);
    return (
      <View style={[styles.stepper, style]}>
        {this.renderButton('−', '减少', -1, number <= min)}
        <LineInput
          // A new field, after a button has replaced a refused text.
          key={this.state.fields}
          isBoxed
          accessibilityLabel="数量"
          value={String(value)}
          keyboardType="decimal-pad"
          selectTextOnFocus
          disabled={disabled}
          onChangeText={this.type}
          onEnter={this.enter}
          onFocus={() => onFocus?.(number)}
          style={styles.input}
        />
        {this.renderButton('+', '增加', 1, number >= max)}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  stepper: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderRadius: 6,
    borderWidth: 1,
    borderColor: role.edge,
    overflow: 'hidden',
    backgroundColor: role.surface,
  },
  button: { alignItems: 'center' },
  disabled: { backgroundColor: role.line },
  sign: { fontSize: 18, lineHeight: 22, color: role.action },
  disabledSign: { color: role.quiet },
  input: { minWidth: 56, borderRadius: 0, borderWidth: 0, borderLeftWidth: 1, borderRightWidth: 1, borderColor: role.line },
});
