import { useIsFocused } from '@react-navigation/native';
import React from 'react';
import { AppState } from 'react-native';
import { onConnected, onRecovered } from '@/core/connection';
import { Listeners } from '@/core/Listeners';
import { isOutdated } from '@/core/outdated';
import { appStore } from '@/core/store/appStore';
import { isSame } from '@/core/trees';

let version = 0;
let toldAt = Date.now();
let figures = 0;
const listeners = new Listeners();

/**
 * Counts the changes to documents of all subjects. An order makes consignments, a receipt makes stock: a list of which
 * subject touches which would be forgotten somewhere, and one request too many costs less.
 */
export const documentsVersion = (): number => version;

/** Counts the changes that may concern the figures above lists, too. */
export const figuresVersion = (): number => figures;

/** Tells all lists and details that they are out of date: they read again once they are seen. */
export function documentsChanged(keepsFigures = false): void {
  version += 1;
  toldAt = Date.now();
  if (!keepsFigures) figures += 1;
  listeners.tell();
}

/** Colleagues go on working. Whoever looks at a list now and then sees what they have changed since it was last said. */
function lookAgain(): void {
  if (isOutdated(toldAt)) documentsChanged();
}
AppState.addEventListener('change', (state) => {
  if (state === 'active') lookAgain();
});

// What can be done with documents depends on the user's rights. Some may have been granted or taken since the rows were drawn.
let { authorities } = appStore.getState().account;
appStore.subscribe(() => {
  const known = authorities;
  ({ authorities } = appStore.getState().account);
  if (known.length && authorities !== known) documentsChanged(true);
});

/** For what stands above the screens: draws it anew with each change. */
export const useDocumentsVersion = (): number => React.useSyncExternalStore(listeners.add, documentsVersion);

/**
 * Once a dialog was refused, reads what is left to be done: a colleague may have been faster. Draws nothing. If that fails, the dialog
 * keeps what it shows: the user has the refusal to read, and the server checks the next try, too.
 */
export function ReadLeft<Left>({ read, onRead }: { read: () => Promise<Left>; onRead: (left: Left) => void }): React.ReactNode {
  const version = useDocumentsVersion();
  const readAt = React.useRef(version);
  const isOpen = React.useRef(false);
  React.useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);
  React.useEffect(() => {
    if (readAt.current === version) return;
    readAt.current = version;
    read().then(
      (left) => isOpen.current && onRead(left),
      () => {},
    );
  });
  return null;
}

/**
 * The lines of a dialog with what colleagues have left of them. The ids tell which is which. What was entered stays. A line that isn't
 * there any more is done with: `none` has the quantities that say so.
 */
export const withLeft = <Line extends object>(
  lines: readonly Line[],
  left: readonly Partial<Line>[],
  none: (line: Line) => Partial<Line>,
  ...ids: (keyof Line)[]
): Line[] => lines.map((line) => ({ ...line, ...(left.find((other) => ids.every((id) => isSame(other[id], line[id]))) ?? none(line)) }));

interface Props {
  /** False for a tab that lies behind another. */
  isActive?: boolean;
  /** At which version the screen was read. */
  readAt: () => number;
  /**
   * Whether the last reading has failed. Then it is tried again when the screen comes to the front or the device is connected again. Without
   * this, any request without an answer counts.
   */
  hasFailed?: () => boolean;
  onOutdated: () => void;
}

/** Has a screen read its documents again as soon as it is seen and something has changed since. Draws nothing. */
export function ReadAgain({ isActive = true, readAt, hasFailed, onOutdated }: Props): React.ReactNode {
  const isFocused = useIsFocused();
  useDocumentsVersion();
  const isSeen = isFocused && isActive;
  const wasSeen = React.useRef(isSeen);
  // Before a tab that is chosen again reads itself, or it would do so twice.
  React.useLayoutEffect(() => {
    if (isSeen && !wasSeen.current) lookAgain();
  });
  React.useEffect(() => {
    const isBack = isSeen && !wasSeen.current;
    wasSeen.current = isSeen;
    if (isSeen && (readAt() !== documentsVersion() || (isBack && hasFailed?.()))) onOutdated();
  });
  React.useEffect(() => {
    if (!isSeen) return undefined;
    return hasFailed ? onConnected(() => hasFailed() && onOutdated()) : onRecovered(onOutdated);
  });
  return null;
}
