import { useIsFocused } from '@react-navigation/native';
import React from 'react';
import { onConnected } from '@/core/connection';
import { Listeners } from '@/core/Listeners';

let version = 0;
let figures = 0;
const listeners = new Listeners();

/**
 * Counts the changes to documents of all subjects. An order makes consignments, a receipt makes stock: a list of which
 * subject touches which would be forgotten somewhere, and one request too many costs less.
 */
export const documentsVersion = (): number => version;

/** The same for the numbers above lists, which some changes leave as they are. */
export const figuresVersion = (): number => figures;

/** Whatever shows documents is out of date, and reads again once it is seen. */
export function documentsChanged(keepsFigures = false): void {
  version += 1;
  if (!keepsFigures) figures += 1;
  listeners.tell();
}

/** For what stands above the screens, and is read again with each change. */
export const useDocumentsVersion = (): number => React.useSyncExternalStore(listeners.add, documentsVersion);

/**
 * Reads for a dialog what colleagues have left, once it was refused: one of them may have been faster. Draws nothing. The refusal is
 * what the user has to read, and the server has the last word, so a failure leaves what stands there.
 */
export function ReadLeft<Left>({ read, onRead }: { read: () => Promise<Left>; onRead: (left: Left) => void }): React.ReactNode {
  const version = useDocumentsVersion();
  const readAt = React.useRef(version);
  React.useEffect(() => {
    if (readAt.current === version) return;
    readAt.current = version;
    read().then(onRead, () => {});
  });
  return null;
}

interface Props {
  /** False for a tab that lies behind another. */
  isActive?: boolean;
  /** The version that what stands there was read at. */
  readAt: () => number;
  /** The last reading has failed. It is tried again whenever the screen comes to the front, and once the device is connected again. */
  hasFailed?: () => boolean;
  onOutdated: () => void;
}

/** Has a screen read its documents again as soon as it is seen and something has changed since. Draws nothing. */
export function ReadAgain({ isActive = true, readAt, hasFailed, onOutdated }: Props): React.ReactNode {
  const isFocused = useIsFocused();
  const current = useDocumentsVersion();
  const isSeen = isFocused && isActive;
  const wasSeen = React.useRef(isSeen);
  React.useEffect(() => {
    const isBack = isSeen && !wasSeen.current;
    wasSeen.current = isSeen;
    if (isSeen && (readAt() !== current || (isBack && hasFailed?.()))) onOutdated();
  });
  React.useEffect(() => (isSeen ? onConnected(() => hasFailed?.() && onOutdated()) : undefined));
  return null;
}
