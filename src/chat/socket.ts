import { App, type ChatClient } from '@/core/App';
import { config } from '@/core/config/config';
import { timestamp } from '@/core/unit/dates';
import { debounce } from '@/core/unit/debounce';
import { store } from '@/core/unit/store';
import { warn } from '@/core/unit/warn';
import { appStore } from '@/core/store/appStore';
import { connectTcp } from '@/platform/tcp';
import { chatMessage } from './chatMessage';
import { type Client, currentClient, isCurrent, patience, retryInterval } from './client';
import { type Frame, FrameReader } from './frames';
import { getMessage, setResponse } from './inbox';
import { checkSysId, getOffMessage, pullOfflineMessage, pullOfflineSystemMsg } from './offline';
import { recallSent, receiveAnswer, sendWaiting, stopWatching } from './outbox';
import type { DecodedMessage, Response } from './records';
import { isUserSignOut } from './signOut';
import { getChatUserId } from './store/storage';

const heartBeatInterval = 300_000;
/** After so many short connections in a row, the next attempt waits. Short: ended within `soon`, or before the server answered. */
const mostFailures = 3;
const soon = 10_000;

/** The connection that is being made. All callers share it. */
let attempt: Promise<Client> | undefined;
/** Reconnects since the last stable connection. */
let connectionCount = 0;
/** Short connections since the last one that worked. */
let failureCount = 0;
let retry: ReturnType<typeof setTimeout> | undefined;
/** Runs while the server owes an answer to a bind or a heartbeat. */
let silence: ReturnType<typeof setTimeout> | undefined;
/** Not every server answers heartbeats. If this one does, the device remembers it, to notice dead connections from the next start on. */
let answersHeartBeats = false;
const heartBeatKey = 'chat.answersHeartBeats';
store.get(heartBeatKey).then(
  (known) => void (answersHeartBeats ||= Boolean(known)),
  (error: unknown) => warn('heartBeat error', error),
);

const getToken = (): string => appStore.getState().account.token ?? '';
/** Whether a user is signed in to messaging. False after a logout, without a messaging account, and before the server has sent the key. */
const isAnybodyThere = (): boolean => Boolean(getToken() && getChatUserId() && appStore.getState().yavel.key.key);
const postState = (value: 'connecting' | 'connected' | 'failed'): void => chatMessage.freshNewMessage({ type: 'socket', value });

function close(client: ChatClient | null): void {
  client?.destroy();
  if (!client || client !== App.client) return;
  App.client = null;
  clearTimeout(silence);
  if (App.soketHeartBeat) clearInterval(App.soketHeartBeat);
  App.soketHeartBeat = null;
}

/** Tries again later. Otherwise, a user who loses the network in a corner of the hall would get no messages until the next start. */
function retryLater(): void {
  clearTimeout(retry);
  retry = setTimeout(() => {
    if (isAnybodyThere() && !currentClient()) conn().catch(() => undefined);
  }, retryInterval);
}

function expectAnswer(client: Client): void {
  clearTimeout(silence);
  silence = setTimeout(() => isCurrent(client) && client.giveUp(), patience);
}

/** Tells the server which user this connection belongs to. */
function userBind(client: Client): void {
  try {
    client.write(chatMessage.userBind(getToken(), client.uid));
    expectAnswer(client);
  } catch (error) {
    warn('userBind error', error);
  }
}

function heartBeat(client: Client, data: string): void {
  client.beat ??= () => {
    try {
      client.write(chatMessage.heartBeat(data, data + timestamp(undefined, true)));
      client.hasBeaten = true;
      if (answersHeartBeats) expectAnswer(client);
    } catch (error) {
      warn('heartBeat error', error);
    }
  };
  App.soketHeartBeat ??= setInterval(client.beat, heartBeatInterval);
}

