import { useFocusEffect } from '@react-navigation/native';
import React from 'react';
import { onceSeen } from '@/core/onceSeen';

/** Calls `onUpdate` each time that its screen gets the focus and is visible, also the first time. Draws nothing. */
export function FocusRefresh({ onUpdate }: { onUpdate: () => void }): React.ReactNode {
  const latest = React.useRef(onUpdate);
  React.useEffect(() => void (latest.current = onUpdate));
  useFocusEffect(React.useCallback(() => onceSeen(() => latest.current()), []));
  return null;
}
