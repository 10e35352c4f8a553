import React from 'react';
import { errorReporter } from './services/errorReporter';

interface Props extends React.PropsWithChildren {
  /** What stands here, for the report. */
  place: string;
  /** Stands in the place of what cannot be drawn; nothing without one. */
  fallback?: (tryAgain: () => void) => React.ReactNode;
  /** Another record stands here: it may well be drawn. */
  record?: unknown;
  onFault?: () => void;
}

/** Keeps an error in a drawing from taking the whole application with it, and has it reported. */
export class ErrorBoundary extends React.Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch({ name, message, stack }: Error): void {
    errorReporter.dingding({ type: '界面', name: `${this.props.place} ${name}`, message, stack });
    this.props.onFault?.();
  }

  override componentDidUpdate({ record }: Props): void {
    if (this.state.hasFailed && record !== this.props.record) this.tryAgain();
  }

  private tryAgain = (): void => this.setState({ hasFailed: false });

  override render(): React.ReactNode {
    return this.state.hasFailed ? this.props.fallback?.(this.tryAgain) : this.props.children;
  }
}
