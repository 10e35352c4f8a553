import React from 'react';
import { onceSeen } from '@/core/onceSeen';

/** How much of a list is drawn, in heights of the screen: at first only the visible rows, then also those near them. */
export function useWindowSize(hasRows: boolean): number {
  const [isSeen, setSeen] = React.useState(false);
  React.useEffect(() => (hasRows ? onceSeen(() => setSeen(true)) : undefined), [hasRows]);
  return isSeen ? 7 : 1;
}
