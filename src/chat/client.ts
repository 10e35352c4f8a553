import { App, type ChatClient } from '@/core/App';

/** An open connection to the chat server. `App.client` holds the current one. */
export interface Client extends ChatClient {
  /** Throws if the connection is closed. */
  write: (bytes: Uint8Array) => void;
  /** Ends a connection that no longer works, as if it had closed by itself. */
  giveUp: () => void;
  /** The chat user for whom the connection was made. */
  uid: string;
  /** When the connection was made. */
  since: number;
  /** The server has answered the bind, so it takes messages. */
  isBound: boolean;
  /** Sends a heartbeat. Undefined until the server has said what a heartbeat must contain. */
  beat?: () => void;
  /** A heartbeat was sent: the server's next answer may be the answer to it. */
  hasBeaten: boolean;
  /** The row id of the last outgoing message that was sent through this connection. */
  lastSent: number;
  /** Milliseconds until messages are pulled again after a failure. */
  pullPause: number;
  /** Another pull is already planned. */
  willPull: boolean;
}

/** Milliseconds until a failed connection or pull is tried again. */
export const retryInterval = 30_000;

/** A connection is dead if the server doesn't answer for so many milliseconds, even if the device has not noticed. */
export const patience = 15_000;

/** Check this after each `await`: an old connection must not change anything after a new one has replaced it. */
export const isCurrent = (client: Client): boolean => client === App.client;
export const currentClient = (): Client | null => App.client as Client | null;
