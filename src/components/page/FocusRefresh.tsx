import { useFocusEffect } from '@react-navigation/native';
import React from 'react';
import { onceSeen } from '@/core/onceSeen';

/** Calls back each time its screen has come into focus and can be seen, the first time included. Draws nothing. */
export function FocusRefresh({ onUpdate }: { onUpdate: () => void }): React.ReactNode {
  const latest = React.useRef(onUpdate);
  React.useEffect(() => void (latest.current = onUpdate));
  useFocusEffect(React.useCallback(() => onceSeen(() => latest.current()), []));
  return null;
}
