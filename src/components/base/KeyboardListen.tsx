import React from 'react';
import { watchKeyboard } from '@/platform/keyboard';

interface Props {
  onUpdate: (isKeyboard: boolean) => void;
}

/** Reports when the keyboard opens and when it closes. On Android, it can be closed without leaving the input. Draws nothing. */
export class KeyboardListen extends React.Component<Props> {
  private isKeyboard = false;
  private stop?: () => void;

  override componentDidMount(): void {
    this.stop = watchKeyboard(this.update);
  }

  override componentWillUnmount(): void {
    this.stop?.();
  }

  private update = (isKeyboard: boolean): void => {
    if (isKeyboard === this.isKeyboard) return;
    this.isKeyboard = isKeyboard;
    this.props.onUpdate(isKeyboard);
  };

  override render(): React.ReactNode {
    return null;
  }
}
