import { AppState } from 'react-native';
import { onConnected } from '@/core/connection';
import { currentClient } from './client';

// Android does not say that a connection is lost. Where that is likely the server has to answer at once, not within 5 minutes.
const checkLine = (): void => currentClient()?.beat?.();

AppState.addEventListener('change', (state) => {
  if (state === 'active') checkLine();
});

onConnected(checkLine);
