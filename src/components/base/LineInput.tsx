import React from 'react';
import { watchKeyboard } from '@/platform/keyboard';
import { Input, type InputProps } from './Input';

interface Props extends InputProps {
  value?: string;
  /** Gets the text once the user has left the field or presses anything. False refuses it: the value stands there again. */
  onEnter: (text: string) => void | false;
}

/** What its screen does not know yet. There is one such text at most: who types elsewhere has left this field. */
let typed: { field: LineInput; text: string } | undefined;
/** When a text was refused, unless something has been typed since. */
let refusedAt = 0;

/** Hands a text that is still being typed to its screen; true when there was one. `Touch` does so before it answers a press. */
export function enterTyped(): boolean {
  if (!typed) return false;
  const { field, text } = typed;
  typed = undefined;
  if (field.props.onEnter(text) === false) {
    refusedAt = Date.now();
    field.setState({ text: undefined });
  }
  return true;
}

/**
 * Whether a press comes with a text that was refused: it was meant for that, and not for what stands there again. In browsers the
 * field is left shortly before the press, and a hurried hand presses twice.
 */
export const isRefused = (): boolean => Date.now() - refusedAt < 400;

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
  private stopWatching?: () => void;

  /** Once entered, the text stands until the screen has made something of it. */
  override componentDidUpdate(previous: Props): void {
    if (previous !== this.props && this.state.text !== undefined && typed?.field !== this) this.setState({ text: undefined });
  }

  override componentWillUnmount(): void {
    this.stopWatching?.();
    if (typed?.field === this) typed = undefined;
  }

  private type = (text: string): void => {
    if (typed?.field !== this) enterTyped();
    typed = { field: this, text };
    refusedAt = 0;
    this.setState({ text });
    this.props.onChangeText?.(text);
  };

  private leave = (): void => {
    if (typed?.field === this) enterTyped();
  };

  /** Android's keyboard can be closed without leaving the field. */
  private focus: InputProps['onFocus'] = (event) => {
    this.stopWatching?.();
    this.stopWatching = watchKeyboard((isKeyboard) => isKeyboard || this.leave());
    this.props.onFocus?.(event);
  };

  private blur: InputProps['onBlur'] = (event) => {
    this.stopWatching?.();
    this.leave();
    this.props.onBlur?.(event);
  };

  override render(): React.ReactNode {
    const { onEnter: _onEnter, value, ...props } = this.props;
    return (
      <Input
        {...props}
        value={this.state.text ?? value}
        onChangeText={this.type}
        onFocus={this.focus}
        onBlur={this.blur}
        onSubmitEditing={this.leave}
      />
    );
  }
}
