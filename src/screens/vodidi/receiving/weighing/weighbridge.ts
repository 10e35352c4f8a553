import React from 'react';
import type { Weighing } from '@/api/records/receiving/weighing';
import { isOutdated } from '@/core/outdated';
import { socket, type StompClient } from '@/core/socket';
import { appStore } from '@/core/store/appStore';
import { unit } from '@/core/unit';
import type { Tab } from '@/documents/kind';
import { readWeight } from './weights';

type Listener = (reading: number) => void;

/** The company's weighbridge. Its readings come in over one connection, as long as anybody listens. */
class Weighbridge {
  private last?: { reading: number; at: number };
  /** Each listener with the last reading that it was told. */
  private listeners = new Map<Listener, number | undefined>();
  private client?: StompClient;

  /** The last reading. Undefined while the connection is lost. A phone may not notice that, so an old reading doesn't count either. */
  get reading(): number | undefined {
    return this.last && !isOutdated(this.last.at) ? this.last.reading : undefined;
  }

  /** Hands over every new reading, until the returned function is called. `isTold` if the listener has taken the last one already. */
  listen(listener: Listener = () => {}, isTold = true): () => void {
    this.listeners.set(listener, isTold ? this.reading : undefined);
    this.client ??= this.connect();
    return () => {
      this.listeners.delete(listener);
      if (!this.listeners.size) this.disconnect();
    };
  }

  private connect(): StompClient {
    const client = socket.clientSocket();
    const subscribe = (): void => client.subscribe(socket.stockDiBangWeight(appStore.getState()), ({ body }) => this.read(body));
    client.connect({}, subscribe, this.lose);
    return client;
  }

  /** Forgets the reading when the connection is lost: until it is back, another vehicle may have come. */
  private lose = (error: unknown): void => {
    this.last = undefined;
    unit.warn(error);
  };

  private disconnect(): void {
    this.client?.disconnect();
    this.client = undefined;
    this.last = undefined;
  }

  /** Tells a new reading only once: the bridge repeats it, and that must not undo what somebody types. */
  private read(body: string): void {
    const reading = readWeight(body);
    if (reading === undefined) return;
    this.last = { reading, at: Date.now() };
    for (const [listener, known] of this.listeners) {
      if (known === reading) continue;
      this.listeners.set(listener, reading);
      listener(reading);
    }
  }
}

export const weighbridge = new Weighbridge();

/** Listens to the weighbridge while there is something to weigh, so that a dialog opens with the last reading. */
export function WeighbridgeListener({ tab }: { tab: Tab<Weighing> }): React.ReactNode {
  const isWorking = Boolean(tab.operations);
  React.useEffect(() => (isWorking ? weighbridge.listen() : undefined), [isWorking]);
  return null;
}
