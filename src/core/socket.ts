import type { Client } from '@stomp/stompjs';
import { config } from './config/config';
import type { RootState } from './store/appStore';

export interface StompMessage {
  /** JSON text. */
  body: string;
}

/**
 * One connection of one screen, over which the platform reports what changes. When the network fails it connects again by
 * itself and runs `onConnect` anew: subscribe there.
 */
export class StompClient {
  private client?: Client;
  private isClosed = false;

  constructor(private endpoint: string) {}

  connect(headers: Record<string, string>, onConnect: () => void, onError: (error: unknown) => void): void {
    const report = (error: unknown): void => {
      if (!this.isClosed) onError(error);
    };
    this.open(headers, onConnect, report).catch(report);
  }

  /** Has an effect only while connected: call it in `onConnect`. */
  subscribe(topic: string, onMessage: (message: StompMessage) => void): void {
    this.client?.subscribe(topic, onMessage);
  }

  disconnect(): void {
    this.isClosed = true;
    void this.client?.deactivate();
  }

  private async open(connectHeaders: Record<string, string>, onConnect: () => void, onError: (error: unknown) => void): Promise<void> {
    // Few screens have live updates, so these libraries are not loaded at the start.
    const [{ Client }, { default: SockJS }] = await Promise.all([import('@stomp/stompjs'), import('sockjs-client')]);
    if (this.isClosed) return;
    this.client = new Client({
      webSocketFactory: () => new SockJS(this.endpoint) as WebSocket,
      connectHeaders,
      onConnect,
      onStompError: (frame) => onError(frame.headers['message']),
      onWebSocketClose: onError,
    });
    this.client.activate();
  }
}

const companyId = (state: RootState): string | undefined => state.account.userInfo.cid;

/** Connections to the platform's live updates, each call a new one, and the names of their topics. */
export const socket = {
  clientSocket: () => new StompClient(config.urls.ws + '/webServer'),
  momClientSocket: () => new StompClient(config.urls.ws + '/queueServer'),

  momSocketDailyTask: (state: RootState) => `/queue/mes/daily/tasks/${state.account.staffInfo.userAccountId ?? 0}`,
  scanCodeAssemblingProduce: (parameter: string) => `/queue/public/scanCodeAssemblingProduce/${parameter}`,
  // The server's topic lacks the "/" after "public".
  stockDiBangWeight: (state: RootState) => `/queue/publicdiBangWeight/push/${companyId(state)}`,
  deliveryTime: ({ state, uuid }: { state: RootState; uuid: string }) =>
    `/queue/public/production/deliveryTime/${companyId(state)}/${uuid}`,
};
