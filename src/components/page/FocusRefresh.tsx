import { useFocusEffect } from '@react-navigation/native';
import React from 'react';
import { onceSeen } from '@/core/onceSeen';
import { onReturn } from '@/core/outdated';

/**
 * Calls `onUpdate` each time that its screen gets the focus and is visible, also the first time, and when the user comes back to it from
 * outside the application after a while. Draws nothing.
 */
export function FocusRefresh({ onUpdate }: { onUpdate: () => void }): React.ReactNode {
  const latest = React.useRef(onUpdate);
  React.useEffect(() => void (latest.current = onUpdate));
  useFocusEffect(
    React.useCallback(() => {
      const update = (): void => latest.current();
      const stops = [onceSeen(update), onReturn(update)];
      return () => stops.forEach((stop) => stop());
    }, []),
  );
  return null;
}
