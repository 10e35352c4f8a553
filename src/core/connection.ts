import { addNetworkStateListener } from 'expo-network';
import { Listeners } from './Listeners';

const listeners = new Listeners();
const recovered = new Listeners();

let isMissed = false;
/** Has to be called when a request got no answer. */
export const missAnswer = (): void => void (isMissed = true);

let known: string | undefined;
// This listener is never removed, since iOS watches the network only once.
addNetworkStateListener(({ type, isConnected }) => {
  // Android also reports every change of the signal's strength.
  if (type === known) return;
  known = type;
  if (!isConnected) return;
  listeners.tell();
  if (isMissed) recovered.tell();
  isMissed = false;
});

export const isOffline = (): boolean => known === 'NONE';

/** Calls `listener` when the device is connected again, or in another way. Returns a function that ends this. */
export const onConnected = (listener: () => void): (() => void) => listeners.add(listener);

/** The same, but only if a request got no answer before: what is shown may be old. */
export const onRecovered = recovered.add;
