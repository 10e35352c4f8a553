import { addNetworkStateListener } from 'expo-network';
import { Listeners } from './Listeners';

const listeners = new Listeners();

let known: string | undefined;
// This listener is never removed, since iOS watches the network only once.
addNetworkStateListener(({ type, isConnected }) => {
  // Android also reports every change of the signal's strength.
  if (type === known) return;
  known = type;
  if (isConnected) listeners.tell();
});

/** Calls `listener` when the device is connected again, or in another way. Returns a function that ends this. */
export const onConnected = (listener: () => void): (() => void) => listeners.add(listener);
