import React from 'react';
import { type CellRendererProps, View } from 'react-native';

/** The first and the last place to which another row has just come. */
const Moving = React.createContext<readonly [number, number] | undefined>(undefined);

/** How long a finger is on its way, in milliseconds: whoever presses sooner hasn't seen yet that another row has come there. */
const aimingTime = 400;

interface Props extends React.PropsWithChildren {
  /** The keys of the rows, from the top down. */
  keys: readonly string[];
}

/**
 * After a row has come to the place of another one, it can't be pressed for a moment: the finger was meant for what stood there before.
 * Whoever works down a list presses while the last document leaves it, and whoever searches while the answer comes. Rows above and below
 * those that have moved can be pressed: while two conversations take turns at the top, the others stand still.
 */
export function SettledRows({ keys, children }: Props): React.ReactNode {
  const [{ shown, moving }, show] = React.useState<{ shown: readonly string[]; moving?: readonly [number, number] }>({ shown: keys });
  if (keys !== shown) {
    const hasMoved = (key: string, place: number): boolean => place < shown.length && key !== shown[place];
    const first = keys.findIndex(hasMoved);
    const last = keys.findLastIndex(hasMoved);
    show({ shown: keys, moving: first < 0 ? moving : [Math.min(first, moving?.[0] ?? first), Math.max(last, moving?.[1] ?? last)] });
  }
  React.useEffect(() => {
    if (!moving) return undefined;
    const settling = setTimeout(() => show((now) => ({ ...now, moving: undefined })), aimingTime);
    return () => clearTimeout(settling);
  }, [moving]);
  return <Moving value={moving}>{children}</Moving>;
}

/** What a list draws around each of its rows. */
export function SettledCell({ cellKey: _cellKey, index, item: _item, ...cell }: CellRendererProps<any>): React.ReactNode {
  const [first, last] = React.use(Moving) ?? [Infinity, -1];
  return <View {...cell} pointerEvents={first <= index && index <= last ? 'none' : 'auto'} />;
}
