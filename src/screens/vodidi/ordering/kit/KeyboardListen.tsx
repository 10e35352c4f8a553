import React from 'react';
import { Keyboard, type EmitterSubscription } from 'react-native';

interface Props {
  onUpdate: (isKeyboard: boolean) => void;
}

/** Reports when the keyboard opens and closes: on Android it can be closed without leaving the input. Draws nothing. */
export class KeyboardListen extends React.Component<Props> {
  private isKeyboard = false;
  private listeners: EmitterSubscription[] = [];

  override componentDidMount(): void {
    this.listeners = [
      Keyboard.addListener('keyboardDidShow', () => this.update(true)),
      Keyboard.addListener('keyboardDidHide', () => this.update(false)),
    ];
  }

  override componentWillUnmount(): void {
    this.listeners.forEach((listener) => listener.remove());
  }

  private update(isKeyboard: boolean): void {
    if (isKeyboard === this.isKeyboard) return;
    this.isKeyboard = isKeyboard;
    this.props.onUpdate(isKeyboard);
  }

  override render(): React.ReactNode {
    return null;
  }
}
