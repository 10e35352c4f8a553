import React from 'react';
import { AroundDialog } from '../overlay/aroundDialog';

/** The dialog around it asks before it is left, as long as `holds` says that something would be lost. Draws nothing. */
export function Unsaved({ holds }: { holds: () => boolean }): React.ReactNode {
  const unsaved = React.useContext(AroundDialog)?.unsaved;
  React.useEffect(() => {
    unsaved?.add(holds);
    return () => void unsaved?.delete(holds);
  }, [unsaved, holds]);
  return null;
}
