import React from 'react';
import { BackKey } from '@/core/overlay/BackKey';
import { OverlayPortal } from '../overlay/OverlayPortal';
import { PdfPage, type PdfPageProps } from './PdfPage';

/** A PDF over the whole screen, opened and closed by its handle. */
export class PdfModal extends React.Component<PdfPageProps, { isShown: boolean }> {
  override state = { isShown: false };

  show = (): void => this.setState({ isShown: true });

  close = (): void => {
    if (this.state.isShown) this.setState({ isShown: false }, this.props.onClose);
  };

  override render(): React.ReactNode {
    if (!this.state.isShown) return null;
    return (
      <OverlayPortal>
        <BackKey onBack={this.close} />
        <PdfPage {...this.props} onClose={this.close} />
      </OverlayPortal>
    );
  }
}
