import type { NavigationContainerRef } from '@react-navigation/native';
import type { Toast } from '@/core/overlay/Toast';
import type { Config } from './config/config';
import type { regexp } from './regexp';
import type { unit } from './unit';

/** The open chat connection, as the frame needs it. */
export interface ChatClient {
  destroy(): void;
}

/** The local chat store, as the frame needs it. */
export interface ChatStore {
  getMsgCount(query: { uid: string }): Promise<number>;
  getStatistics(query: { uid: string; type: string }): Promise<number>;
}

export interface AppRecord {
  config: Config;
  unit: typeof unit;
  regexp: typeof regexp;
  Toast: typeof Toast;
  /** Null until the navigation has mounted. */
  navigator: NavigationContainerRef<Record<string, object | undefined>> | null;
  client: ChatClient | null;
  chatDb: ChatStore;
  /** Timer of the chat connection's heartbeat; spelt so by the chat layer. */
  soketHeartBeat?: ReturnType<typeof setInterval> | null;
}

/** The one record of the whole process. The services in it are put there at start, before the first screen is drawn. */
export const App = { navigator: null, client: null } as AppRecord;
