import { useNavigation } from '@react-navigation/native';
import React from 'react';
import { guardWork, mayLeave } from '../overlay/openWork';
import { beforeLeaving } from './beforeLeaving';
import type { PageProps } from './pageProps';

/**
 * The page around it asks before it is left, as long as `holds` says that something would be lost. It is asked when the page is drawn,
 * and once more when it is left, as that may have been sent by then. Draws nothing.
 */
export function UnsavedPage({ holds }: { holds: () => boolean }): React.ReactNode {
  const navigation = useNavigation<PageProps['navigation']>();
  const latest = React.useRef(holds);
  React.useEffect(() => void (latest.current = holds));
  const hasBegun = holds();
  React.useEffect(() => {
    if (!hasBegun) return undefined;
    const holdsNow = (): boolean => latest.current();
    const stops = [guardWork(holdsNow), beforeLeaving({ navigation }, () => mayLeave(holdsNow()))];
    return () => stops.forEach((stop) => stop());
  }, [hasBegun, navigation]);
  return null;
}
