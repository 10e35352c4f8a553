import { useNavigation } from '@react-navigation/native';
import React from 'react';
import { guardWork, mayLeave } from '../overlay/openWork';
import { beforeLeaving } from './beforeLeaving';
import type { PageProps } from './pageProps';

/**
 * The page around it asks before it is left, as long as `holds` says that something would be lost. It is asked when the page is drawn,
 * and once more when it is left, as that may have been sent by then: `settle` waits for what is on its way. Draws nothing.
 */
export function UnsavedPage({ holds, settle }: { holds: () => boolean; settle?: () => Promise<unknown> }): React.ReactNode {
  const navigation = useNavigation<PageProps['navigation']>();
  const latest = React.useRef({ holds, settle });
  React.useEffect(() => void (latest.current = { holds, settle }));
  const hasBegun = holds();
  React.useEffect(() => {
    if (!hasBegun) return undefined;
    const holdsNow = (): boolean => latest.current.holds();
    const finish = async (): Promise<boolean> => {
      await latest.current.settle?.();
      return mayLeave(holdsNow());
    };
    const stops = [guardWork(holdsNow), beforeLeaving({ navigation }, finish)];
    return () => stops.forEach((stop) => stop());
  }, [hasBegun, navigation]);
  return null;
}
