import React from 'react';
import { StyleSheet, View } from 'react-native';
import { ErrorBoundary } from '../ErrorBoundary';

interface Entry {
  key: number;
  element: React.ReactNode;
  /** It could not be drawn, and is gone. */
  onFault?: () => void;
}

/** A drawing above the whole application. */
export interface OverlayHandle {
  /** Replaces the element in place: one of the same kind keeps its state. */
  update: (element: React.ReactNode, callback?: () => void) => void;
  /** Removes the drawing, then calls back. */
  destroy: (callback?: () => void) => void;
}

let nextKey = 1;
let entries: Entry[] = [];
let host: OverlayHost | undefined;
/** When which drawing was last touched. The screens below them have no key. */
let touched = { key: 0, at: 0 };

export const noteTouch = (key = 0): void => void (touched = { key, at: Date.now() });

function replaceEntries(next: Entry[], callback?: () => void): void {
  entries = next;
  if (host) host.forceUpdate(callback);
  else callback?.();
}

/** Mounts a drawing above all others; `callback` runs once it is there. */
export function mountOverlay(element: React.ReactNode, callback?: () => void, onFault?: () => void): OverlayHandle {
  const key = nextKey++;
  replaceEntries([...entries, { key, element, onFault }], callback);
  return {
    update: (changed, done) =>
      replaceEntries(
        entries.map((entry) => (entry.key === key ? { ...entry, element: changed } : entry)),
        done,
      ),
    destroy: (done) => {
      replaceEntries(
        entries.filter((entry) => entry.key !== key),
        done,
      );
      if (touched.key === key) catchSecondTap(touched.at);
    },
  };
}

/** How long a hurried hand takes for a second tap. */
const doubleTap = 400;

/**
 * Catches a second tap that comes when all is done already: it would hit whatever has taken the place of the button. A dialog's
 * "确定" lies where the button was that has opened it.
 */
export function catchSecondTap(pressed = touched.at): void {
  const left = pressed + doubleTap - Date.now();
  if (left <= 0) return;
  // Phones leave out a view that draws nothing, unless told to keep it.
  const shield = mountOverlay(<View collapsable={false} style={{ flex: 1 }} />);
  setTimeout(() => shield.destroy(), left);
}

/** Stands once, as the last child of the root, inside the store's provider. */
export class OverlayHost extends React.Component {
  override componentDidMount(): void {
    host = this;
    if (entries.length) this.forceUpdate();
  }

  override componentWillUnmount(): void {
    host = undefined;
  }

  override render(): React.ReactNode {
    return entries.map(({ key, element, onFault }) => (
      <ErrorBoundary key={key} place="浮层" onFault={onFault}>
        <View style={StyleSheet.absoluteFill} pointerEvents="box-none" onTouchStart={() => noteTouch(key)}>
          {element}
        </View>
      </ErrorBoundary>
    ));
  }
}
