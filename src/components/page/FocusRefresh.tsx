import { useFocusEffect } from '@react-navigation/native';
import React from 'react';
import { onRecovered } from '@/core/connection';
import { onceSeen } from '@/core/onceSeen';
import { onReturn } from '@/core/outdated';

/**
 * Calls `onUpdate` each time that its screen gets the focus and is visible, also the first time, and when the user comes back to it from
 * outside the application after a while, or the device is connected again after a request got no answer. Then `wasAway` is true. Draws
 * nothing.
 */
export function FocusRefresh({ onUpdate }: { onUpdate: (wasAway: boolean) => void }): React.ReactNode {
  const latest = React.useRef(onUpdate);
  React.useEffect(() => void (latest.current = onUpdate));
  useFocusEffect(
    React.useCallback(() => {
      const readAgain = (): void => latest.current(true);
      const stops = [onceSeen(() => latest.current(false)), onReturn(readAgain), onRecovered(readAgain)];
      return () => stops.forEach((stop) => stop());
    }, []),
  );
  return null;
}
