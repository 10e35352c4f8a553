import React from 'react';
import { Input, type InputProps } from './Input';
import { dropTyped, enterTyped, holdTyped, isTypedIn, noteRefused } from './typed';

interface Props extends InputProps {
  value?: string;
  /** Gets the text once the user has left the field or presses anything. False refuses it: the value stands there again. */
  onEnter: (text: string) => void | false;
}

/** The text in a line's field: what was typed there, until the line has been read again. */
export function useTyped<Line>(line: Line, read: string): [text: string, type: (text: string) => void] {
  const [typed, setTyped] = React.useState<{ line: Line; text: string }>();
  return [typed?.line === line ? typed.text : read, (text) => setTyped({ line, text })];
}

/**
 * A field in one of many lines. Each key draws the field alone, and the screen is drawn when the text is entered. Whatever
 * is pressed next finds it there, also on phones, where a press does not take the focus away.
 */
export class LineInput extends React.Component<Props, { text?: string }> {
  override state: { text?: string } = {};

  /** Once entered, the text stands until the screen has made something of it. */
  override componentDidUpdate(previous: Props): void {
    if (previous !== this.props && this.state.text !== undefined && !isTypedIn(this)) this.setState({ text: undefined });
  }

  override componentWillUnmount(): void {
    dropTyped(this);
  }

  private type = (text: string): void => {
    holdTyped(this, () => {
      if (this.props.onEnter(text) === false) {
        noteRefused();
        this.setState({ text: undefined });
      }
      return true;
    });
    this.setState({ text });
    this.props.onChangeText?.(text);
  };

  private leave = (): void => void enterTyped(this);

  private blur: InputProps['onBlur'] = (event) => {
    this.leave();
    this.props.onBlur?.(event);
  };

  override render(): React.ReactNode {
    const { onEnter: _onEnter, value, ...props } = this.props;
    return <Input {...props} value={this.state.text ?? value} onChangeText={this.type} onBlur={this.blur} onSubmitEditing={this.leave} />;
  }
}
