import React from 'react';
import { undrawable } from '@/core/overlay/Layer';
import { catchSecondTap, mountOverlay, type OverlayHandle } from '@/core/overlay/OverlayHost';
import { Toast } from '@/core/overlay/Toast';
import { closeKeyboard } from '@/platform/keyboard';

interface Props extends React.PropsWithChildren {
  /** The children cannot be drawn. */
  onFault?: () => void;
}

/** Draws its children above the whole application, wherever it stands itself. What opens last lies on top. */
export class OverlayPortal extends React.Component<Props> {
  private overlay?: OverlayHandle;

  override componentDidMount(): void {
    closeKeyboard();
    this.overlay = mountOverlay(this.props.children, undefined, this.fail);
    catchSecondTap();
  }

  private fail = (): void => {
    Toast.show(undrawable);
    this.props.onFault?.();
  };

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
