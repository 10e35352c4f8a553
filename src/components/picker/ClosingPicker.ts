import React from 'react';

/** A picker that closes with a choice. Some callers remove it when they are told of the choice, many only in `onClose`. */
export abstract class ClosingPicker<Props extends { onClose: () => void }, State = object> extends React.Component<Props, State> {
  private closing?: ReturnType<typeof setTimeout>;

  override componentWillUnmount(): void {
    clearTimeout(this.closing);
  }

  /** Hands the choice over, then asks to be closed, unless that has happened by then. */
  protected finish(tell: () => void): void {
    this.closing = setTimeout(() => this.props.onClose());
    tell();
  }

  /** The choice was refused: the user can make another one. */
  protected stay(): void {
    clearTimeout(this.closing);
  }
}
