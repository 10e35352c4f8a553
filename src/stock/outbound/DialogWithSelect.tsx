import React from 'react';
import type { KtDialog } from '@/components/form/KtDialog';
import type { PermissionRecord } from '@/components/page/permissions';
import { SearchPermission } from '@/components/page/SearchPermission';
import { mountOverlay, type OverlayHandle } from '@/core/overlay/OverlayHost';

/** A dialog that opens others above itself, one at a time. These open by themselves once they are mounted. */
export abstract class DialogWithSelect<Props = object, State = object> extends React.Component<Props, State> {
  static override contextType = SearchPermission;
  dialogRef: KtDialog | null = null;
  /** The dialog above. */
  protected selectSiblings?: OverlayHandle;

  closeModal = (): void => this.dialogRef?.close();

  protected showSelect(dialog: React.ReactElement): void {
    this.destroySelect();
    this.selectSiblings = mountOverlay(<SearchPermission value={this.context as PermissionRecord}>{dialog}</SearchPermission>);
  }

  destroySelect = (): void => {
    this.selectSiblings?.destroy();
    this.selectSiblings = undefined;
  };

  override componentWillUnmount(): void {
    this.destroySelect();
  }
}
