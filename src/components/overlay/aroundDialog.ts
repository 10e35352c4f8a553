import React from 'react';

/** From how many lost choices on the user is asked before going back: one or two are soon made again. */
export const manyChoices = 3;

/** Whether going back would lose something, or how many choices. */
export type Loses = () => boolean | number;

interface AroundDialog {
  /** What going back would lose in each part of the dialog. The choices of all parts count together. */
  unsaved: Set<Loses>;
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
