import { AppState } from 'react-native';
import { Listeners } from './Listeners';

/** Colleagues work on the same documents: what was read more than half a minute ago may be out of date. */
export const isFresh = (readAt: number): boolean => Date.now() - readAt < 30_000;

/** Whether something was read so long ago that it may no longer hold: the user may be elsewhere, the price another one, the day over. */
export const isOutdated = (readAt: number): boolean => Date.now() - readAt > 5 * 60_000;

/** Records that have moved on, as they were before: what is drawn of them is out of date until it has been read again. */
export const movedOn = new WeakSet<object>();

const listeners = new Listeners();

/** Calls `listener` when the user comes back to the application after such a time. Returns a function that ends this. */
export const onReturn = listeners.add;

let leftAt = Infinity;
AppState.addEventListener('change', (state) => {
  if (state === 'background') leftAt = Date.now();
  if (state !== 'active') return;
  const wasLong = isOutdated(leftAt);
  leftAt = Infinity;
  if (wasLong) listeners.tell();
});
