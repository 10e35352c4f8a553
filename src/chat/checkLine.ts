import { AppState } from 'react-native';
import { onConnected } from '@/core/connection';
import { currentClient } from './client';

// Android doesn't report a lost connection. When one is likely, a heartbeat tests it at once, not only after 5 minutes.
const checkLine = (): void => currentClient()?.beat?.();

AppState.addEventListener('change', (state) => {
  if (state === 'active') checkLine();
});

onConnected(checkLine);
