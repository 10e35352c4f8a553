import React from 'react';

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
