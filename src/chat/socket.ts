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
/** A server that ends so many connections in a row before it has answered on them, or so soon, is not asked again at once. */
const mostFailures = 3;
const soon = 10_000;

/** The connection that is being made. Whoever asks meanwhile gets the same one. */
let attempt: Promise<Client> | undefined;
/** Reconnects since the last connection that held. */
let connectionCount = 0;
/** Such connections since the last one that was of use. */
let failureCount = 0;
let retry: ReturnType<typeof setTimeout> | undefined;
/** Runs while the server owes an answer that is no message's. */
let silence: ReturnType<typeof setTimeout> | undefined;
/** Not every server answers heartbeats. The device remembers it of one that does: the line may be dead before the first is due. */
let answersHeartBeats = false;
const heartBeatKey = 'chat.answersHeartBeats';
store.get(heartBeatKey).then(
  (known) => void (answersHeartBeats ||= Boolean(known)),
  (error: unknown) => warn('heartBeat error', error),
);

const getToken = (): string => appStore.getState().account.token ?? '';
/** Nobody is after a logout, nor in a company in which the user has no messaging account, nor before the server has handed out the key. */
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

/** Without this, whoever walks through a dead corner of the hall would be without messages until the next start. */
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

/** Tells the server whose connection this is. */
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

/** What follows a new connection, once it has held for a moment. */
const connectMessage = debounce((client: Client) => {
  if (!isCurrent(client)) return;
  void pullOfflineMessage();
  userBind(client);
  connectionCount = 0;
}, 500);

/** The server knows the user. What came between the first pull and now waits there still, and it takes messages from here on. */
function startExchange(client: Client): void {
  clearTimeout(silence);
  if (client.hasBeaten && !answersHeartBeats) {
    answersHeartBeats = true;
    store.set(heartBeatKey, 'yes').catch((error: unknown) => warn('heartBeat error', error));
  }
  if (client.isBound) return;
  client.isBound = true;
  void pullOfflineMessage();
  void sendWaiting().then(recallSent);
}

/** What a frame says; nothing when it cannot be read, which leaves the others whole. */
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
          // Where the next frame begins is unknown from here on.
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

/** The connection to the chat server, made when there is none for the signed-in user. */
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

/** Keeps the one connection of the messaging side. It reports its state through the event "freshNewMessage". */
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
