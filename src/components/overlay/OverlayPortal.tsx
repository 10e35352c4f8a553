import React from 'react';
import { undrawable } from '@/core/overlay/Layer';
import { catchSecondTap, mountOverlay, type OverlayHandle } from '@/core/overlay/OverlayHost';
import { Toast } from '@/core/overlay/Toast';
import { closeKeyboard } from '@/platform/keyboard';
import type { PermissionRecord } from '../page/permissions';
import { SearchPermission } from '../page/SearchPermission';

interface Props extends React.PropsWithChildren {
  /** Called if the children cannot be drawn. */
  onFault?: () => void;
}

/** Draws its children above the whole application, wherever it stands itself. What opens last lies on top. */
export class OverlayPortal extends React.Component<Props> {
  static override contextType = SearchPermission;
  private overlay?: OverlayHandle;

  override componentDidMount(): void {
    closeKeyboard();
    this.overlay = mountOverlay(this.draw(), { onFault: this.fail });
    catchSecondTap();
  }

  /** The children are drawn elsewhere, but keep the search permission of their page. */
  private draw(): React.ReactNode {
    return <SearchPermission value={this.context as PermissionRecord}>{this.props.children}</SearchPermission>;
  }

  private fail = (): void => {
    Toast.show(undrawable);
    this.props.onFault?.();
  };

  override componentDidUpdate(): void {
    this.overlay?.update(this.draw());
  }

  override componentWillUnmount(): void {
    this.overlay?.destroy();
  }

  override render(): React.ReactNode {
    return null;
  }
}
