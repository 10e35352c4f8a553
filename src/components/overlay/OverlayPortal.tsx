import React from 'react';
import { mountOverlay, type OverlayHandle } from '@/core/overlay/OverlayHost';

interface Props extends React.PropsWithChildren {
  /** The children are mounted. */
  onMounted?: () => void;
}

/** Draws its children above the whole application, wherever it stands itself. What opens last lies on top. */
export class OverlayPortal extends React.Component<Props> {
  private overlay?: OverlayHandle;

  override componentDidMount(): void {
    this.overlay = mountOverlay(this.props.children, this.props.onMounted);
  }

  override componentDidUpdate(): void {
    this.overlay?.update(this.props.children);
  }

  override componentWillUnmount(): void {
    this.overlay?.destroy();
  }

  override render(): React.ReactNode {
    return null;
  }
}
