import React from 'react';
import { View } from 'react-native';
import { mountOverlay } from '@/core/overlay/OverlayHost';

/** How long a hurried hand takes for a second tap. */
const doubleTap = 400;

/** Catches a second tap that comes when all is done already: it would hit whatever has taken the place of the button. */
export function catchSecondTap(pressed: number): void {
  const left = pressed + doubleTap - Date.now();
  if (left <= 0) return;
  const shield = mountOverlay(<View style={{ flex: 1 }} />);
  setTimeout(() => shield.destroy(), left);
}
