import React from 'react';
import { type CellRendererProps, View } from 'react-native';

/** The rows of the list in which a card stands. */
export const ListRows = React.createContext<readonly unknown[] | undefined>(undefined);

/** The first and the last place to which another row has just come. */
const Moving = React.createContext<readonly [number, number] | undefined>(undefined);

/** How long a finger is on its way, in milliseconds: whoever presses sooner hasn't seen yet that another row has come there. */
const aimingTime = 400;

interface Props<Row> extends React.PropsWithChildren {
  rows: readonly Row[];
  isSame: (row: Row, before: Row, place: number) => boolean;
}

/**
 * After a row has come to the place of another one, it can't be pressed for a moment: the finger was meant for what stood there before.
 * Whoever works down a list presses while the last document leaves it, and whoever searches while the answer comes. Rows above and below
 * those that have moved can be pressed: while two conversations take turns at the top, the others stand still.
 */
export function SettledRows<Row>({ rows, isSame, children }: Props<Row>): React.ReactNode {
  const [{ shown, moving }, show] = React.useState<{ shown: readonly Row[]; moving?: readonly [number, number] }>({ shown: rows });
  if (rows !== shown) {
    const hasMoved = (row: Row, place: number): boolean => place < shown.length && !isSame(row, shown[place]!, place);
    const first = rows.findIndex(hasMoved);
    const last = rows.findLastIndex(hasMoved);
    show({ shown: rows, moving: first < 0 ? moving : [Math.min(first, moving?.[0] ?? first), Math.max(last, moving?.[1] ?? last)] });
  }
  React.useEffect(() => {
    if (!moving) return undefined;
    const settling = setTimeout(() => show((now) => ({ ...now, moving: undefined })), aimingTime);
    return () => clearTimeout(settling);
  }, [moving]);
  return (
    <ListRows value={rows}>
      <Moving value={moving}>{children}</Moving>
    </ListRows>
  );
}

/** What a list draws around each of its rows. */
export function SettledCell({ cellKey: _cellKey, index, item: _item, ...cell }: CellRendererProps<any>): React.ReactNode {
  const [first, last] = React.use(Moving) ?? [Infinity, -1];
  return <View {...cell} pointerEvents={first <= index && index <= last ? 'none' : 'auto'} />;
}
