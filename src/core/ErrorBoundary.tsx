import React from 'react';
import { errorReporter } from './services/errorReporter';

interface Props extends React.PropsWithChildren {
  /** What stands here, for the report. */
  place: string;
  /** Stands in the place of what cannot be drawn; nothing without one. A failure that is a text for the user comes with it. */
  fallback?: (tryAgain: () => void, reason?: string) => React.ReactNode;
  /** Another record stands here: it may well be drawn. */
  record?: unknown;
  onFault?: () => void;
}

interface State {
  hasFailed: boolean;
  reason?: string;
}

/** Keeps an error in a drawing from taking the whole application with it, and has it reported. */
export class ErrorBoundary extends React.Component<Props, State> {
  override state: State = { hasFailed: false };

  static getDerivedStateFromError = (failure: unknown): State => ({
    hasFailed: true,
    reason: typeof failure === 'string' ? failure : undefined,
  });

  override componentDidCatch(failure: Error | string): void {
    // Of a lost connection only the user needs to know.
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
