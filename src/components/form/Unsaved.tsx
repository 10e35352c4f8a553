import React from 'react';
import { AroundDialog, type Loses } from '../overlay/aroundDialog';

/** Makes the dialog around it ask before it closes, while `holds` says that something would be lost. Draws nothing. */
export function Unsaved({ holds }: { holds: Loses }): React.ReactNode {
  const unsaved = React.useContext(AroundDialog)?.unsaved;
  React.useEffect(() => {
    unsaved?.add(holds);
    return () => void unsaved?.delete(holds);
  }, [unsaved, holds]);
  return null;
}
