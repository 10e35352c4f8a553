import React from 'react';
import { type ScanResult, scannerLayer } from './scannerLayer';

interface Props {
  /** Some screens read the kind of code as `scanType`. */
  onRead: (result: ScanResult & { scanType: string }) => void;
}

/** Opens the scanner for a screen, once at a time, and closes it with the screen. Draws nothing itself. */
export class ScannerModel extends React.Component<Props> {
  private opened?: { close: () => void };

  override componentWillUnmount(): void {
    this.closeScanner();
  }

  private forget = (): void => void (this.opened = undefined);

  private read = (result: ScanResult): void => {
    this.forget();
    this.props.onRead({ ...result, scanType: result.type });
  };

  showScanner = (): void => {
    this.opened ??= scannerLayer.showScanner(this.read, this.forget);
  };

  closeScanner = (): void => this.opened?.close();

  override render(): React.ReactNode {
    return null;
  }
}
