import { useNavigation } from '@react-navigation/native';
import React from 'react';
import { guardWork, mayLeave } from '../overlay/openWork';
import { beforeLeaving } from './beforeLeaving';
import type { PageProps } from './pageProps';

/**
 * Makes the page around it ask before it is left, while `holds` says that something would be lost. `settle` waits for what is being
 * sent; then `holds` is called again. Draws nothing.
 */
export function UnsavedPage({ holds, settle }: { holds: () => boolean; settle?: () => Promise<unknown> }): React.ReactNode {
  const navigation = useNavigation<PageProps['navigation']>();
  const latest = React.useRef({ holds, settle });
  React.useEffect(() => void (latest.current = { holds, settle }));
  const hasBegun = holds();
  React.useEffect(() => {
    if (!hasBegun) return undefined;
    const holdsNow = (): boolean => latest.current.holds();
    const finish = async (isAgreed = false): Promise<boolean> => {
      await latest.current.settle?.();
      return isAgreed || mayLeave(holdsNow());
    };
    const stops = [guardWork(holdsNow), beforeLeaving({ navigation }, finish)];
    return () => stops.forEach((stop) => stop());
  }, [hasBegun, navigation]);
  return null;
}
