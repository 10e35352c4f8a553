import React from 'react';
import { BackHandler } from 'react-native';

/** Takes Android's back key while it is mounted; of several, the one mounted last. Draws nothing. */
export class BackKey extends React.Component<{ onBack: () => void }> {
  private listener?: { remove(): void };

  override componentDidMount(): void {
    this.listener = BackHandler.addEventListener('hardwareBackPress', () => {
      this.props.onBack();
      return true;
    });
  }

  override componentWillUnmount(): void {
    this.listener?.remove();
  }

  override render(): React.ReactNode {
    return null;
  }
}
