import { addNetworkStateListener, type NetworkState, type NetworkStateType } from 'expo-network';
import { AppState, type AppStateStatus } from 'react-native';
import AsyncStorage from '@react-native-async-storage/async-storage';
import { connectApi } from '@/api/endpoint';
import { chatDb, chatMessage, send, socket, withdraw } from '@/chat/chatServices';
import { chatFrame, responseFrame } from '@/chat/codec';
import { FrameReader, frameTypes, headerLength } from '@/chat/frames';
import { read } from '@/chat/store/storage';
import { App } from '@/core/App';
import { events } from '@/core/events';
import { appStore } from '@/core/store/appStore';
import type { TcpEvents } from '@/platform/tcp';

jest.mock('@/platform/database', () => jest.requireActual('./chatDatabase'));
jest.mock('@/components/overlay/alert', () => ({ alert: jest.fn() }));
jest.mock('@/core/unit/warn', () => ({ warn: jest.fn() }));

/** All connections that were opened, with the data that was written to them. */
const mockConnections: (TcpEvents & { written: Uint8Array[]; isDestroyed: boolean })[] = [];
jest.mock('@/platform/tcp', () => ({
  connectTcp: (_: unknown, listeners: TcpEvents) => {
    const connection = { ...listeners, written: [] as Uint8Array[], isDestroyed: false };
    mockConnections.push(connection);
    return { write: (bytes: Uint8Array) => void connection.written.push(bytes), destroy: () => void (connection.isDestroyed = true) };
  },
}));

const key = { key: '12345678', type: 'DES' } as const;
const newest = () => mockConnections.at(-1)!;
const answerBind = (): void => newest().data(responseFrame({ data: '1' }, '', key));
const written = (type: number): Uint8Array[] => newest().written.filter((frame) => frame[headerLength - 1] === type);
const held = 500;
const useful = 10_001;
let states: string[] = [];
events.subscribe('freshNewMessage', (payload) => {
  const { type, value } = payload as { type?: string; value?: string };
  if (type === 'socket') states.push(value!);
});

beforeEach(async () => {
  jest.useFakeTimers();
  connectApi({ get: async () => ({}), post: async () => ({}) });
  chatMessage.secretKey = key;
  appStore.dispatch({ type: 'GET_YAVEL_SECRETKEY', keys: key });
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { token: 't' } });
  appStore.dispatch({ type: 'GET_YAVEL_USERINFO', userInfo: { chatUserId: '1' } });
  socket.close(App.client);
  void socket.conn();
  newest().connect();
  jest.advanceTimersByTime(held);
  mockConnections.splice(0, mockConnections.length - 1);
  states = [];
});
afterEach(() => jest.useRealTimers());

test('there is one connection, however often it is asked for', async () => {
  await expect(socket.conn()).resolves.toBe(App.client);
  await socket.conn();
  expect(states).toEqual(['connecting', 'connected', 'connecting', 'connected']);
  newest().close();
  const attempts = [socket.conn(), socket.conn()];
  newest().connect();
  expect(new Set(await Promise.all(attempts)).size).toBe(1);
  expect(mockConnections).toHaveLength(2);
});

test('a lost connection is made again once, then after a while, and at once again after one that held', () => {
  newest().close();
  newest().connect();
  jest.advanceTimersByTime(held - 1);
  newest().close();
  expect(mockConnections).toHaveLength(2);
  expect(App.client).toBeNull();

  jest.advanceTimersByTime(30_000);
  expect(mockConnections).toHaveLength(3);
  newest().connect();
  jest.advanceTimersByTime(held);
  answerBind();
  jest.advanceTimersByTime(useful);
  newest().close();
  expect(mockConnections).toHaveLength(4);
});

test.each([
  ['before it answers', () => undefined],
  ['soon after its answer', answerBind],
])('a server that ends every session %s is asked again only after a while', (_name, answer) => {
  answerBind();
  jest.advanceTimersByTime(useful);
  newest().close();
  const counts = [1, 2, 3].map(() => {
    newest().connect();
    jest.advanceTimersByTime(held);
    answer();
    newest().close();
    return mockConnections.length;
  });
  expect(counts).toEqual([3, 4, 4]);
  jest.advanceTimersByTime(30_000);
  expect(mockConnections).toHaveLength(5);
});

test('an attempt that fails is reported', async () => {
  newest().close();
  const attempt = socket.conn();
  newest().error(new Error('unreachable'));
  await expect(attempt).rejects.toThrow('unreachable');
  expect(states.slice(-1)).toEqual(['failed']);
  expect(App.client).toBeNull();
});

test('after a logout nothing connects again', () => {
  const client = App.client!;
  appStore.dispatch({ type: 'SET_LOGOUT' });
  client.destroy();
  App.client = null;
  newest().close();
  jest.advanceTimersByTime(60_000);
  expect(mockConnections).toHaveLength(1);
});

