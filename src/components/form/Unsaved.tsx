import React from 'react';
import { unit } from '@/core/unit';

/** What stands in a dialog tells it here whether the user would lose something by leaving. */
export const UnsavedWork = React.createContext<Set<() => boolean> | undefined>(undefined);

/** The dialog around it asks before it is left, as long as `holds` says that something would be lost. Draws nothing. */
export function Unsaved({ holds }: { holds: () => boolean }): React.ReactNode {
  const work = React.useContext(UnsavedWork);
  React.useEffect(() => {
    work?.add(holds);
    return () => void work?.delete(holds);
  }, [work, holds]);
  return null;
}

/** The same for lines that are entered one after the other: what stood there at first is not lost. */
export function UnsavedLines({ lines }: { lines: unknown }): React.ReactNode {
  const [given] = React.useState(lines);
  return <Unsaved holds={() => !unit.isEqual(lines, given)} />;
}
