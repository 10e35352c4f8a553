import { useFocusEffect } from '@react-navigation/native';
import React from 'react';
import { AppState } from 'react-native';
import { onRecovered } from '@/core/connection';
import { onceSeen } from '@/core/onceSeen';
import { isOutdated } from '@/core/outdated';

/**
 * Calls `onUpdate` each time that its screen gets the focus and is visible, also the first time. It does so as well when the user comes
 * back to the application and the last time is a while ago, however often they have looked meanwhile, or when the device is connected again
 * after a request got no answer. Then `wasAway` is true. Draws nothing.
 */
export function FocusRefresh({ onUpdate }: { onUpdate: (wasAway: boolean) => void }): React.ReactNode {
  const latest = React.useRef(onUpdate);
  React.useEffect(() => void (latest.current = onUpdate));
  useFocusEffect(
    React.useCallback(() => {
      let updatedAt = Date.now();
      const update = (wasAway: boolean): void => {
        updatedAt = Date.now();
        latest.current(wasAway);
      };
      const looks = AppState.addEventListener('change', (state) => {
        if (state === 'active' && isOutdated(updatedAt)) update(true);
      });
      const stops = [onceSeen(() => update(false)), () => looks.remove(), onRecovered(() => update(true))];
      return () => stops.forEach((stop) => stop());
    }, []),
  );
  return null;
}
