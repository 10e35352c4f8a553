import React from 'react';

/** A picker that closes after a choice. Some callers remove it as soon as they get the choice, many only in `onClose`. */
export abstract class ClosingPicker<Props extends { onClose: () => void }, State = object> extends React.Component<Props, State> {
  private closing?: ReturnType<typeof setTimeout>;

  override componentWillUnmount(): void {
    clearTimeout(this.closing);
  }

  /** Hands the choice over, then calls `onClose`, unless the picker is gone by then. */
  protected finish(tell: () => void): void {
    this.closing = setTimeout(() => this.props.onClose());
    tell();
  }

  /** Keeps the picker open after a refused choice, so that the user can make another one. */
  protected stay(): void {
    clearTimeout(this.closing);
  }
}
