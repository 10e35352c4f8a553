import React from 'react';
import { onceSeen } from '@/core/onceSeen';

/** How much of a list is drawn, in heights of the screen: at first what can be seen, and once that stands also what is near. */
export function useWindowSize(hasRows: boolean): number {
  const [isSeen, setSeen] = React.useState(false);
  React.useEffect(() => (hasRows ? onceSeen(() => setSeen(true)) : undefined), [hasRows]);
  return isSeen ? 7 : 1;
}
