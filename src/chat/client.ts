import { App, type ChatClient } from '@/core/App';

/** A made connection to the chat server. `App.client` holds the current one. */
export interface Client extends ChatClient {
  /** Throws when the connection is closed. */
  write: (bytes: Uint8Array) => void;
  /** Ends a connection that no longer works, as if it had closed by itself. */
  giveUp: () => void;
  /** The chat user for whom it was made. */
  uid: string;
  /** When it was made. */
  since: number;
  /** The server has answered the bind: it takes messages. */
  isBound: boolean;
  /** Sends a heartbeat. There once the server has said what it wants in one. */
  beat?: () => void;
  /** A heartbeat went out on it: what the server answers from then on may be the answer to that. */
  hasBeaten: boolean;
  /** The last waiting message that was written to it. */
  lastSent: number;
  /** How long it waits before it pulls again what could not be had. */
  pullPause: number;
  /** It waits for that. */
  willPull: boolean;
}

/** What has failed is tried again after so long, a connection as well as a pull. */
export const retryInterval = 30_000;

/** A connection on which the server owes an answer for so long is dead, even if the device has not noticed. */
export const patience = 15_000;

/** To be asked after every wait: what belongs to a replaced connection must touch nothing. */
export const isCurrent = (client: Client): boolean => client === App.client;
export const currentClient = (): Client | null => App.client as Client | null;
