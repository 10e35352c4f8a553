import React from 'react';
import { StyleSheet, TextInput, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { color, role } from '../theme';
import { Icon } from './Icon';
import { textSeen } from './Input';
import { TextButton } from './TextButton';
import { Touch } from './Touch';

export interface SearchBarProps {
  placeholder?: string;
  /** Gets the text when typing pauses, and at once with the keyboard's search key. */
  onSearch?: (text: string) => void;
  /** If given, a button that leaves the search stands at the right. */
  onCancel?: () => void;
  cancelTitle?: string;
  autoFocus?: boolean;
  height?: number;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  cancelStyle?: StyleProp<TextStyle>;
}

const pause = 400;

/** Searches while the user types. */
export class SearchBar<Props extends SearchBarProps = SearchBarProps> extends React.Component<Props, { text: string; isFocus: boolean }> {
  override state = { text: '', isFocus: false };
  inputRef = React.createRef<TextInput>();
  private typing?: ReturnType<typeof setTimeout>;

  override componentWillUnmount(): void {
    clearTimeout(this.typing);
  }

  protected search = (): void => {
    clearTimeout(this.typing);
    this.props.onSearch?.(this.state.text.trim());
  };

  protected change = (text: string): void => {
    clearTimeout(this.typing);
    this.typing = setTimeout(this.search, pause);
    this.setState({ text: textSeen(text) });
  };

  private clear = (): void => this.setState({ text: '' }, this.search);

  /** Room for a further control beside the input. */
  protected renderRight(): React.ReactNode {
    return null;
  }

  override render(): React.ReactNode {
    const { placeholder = '搜索', onCancel, cancelTitle = '取消', autoFocus, height = 46, style, inputStyle, cancelStyle } = this.props;
    const { text, isFocus } = this.state;
    return (
      <View style={[styles.bar, style]}>
        <View style={[styles.box, isFocus && styles.focused, { height, borderRadius: height / 2 }]}>
          <Icon name="search" style={styles.icon} />
          <TextInput
            ref={this.inputRef}
            accessibilityLabel={placeholder}
            placeholder={placeholder}
            placeholderTextColor={role.quiet}
            value={text}
            autoFocus={autoFocus}
            returnKeyType="search"
            onChangeText={this.change}
            onSubmitEditing={this.search}
            onFocus={() => this.setState({ isFocus: true })}
            onBlur={() => this.setState({ isFocus: false })}
            style={[styles.input, inputStyle]}
          />
          {text !== '' && (
            <Touch accessibilityRole="button" accessibilityLabel="清空" onPress={this.clear}>
              <Icon name="close" style={styles.icon} />
            </Touch>
          )}
          {this.renderRight()}
        </View>
        {onCancel && <TextButton title={cancelTitle} onPress={onCancel} style={[styles.cancel, cancelStyle]} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // The bar has to fit into a header as well as at the top of a page.
  bar: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 12, paddingVertical: 1 },
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 14,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
    backgroundColor: role.surface,
  },
  focused: { borderColor: role.action },
  icon: { fontSize: 16, color: role.quiet },
  input: { flex: 1, alignSelf: 'stretch', padding: 0, fontSize: 16, color: role.ink, outlineWidth: 0, outlineStyle: 'solid' },
  cancel: { color: color.white },
});
