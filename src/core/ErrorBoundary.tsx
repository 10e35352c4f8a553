import React from 'react';
import { errorReporter } from './services/errorReporter';

interface Props extends React.PropsWithChildren {
  /** The name of this part of the screen, for the report. */
  place: string;
  /** Replaces children that cannot be drawn. `reason` is the failure, if that is a text for the user. */
  fallback?: (tryAgain: () => void, reason?: string) => React.ReactNode;
  /** The record that the children show. With another one, they are drawn again. */
  record?: unknown;
  onFault?: () => void;
}

interface State {
  hasFailed: boolean;
  reason?: string;
}

/** Keeps an error in one drawing from closing the whole application, and reports it. */
export class ErrorBoundary extends React.Component<Props, State> {
  override state: State = { hasFailed: false };

  static getDerivedStateFromError = (failure: unknown): State => ({
    hasFailed: true,
    reason: typeof failure === 'string' ? failure : undefined,
  });

  override componentDidCatch(failure: Error | string): void {
    // A failure that is a text is only for the user: a lost connection, for example, needs no report.
    if (typeof failure !== 'string') this.report(failure);
    this.props.onFault?.();
  }

  private report({ name, message, stack }: Error): void {
    errorReporter.dingding({ type: '界面', name: `${this.props.place} ${name}`, message, stack });
  }

  override componentDidUpdate({ record }: Props): void {
    if (this.state.hasFailed && record !== this.props.record) this.tryAgain();
  }

  private tryAgain = (): void => this.setState({ hasFailed: false });

  override render(): React.ReactNode {
    return this.state.hasFailed ? this.props.fallback?.(this.tryAgain, this.state.reason) : this.props.children;
  }
}
