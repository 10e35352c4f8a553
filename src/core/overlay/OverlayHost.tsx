import React from 'react';
import { type GestureResponderEvent, StyleSheet, View, type ViewStyle } from 'react-native';
import { ErrorBoundary } from '../ErrorBoundary';

interface OverlayOptions {
  /** Called if the element could not be drawn, and was removed. */
  onFault?: () => void;
  /** The element stays above all that are mounted later. */
  isMessage?: boolean;
}

interface Entry extends OverlayOptions {
  key: number;
  element: React.ReactNode;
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
/** The last touch: on which drawing, when, and where on the screen. For the screens below the drawings, the key is 0. */
let touched: { key: number; at: number; place?: { pageX: number; pageY: number } } = { key: 0, at: 0 };

export function noteTouch(event?: GestureResponderEvent, key = 0): void {
  touched = { key, at: Date.now(), place: event?.nativeEvent.changedTouches[0] };
}

function replaceEntries(next: Entry[], callback?: () => void): void {
  entries = next;
  if (host) host.forceUpdate(callback);
  else callback?.();
}

/** Mounts a drawing above all others but a message. */
export function mountOverlay(element: React.ReactNode, options: OverlayOptions = {}): OverlayHandle {
  const key = nextKey++;
  const all = [...entries, { ...options, key, element }];
  replaceEntries([...all.filter(({ isMessage }) => !isMessage), ...all.filter(({ isMessage }) => isMessage)]);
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

/** Whether a dialog, a message or anything else lies above the screens. */
export const isCovered = (): boolean => entries.length > 0;

/** The longest time between two quick taps, and the greatest distance between them. */
const doubleTap = 400;
const reach = 60;

/** The area where a second tap may land: the whole screen, if the place of the first one is unknown. */
function reachOfTouch(): ViewStyle {
  if (!touched.place) return StyleSheet.absoluteFill;
  const { pageX, pageY } = touched.place;
  return { position: 'absolute', left: pageX - reach, top: pageY - reach, width: 2 * reach, height: 2 * reach };
}

/**
 * Catches a quick second tap on a button that is gone already. It would hit what is there now: the "确定" of a dialog may lie where the
 * button was that opened the dialog. A tap on another place is not caught.
 */
export function catchSecondTap(pressed = touched.at): void {
  // What opens next lies above this shield, and needs one of its own.
  touched.at = pressed;
  const left = pressed + doubleTap - Date.now();
  if (left <= 0) return;
  // Without `collapsable={false}`, phones leave out a view that draws nothing. A tap that was caught isn't noted: it would put up the next
  // shield, and whoever presses on would never get through.
  const shield = mountOverlay(<View collapsable={false} style={reachOfTouch()} onTouchStart={(event) => event.stopPropagation()} />);
  setTimeout(() => shield.destroy(), left);
}

/** For a button that removes something: the next one comes to its place, and a quick second tap would remove that, too. */
export const removing = (remove: () => void) => (): void => {
  remove();
  catchSecondTap();
};

/** Draws all overlays. It stands once, as the last child of the root, inside the store's provider. */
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
        <View style={styles.layer} pointerEvents="box-none" onTouchStart={(event) => noteTouch(event, key)}>
          {element}
        </View>
      </ErrorBoundary>
    ));
  }
}

const styles = StyleSheet.create({
  /** Content that reaches beyond the screen would let a browser scroll the whole page, and taps would miss their targets. */
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
});
