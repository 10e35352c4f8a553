import React from 'react';
import { closeKeyboard } from '@/platform/keyboard';
import { BackKey } from './BackKey';
import { catchSecondTap, mountOverlay, type OverlayHandle } from './OverlayHost';
import { Toast } from './Toast';

export interface LayerHandle extends OverlayHandle {
  close: () => void;
}

interface LayerOptions {
  /** For alerts and pickers: only one single layer is open at a time, and a new one replaces it. */
  single?: boolean;
  /** What Android's back key does; the layer closes by default. */
  onBack?: () => void;
  /** Called after the layer was closed in any way. The end of the session closes all layers. */
  onClose?: () => void;
}

/** The message if a dialog or a page cannot be drawn. */
export const undrawable = '内容无法显示，问题已上报';

let open: { handle: LayerHandle; single: boolean }[] = [];

/** Overlays that screens open and close by hand. */
export const Layer = {
  show(draw: () => React.ReactNode, { single = false, onBack, onClose }: LayerOptions = {}): LayerHandle {
    closeKeyboard();
    if (single) open.filter((layer) => layer.single).forEach((layer) => layer.handle.close());
    const withBackKey = (element: React.ReactNode): React.ReactNode => (
      <>
        <BackKey onBack={onBack ?? handle.close} />
        {element}
      </>
    );
    const remove = (callback?: () => void): void => {
      const wasOpen = Layer.isOpen(handle);
      open = open.filter((layer) => layer.handle !== handle);
      overlay.destroy(callback);
      if (wasOpen) onClose?.();
    };
    const handle: LayerHandle = {
      update: (element, callback) => overlay.update(withBackKey(element), callback),
      destroy: remove,
      close: () => remove(),
    };
    const overlay = mountOverlay(withBackKey(draw()), {
      onFault: () => {
        handle.close();
        Toast.show(undrawable);
      },
    });
    open.push({ handle, single });
    catchSecondTap();
    return handle;
  },

  /** Removes that layer, or the newest one when none is given. */
  close(handle?: LayerHandle): void {
    (handle ?? open.at(-1)?.handle)?.close();
  },

  isOpen: (handle: LayerHandle): boolean => open.some((layer) => layer.handle === handle),

  closeAll(): void {
    open.forEach((layer) => layer.handle.close());
  },
};
