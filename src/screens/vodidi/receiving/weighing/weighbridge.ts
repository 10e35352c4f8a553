import React from 'react';
import type { Weighing } from '@/api/records/receiving/weighing';
import { socket, type StompClient } from '@/core/socket';
import { appStore } from '@/core/store/appStore';
import { unit } from '@/core/unit';
import type { Tab } from '@/documents/kind';
import { readWeight } from './weights';

type Listener = (reading: number) => void;

/** The company's weighbridge. Its readings come in over one connection, as long as anybody listens. */
class Weighbridge {
  /** The last one. */
  reading?: number;
  private listeners = new Set<Listener>();
  private client?: StompClient;

  /** Hands over every new reading, until the returned function is called. */
  listen(listener: Listener = () => {}): () => void {
    this.listeners.add(listener);
    this.client ??= this.connect();
    return () => {
      this.listeners.delete(listener);
      if (!this.listeners.size) this.disconnect();
    };
  }

  private connect(): StompClient {
    const client = socket.clientSocket();
    const subscribe = (): void => client.subscribe(socket.stockDiBangWeight(appStore.getState()), ({ body }) => this.read(body));
    client.connect({}, subscribe, unit.warn);
    return client;
  }

  private disconnect(): void {
    this.client?.disconnect();
    this.client = undefined;
    this.reading = undefined;
  }

  /** The bridge repeats itself while nothing moves. That must not undo what somebody types. */
  private read(body: string): void {
    const reading = readWeight(body);
    if (reading === undefined || reading === this.reading) return;
    this.reading = reading;
    this.listeners.forEach((listener) => listener(reading));
  }
}

export const weighbridge = new Weighbridge();

/** Has the readings come in while there is something to weigh, so that a dialog opens with the last one. */
export function WeighbridgeListener({ tab }: { tab: Tab<Weighing> }): React.ReactNode {
  const isWorking = Boolean(tab.operations);
  React.useEffect(() => (isWorking ? weighbridge.listen() : undefined), [isWorking]);
  return null;
}
