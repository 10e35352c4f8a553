import React from 'react';

interface AroundDialog {
  /** The parts of the dialog say here whether going back would lose something. */
  unsaved: Set<() => boolean>;
  /** Refused texts that still stand in their fields. Each function tries its text again: it tells the fault, or returns true. */
  refused: Set<() => boolean>;
  /** What the arrow in the header does, and the phone's back key. */
  goBack: () => void;
}

/** What a dialog offers to the components in it. */
export const AroundDialog = React.createContext<AroundDialog | undefined>(undefined);

/** Submits a dialog. If a refused text still stands in it, tells the fault instead: the old value would be sent. */
export function unlessRefused(dialog: AroundDialog | undefined, submit: () => void): void {
  const refused = [...(dialog?.refused ?? [])];
  if (!refused.every((enter) => enter())) return;
  // The screen has to be drawn with the accepted texts first.
  if (refused.length) setTimeout(submit);
  else submit();
}
