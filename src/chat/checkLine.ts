import { addNetworkStateListener } from 'expo-network';
import { AppState } from 'react-native';
import { currentClient } from './client';

// Android does not say that a connection is lost. Where that is likely the server has to answer at once, not within 5 minutes.
const checkLine = (): void => currentClient()?.beat?.();

AppState.addEventListener('change', (state) => {
  if (state === 'active') checkLine();
});

let known: string | undefined;
// Never ended: iOS watches the network only once.
addNetworkStateListener(({ type, isConnected }) => {
  // Android also reports every change of the signal's strength.
  if (type === known) return;
  known = type;
  if (isConnected) checkLine();
});
