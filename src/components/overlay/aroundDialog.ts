import React from 'react';

interface AroundDialog {
  /** What stands in the dialog says here whether going back would lose something. */
  unsaved: Set<() => boolean>;
  /** The way of the arrow in its header, and of the phone's back key. */
  goBack: () => void;
}

/** What the dialog around it offers to whatever stands in one. */
export const AroundDialog = React.createContext<AroundDialog | undefined>(undefined);
