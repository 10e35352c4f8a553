import React from 'react';
import type { TextInput } from 'react-native';
import { AroundDialog } from '../overlay/aroundDialog';
import { Input, type InputProps } from './Input';
import { dropTyped, enterTyped, holdTyped, isTypedIn, noteRefused } from './typed';

interface Props extends InputProps {
  value?: string;
  /**
   * Gets the text once the user has left the field or presses anything. False refuses it. In a dialog or the details of a
   * record it stands there until it is corrected, and nothing is submitted; elsewhere the value stands there again.
   */
  onEnter: (text: string) => void | false;
}

interface State {
  text?: string;
  isRefused?: boolean;
}

/** The text in a line's field: the typed one, until the line is loaded again. */
export function useTyped<Line>(line: Line, read: string): [text: string, type: (text: string) => void] {
  const [typed, setTyped] = React.useState<{ line: Line; text: string }>();
  return [typed?.line === line ? typed.text : read, (text) => setTyped({ line, text })];
}

/**
 * A field in one of many lines. Typing draws the field alone; the screen gets the text once it is entered. That is always before a
 * press is answered, also on phones, where a press does not take the focus away.
 */
export class LineInput extends React.Component<Props, State> {
  static override contextType = AroundDialog;
  override state: State = {};
  private field = React.createRef<TextInput>();

  /** An entered text stays until the screen draws the field again, with its own value. */
  override componentDidUpdate(previous: Props): void {
    const { text, isRefused } = this.state;
    if (previous !== this.props && text !== undefined && !isRefused && !isTypedIn(this)) this.setState({ text: undefined });
  }

  override componentWillUnmount(): void {
    dropTyped(this);
    this.forget();
  }

  private get dialog() {
    return this.context as React.ContextType<typeof AroundDialog>;
  }

  private forget(): void {
    this.dialog?.refused.delete(this.enterAgain);
  }

  /** Where the text is refused again, the user is led to its field: it may have been scrolled away. */
  private enterAgain = (): boolean => {
    const isTaken = this.enter(this.state.text ?? '');
    if (!isTaken) this.field.current?.focus();
    return isTaken;
  };

  private enter(text: string): boolean {
    const { dialog } = this;
    const isTaken = this.props.onEnter(text) !== false;
    if (isTaken) this.forget();
    else if (dialog) dialog.refused.add(this.enterAgain);
    else noteRefused();
    const isRefused = !isTaken && Boolean(dialog);
    this.setState(isTaken || isRefused ? { isRefused } : { text: undefined });
    return isTaken;
  }

  private type = (text: string): void => {
    holdTyped(this, () => {
      this.enter(text);
      return true;
    });
    this.forget();
    this.setState({ text, isRefused: false });
    this.props.onChangeText?.(text);
  };

  private leave = (): void => void enterTyped(this);

  private blur: InputProps['onBlur'] = (event) => {
    this.leave();
    this.props.onBlur?.(event);
  };

  override render(): React.ReactNode {
    const { onEnter: _onEnter, value, ...props } = this.props;
    return (
      <Input
        ref={this.field}
        {...props}
        value={this.state.text ?? value}
        onChangeText={this.type}
        onBlur={this.blur}
        onSubmitEditing={this.leave}
      />
    );
  }
}
