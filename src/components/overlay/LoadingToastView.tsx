import React from 'react';
import type { LoadingView } from '../base/LoadingView';
import { OverlayPortal } from './OverlayPortal';
import { WaitView } from './ToastLoading';

interface Props {
  visible?: boolean;
  textProps?: React.ComponentProps<typeof LoadingView>;
}

/** The wait toast, shown as long as `visible` says. */
export const LoadingToastView = ({ visible, textProps }: Props): React.ReactNode =>
  visible && (
    <OverlayPortal>
      <WaitView textProps={textProps} />
    </OverlayPortal>
  );
