import React from 'react';
import { lazyComponent } from '../lazyComponent';
import { Layer } from '@/core/overlay/Layer';

const KitDemoPage = lazyComponent(async () => (await import('./KitDemoPage')).KitDemoPage);

/** Opens the whole kit above the application. For development. */
export function showKitDemo(): void {
  const layer = Layer.show(() => <KitDemoPage onClose={() => layer.close()} />);
}
