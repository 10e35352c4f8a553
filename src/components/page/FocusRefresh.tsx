import { useFocusEffect } from '@react-navigation/native';
import React from 'react';

/** Calls back each time its screen comes into focus, the first time included. Draws nothing. */
export function FocusRefresh({ onUpdate }: { onUpdate: () => void }): React.ReactNode {
  const latest = React.useRef(onUpdate);
  React.useEffect(() => void (latest.current = onUpdate));
  useFocusEffect(React.useCallback(() => latest.current(), []));
  return null;
}
