import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import type { Endpoint } from '@/api/endpoint';
import type { ChatListItem, ChatMessageItem } from '@/chat/records';
import { listenForPhones } from '../server/chat/attachChat';
import { addUser, type ChatUser, connectSessions } from '../server/chat/state';
import { messaging } from '../server/handlers/messaging';

type Handler = (body: any, userName: string) => unknown;

const server = listenForPhones({ host: '127.0.0.1', port: 0 });
const tokenOf = (userName: string): string => `token of ${userName}`;
connectSessions((token) => token.replace('token of ', ''));

// The chat layer waits for seconds. Here time passes 25 times as fast.
const { setTimeout: wait } = globalThis;
globalThis.setTimeout = ((work: () => void, milliseconds = 0) => wait(work, milliseconds / 25)) as typeof setTimeout;
export const pause = (milliseconds: number): Promise<void> => new Promise((done) => wait(done, milliseconds));

/** Waits until the condition is true, or for some seconds. The next step of the test shows whether it is. */
export async function until(isSo: () => unknown): Promise<void> {
  for (let tries = 0; tries < 400 && !(await isSo()); tries++) await pause(10);
}

export const person = (userName: string): ChatUser =>
  addUser({ userName, nikeName: userName, headPortrait: '', phone: userName, companyName: '' });

/** Answers the HTTP requests of one user's application. */
function answerCalls(userName: string) {
  const handlers = new Map<string, Handler>();
  for (const [name, group] of Object.entries(messaging) as [string, Record<string, Handler>][]) {
    const endpoints = require(`@/api/${name}`)[name] as Record<string, Endpoint>;
    for (const key in group) handlers.set(endpoints[key]!.path, group[key]!);
  }
  const copy = (value: unknown): unknown => (value === undefined ? undefined : JSON.parse(JSON.stringify(value)));
  return async (path: string, body: unknown): Promise<unknown> => {
    const answer = copy(handlers.get(path)!(copy(body), userName));
    // The answer is made before this pause, so it lacks what happens meanwhile.
    await pause(5);
    return answer;
  };
}

/** Loads a separate application and signs in. It shares only the server with the others. */
async function load(me: ChatUser) {
  const { appStore } = require('@/core/store/appStore') as typeof import('@/core/store/appStore');
  const { config } = require('@/core/config/config') as typeof import('@/core/config/config');
  const { connectApi } = require('@/api/endpoint') as typeof import('@/api/endpoint');
  const { events } = require('@/core/events') as typeof import('@/core/events');
  const { initYavelData } = require('@/chat/initYavelData') as typeof import('@/chat/initYavelData');
  const { network } = require('./unreliableTcp') as typeof import('./unreliableTcp');
  const { App } = require('@/core/App') as typeof import('@/core/App');
  const { alert } = require('@/components/overlay/alert') as { alert: jest.Mock };
  const chat = require('@/chat/chatServices') as typeof import('@/chat/chatServices');
  const ask = answerCalls(me.userName);
  connectApi({ get: ask, post: ask });
  config.yavelUrls.socket = { host: '127.0.0.1', port: (server.address() as AddressInfo).port };
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { token: tokenOf(me.userName) } });
  chat.chatMessage.secretKey = await initYavelData();
  const news: object[] = [];
  const changes: object[] = [];
  events.subscribe('freshNewMessage', (payload) => void news.push(payload as object));
  events.subscribe('friendsChanged', (payload) => void changes.push(payload));

  const uid = me.chatUserId;
  return {
    ...chat,
    me,
    network,
    alert,
    /** The payloads of all "freshNewMessage" events. */
    news,
    /** The payloads of all "friendsChanged" events. */
    changes,
    say: (content: string, id: string, type = 1) => chat.send({ type: 'text', content }, { id, type }),
    /** The messages of a conversation, the oldest first. */
    messages: async (friend: string, msgType = 1): Promise<ChatMessageItem[]> =>
      (await chat.chatDb.getMsgDetailList({ uid, friend, msgType, index: 1, size: 10_000 })).data.toReversed(),
    conversations: async (): Promise<ChatListItem[]> => (await chat.chatDb.getMsgList({ uid, index: 1, size: 100 })).data,
    /** Connects again, as a user does who sees that the chat is offline. */
    reconnect: (): void => void (App.client ?? chat.socket.conn().catch(() => undefined)),
    disconnect: (): void => chat.socket.close(App.client),
    isFull: (): boolean => appStore.getState().yavel.isFull,
    logout(): void {
      appStore.dispatch({ type: 'SET_LOGOUT' });
      chat.socket.close(App.client);
    },
  };
}

export type Phone = Awaited<ReturnType<typeof load>>;
const phones: Phone[] = [];

export async function startPhone(me: ChatUser): Promise<Phone> {
  if (!server.listening) await once(server, 'listening');
  let phone!: Promise<Phone>;
  jest.isolateModules(() => {
    phone = load(me);
  });
  phones.push(await phone);
  return phone;
}

export function stopAll(): void {
  phones.forEach((phone) => phone.logout());
  server.close();
}