test('what a replaced connection still reports touches nothing', async () => {
  const [replaced] = mockConnections;
  // Another person has signed in.
  appStore.dispatch({ type: 'GET_YAVEL_USERINFO', userInfo: { chatUserId: '2' } });
  void socket.conn();
  newest().connect();
  const { client } = App;
  states = [];
  replaced!.data(responseFrame({ data: '1' }, '', key));
  replaced!.error(new Error('late'));
  replaced!.close();
  expect(replaced!.isDestroyed).toBe(true);
  expect(App).toMatchObject({ client, soketHeartBeat: null });
  expect(mockConnections).toHaveLength(2);
  expect(states).toEqual([]);
});

test('the heart beats from the first answer on, until the connection closes', () => {
  const beating = newest();
  answerBind();
  answerBind();
  jest.advanceTimersByTime(600_000);
  expect(written(frameTypes.heartbeat)).toHaveLength(2);
  beating.close();
  jest.advanceTimersByTime(600_000);
  expect(beating.written.filter((frame) => frame[headerLength - 1] === frameTypes.heartbeat)).toHaveLength(2);
});

test('a message that stays unanswered is sent again on a new connection, and no more once it is answered', async () => {
  const session = (): string | undefined => written(frameTypes.message)[0]?.subarray(8, 38).join('');
  const isWritten = async (): Promise<void> => {
    while (!session()) await chatDb.getOutgoing(0, 1);
  };
  answerBind();
  const { answered } = await send({ type: 'text', content: '在吗' }, { id: '2', type: 1 });
  await isWritten();
  const first = session()!;
  jest.advanceTimersByTime(15_000);
  expect(mockConnections).toHaveLength(2);
  newest().connect();
  jest.advanceTimersByTime(held);
  answerBind();
  await isWritten();
  expect(session()).toBe(first);
  newest().data(responseFrame({ data: { msgId: 's1' }, recvDate: '1797975378123' }, first, key));
  await answered;
  const { data } = await chatDb.getMsgDetailList({ uid: '1', friend: 2, msgType: 1, index: 1, size: 1 });
  expect(data).toMatchObject([{ chat_sid: 's1', chat_date: 1797975378 }]);
  await expect(chatDb.getOutgoing(0, 1)).resolves.toEqual([]);
});

test('a message that is taken back is deleted while the server cannot have it, and recalled once it has answered', async () => {
  const asked: [string, unknown][] = [];
  const post = async (path: string, body: unknown): Promise<unknown> => {
    asked.push([path, body]);
    return path.endsWith('messageRecallCheck') || {};
  };
  connectApi({ get: post, post });
  const recalls = (): unknown[] => asked.filter(([path]) => path.endsWith('/messageRecall')).map(([, body]) => body);
  const say = () => send({ type: 'text', content: '说错了' }, { id: '2', type: 1 });
  const { cid } = await say();
  await expect(withdraw(cid)).resolves.toBe(false);
  await expect(chatDb.getOutgoing(0, 1)).resolves.toEqual([]);
  answerBind();
  const sent = await say();
  while (!written(frameTypes.message).length) await chatDb.getOutgoing(0, 1);
  await expect(withdraw(sent.cid)).resolves.toBe(true);
  const [waiting] = await chatDb.getOutgoing(0, 1);
  expect(recalls()).toEqual([]);
  newest().data(responseFrame({ data: { msgId: 's2' } }, waiting!.session, key));
  await sent.answered;
  while (!recalls().length) await chatDb.getOutgoing(0, 1);
  expect(recalls()).toEqual([expect.objectContaining({ msgId: 's2', reviewUserId: '2', sendUserId: '1' })]);
  await chatDb.delMsgById({ id: sent.cid });
});

const incoming = { commMessage: { msgId: 'in', chatType: 1, msgFromUser: '2', msgToUser: '1' }, text: '在吗' };

test.each([
  ['fetched', '网络连接失败', [0, 30_000, 90_000, 210_000]],
  ['stored', undefined, [0, 30_000]],
])('what could not be %s is pulled again while the connection stands, each time after twice as long', async (_name, refusal, times) => {
  jest.spyOn(chatDb, 'save').mockRejectedValueOnce('database is locked');
  const pulls: number[] = [];
  let fault = refusal;
  const post = async (path: string): Promise<object> => {
    if (!path.endsWith('pullOfflineMessage')) return {};
    pulls.push(Date.now() - start);
    if (fault) throw fault;
    return {};
  };
  connectApi({ get: post, post });
  const start = Date.now();
  const pass = async (seconds: number): Promise<void> => {
    // The store needs some real time, which the fake clock doesn't cover.
    for (let count = 0; count < 20; count++) await chatDb.getOutgoing(0, 1);
    await jest.advanceTimersByTimeAsync(seconds * 1000);
  };
  answerBind();
  if (!refusal) newest().data(chatFrame(1, incoming, '', key));
  await pass(30);
  await pass(60);
  fault = undefined;
  await pass(120);
  await pass(600);
  expect(pulls).toEqual(times);
  jest.restoreAllMocks();
});