/** Starts the work on a new connection after it has been stable for a moment. */
const connectMessage = debounce((client: Client) => {
  if (!isCurrent(client)) return;
  void pullOfflineMessage();
  userBind(client);
  connectionCount = 0;
}, 500);

/** The server has accepted the user. Messages since the first pull still wait at the server, and waiting messages can now be sent. */
function startExchange(client: Client): void {
  clearTimeout(silence);
  if (client.hasBeaten && !answersHeartBeats) {
    answersHeartBeats = true;
    void store.set(heartBeatKey, 'yes');
  }
  if (client.isBound) return;
  client.isBound = true;
  void pullOfflineMessage();
  void sendWaiting().then(recallSent);
}

/** Decodes a frame. Undefined if it can't be read: the other frames are still handled. */
function read(frame: Frame): (DecodedMessage & Response) | undefined {
  try {
    return chatMessage.getData(frame);
  } catch (error) {
    warn('getData error', error);
    return undefined;
  }
}

function receive(client: Client, frame: Frame): void {
  const message = read(frame);
  if (!message) return;
  if (message.commMessage || message.systemMessage) {
    void getMessage(message, client, frame.session);
  } else if (message.clientNo) {
    void isUserSignOut(message, message.clientNo);
  } else if (typeof message.data === 'string') {
    heartBeat(client, message.data);
    startExchange(client);
  } else {
    void receiveAnswer(client, message, frame.session);
  }
}

function connect(): Promise<Client> {
  return new Promise((resolve, reject) => {
    const frames = new FrameReader();
    let client: Client | undefined;
    let isOver = false;

    const end = (): void => {
      if (isOver) return;
      isOver = true;
      const isReplaced = client && !isCurrent(client);
      tcp.destroy();
      if (isReplaced) return;
      if (client) close(client);
      else attempt = undefined;
      if (client) failureCount = client.isBound && Date.now() - client.since > soon ? 0 : failureCount + 1;
      if (connectionCount >= 1 || failureCount >= mostFailures || !isAnybodyThere()) {
        retryLater();
        return reject(new Error('The chat connection was closed'));
      }
      connectionCount += 1;
      const next = conn();
      next.catch(() => undefined);
      resolve(next);
    };

    const tcp = connectTcp(config.yavelUrls.socket, {
      connect() {
        attempt = undefined;
        if (!isAnybodyThere()) return end();
        const { write, destroy } = tcp;
        client = {
          write,
          destroy,
          giveUp: end,
          uid: getChatUserId(),
          since: Date.now(),
          isBound: false,
          hasBeaten: false,
          lastSent: 0,
          pullPause: retryInterval,
          willPull: false,
        };
        App.client = client;
        stopWatching();
        postState('connected');
        connectMessage(client);
        resolve(client);
      },
      data(bytes) {
        if (!client || !isCurrent(client)) return;
        try {
          for (const frame of frames.read(bytes)) receive(client, frame);
        } catch (error) {
          // After a damaged frame, nobody knows where the next one begins.
          warn('The chat stream is damaged', error);
          end();
        }
      },
      error(error) {
        if (isOver || (client && !isCurrent(client))) return;
        postState('failed');
        reject(error);
        end();
      },
      close: end,
    });
  });
}

/** Returns the connection to the chat server. Makes one if the signed-in user has none. */
function conn(): Promise<Client> {
  if (!isAnybodyThere()) return Promise.reject(new Error('Nobody is there to connect'));
  postState('connecting');
  const client = currentClient();
  if (client && client.uid === getChatUserId()) {
    postState('connected');
    return Promise.resolve(client);
  }
  close(client);
  attempt ??= connect();
  return attempt;
}

/** Keeps the one connection to the chat server, and reports its state through the event "freshNewMessage". */
export const socket = {
  conn,
  close,
  userBind,
  heartBeat,
  connectMessage,
  getMessage,
  pullOfflineMessage,
  pullOfflineSystemMsg,
  getOffMessage,
  setResponse,
  isUserSignOut,
  checkSysId,
};
