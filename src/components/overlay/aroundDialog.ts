import React from 'react';

interface AroundDialog {
  /** What stands in the dialog says here whether going back would lose something. */
  unsaved: Set<() => boolean>;
  /** Texts that were refused and still stand in their fields. Each is entered once more, which tells its fault. True when it is taken now. */
  refused: Set<() => boolean>;
  /** The way of the arrow in its header, and of the phone's back key. */
  goBack: () => void;
}

/** What the dialog around it offers to whatever stands in one. */
export const AroundDialog = React.createContext<AroundDialog | undefined>(undefined);

/** Submits a dialog. As long as a refused text stands there, its fault is told instead: the value before it would be sent. */
export function unlessRefused(dialog: AroundDialog | undefined, submit: () => void): void {
  const refused = [...(dialog?.refused ?? [])];
  if (!refused.every((enter) => enter())) return;
  // What is taken now, the screen has to be drawn with first.
  if (refused.length) setTimeout(submit);
  else submit();
}