test('the first message to somebody stands there at once, however slow the network is', async () => {
  const never = () => new Promise<never>(() => undefined);
  connectApi({ get: never, post: never });
  await send({ type: 'text', content: '车到了' }, { id: '9', type: 1, peer: { name: '李雷', avatar: '' } });
  const { data } = await chatDb.getMsgList({ uid: '1', name: '李雷', index: 1, size: 1 });
  expect(data).toMatchObject([{ chat_sid: '9', chat_last_msg: '车到了' }]);
});

test('what is written before the server has handed out the key is sent once the chat is connected', async () => {
  socket.close(App.client);
  appStore.dispatch({ type: 'GET_YAVEL_SECRETKEY', keys: {} });
  const { length } = mockConnections;
  await send({ type: 'text', content: '叉车坏了' }, { id: '3', type: 1, peer: { name: '李雷', avatar: '' } });
  expect(mockConnections).toHaveLength(length);
  appStore.dispatch({ type: 'GET_YAVEL_SECRETKEY', keys: key });
  void socket.conn();
  newest().connect();
  jest.advanceTimersByTime(held);
  answerBind();
  while (!written(frameTypes.message).length) await chatDb.getOutgoing(0, 1);
  const texts = written(frameTypes.message).map((frame) => chatMessage.getData(new FrameReader().read(frame)[0]!).text);
  expect(texts.at(-1)).toBe('叉车坏了');
});

test('a message that the device cannot store says so', async () => {
  const limit = (pages: number): Promise<unknown> => read((db) => db.exec(`PRAGMA max_page_count = ${pages}`));
  const say = () => send({ type: 'text', content: '长'.repeat(3000) }, { id: '2', type: 1 });
  await limit(1);
  await expect(say()).rejects.toBe('存储空间不足，消息未发送');
  await limit(1e6);
  jest.spyOn(chatDb, 'saveOutgoing').mockRejectedValueOnce(new Error('Error code 10: disk I/O error'));
  await expect(say()).rejects.toBe('消息未发送，请重试');
});

const beat = 300_000;
const patience = 15_000;

const [[, onAppState]] = (AppState.addEventListener as jest.Mock).mock.calls as [[string, (state: AppStateStatus) => void]];
const [[onNetwork]] = (addNetworkStateListener as jest.Mock).mock.calls as [[(state: NetworkState) => void]];

test('a heartbeat goes out at once when the application comes to the front and when the network changes', () => {
  answerBind();
  const beats = (happen: () => void): number => {
    const before = written(frameTypes.heartbeat).length;
    happen();
    return written(frameTypes.heartbeat).length - before;
  };
  const on = (type: string): NetworkState => ({ type: type as NetworkStateType, isConnected: type !== 'NONE' });
  expect((['background', 'active'] as const).map((state) => beats(() => onAppState(state)))).toEqual([0, 1]);
  expect(['WIFI', 'WIFI', 'CELLULAR', 'NONE', 'CELLULAR'].map((type) => beats(() => onNetwork(on(type))))).toEqual([1, 0, 1, 0, 1]);
});

// The order matters: once the server has answered a heartbeat, it is expected to answer the next ones.
test.each([
  ['a bind', () => undefined, 2],
  [
    'a heartbeat of a server that answers none',
    () => {
      answerBind();
      jest.advanceTimersByTime(beat);
    },
    1,
  ],
  [
    'a heartbeat of a server that has answered one',
    () => {
      answerBind();
      jest.advanceTimersByTime(beat);
      answerBind();
      jest.advanceTimersByTime(beat);
    },
    2,
  ],
  [
    'a return to the front',
    () => {
      answerBind();
      onAppState('active');
    },
    2,
  ],
])('a line that goes silent: after %s', (_name, talk, connections) => {
  talk();
  jest.advanceTimersByTime(patience - 1);
  expect(mockConnections).toHaveLength(1);
  jest.advanceTimersByTime(1);
  expect(mockConnections).toHaveLength(connections);
});

test('a restarted application knows that the server answers heartbeats', async () => {
  socket.close(App.client);
  jest.doMock('@react-native-async-storage/async-storage', () => AsyncStorage);
  let opened: Promise<unknown> | undefined;
  jest.isolateModules(() => {
    const { appStore } = require('@/core/store/appStore') as typeof import('@/core/store/appStore');
    const chat = require('@/chat/chatServices') as typeof import('@/chat/chatServices');
    chat.chatMessage.secretKey = key;
    appStore.dispatch({ type: 'SET_USERINFO', userInfo: { token: 't' } });
    appStore.dispatch({ type: 'GET_YAVEL_SECRETKEY', keys: key });
    appStore.dispatch({ type: 'GET_YAVEL_USERINFO', userInfo: { chatUserId: '1' } });
    opened = chat.chatDb.open();
    void chat.socket.conn();
  });
  await opened;
  newest().connect();
  await jest.advanceTimersByTimeAsync(held);
  answerBind();
  jest.advanceTimersByTime(beat + patience);
  expect(mockConnections).toHaveLength(3);
});
