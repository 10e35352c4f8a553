import { alert } from '@/components/overlay/alert';
import { chatDb } from '@/chat/store/chatDb';
import { read, write } from '@/chat/store/storage';
import { App, type ChatClient } from '@/core/App';
import { appStore } from '@/core/store/appStore';
import type { Database } from '@/platform/database';

jest.mock('@/components/overlay/alert', () => ({ alert: jest.fn() }));
jest.mock('@/core/unit/warn', () => ({ warn: jest.fn() }));

/** Whether the database file can still be opened. */
let mockIsReadable = true;
jest.mock('@/platform/database', () => ({
  openDatabase: async (): Promise<Database> => {
    if (!mockIsReadable) throw new Error('Error code 26: file is not a database');
    return jest.requireActual('./chatDatabase').openDatabase();
  },
}));
const mockSetAside = jest.fn((_name: string) => void (mockIsReadable = true));
jest.mock('@/platform/setAside', () => ({ setAside: async (name: string) => mockSetAside(name) }));

const uid = '1';
const chat = { uid, friend: '2', msgType: 1, index: 1, size: 20 };
const received = (text: string) => ({
  content: { commMessage: { msgId: text, chatMsgType: 1, chatType: 1, msgFromUser: '2', msgToUser: uid }, text },
  uid,
  des: 1 as const,
  date: 1,
});

beforeEach(() => {
  jest.clearAllMocks();
  appStore.dispatch({ type: 'GET_YAVEL_USERINFO', userInfo: { chatUserId: uid } });
});

test.each([
  ['its first page is', () => void (mockIsReadable = false)],
  [
    'a table in the middle is',
    () =>
      read((db) =>
        db
          .exec(
            `PRAGMA writable_schema = ON; UPDATE sqlite_schema SET rootpage = 9999 WHERE name = 'chat_message'; PRAGMA writable_schema = RESET`,
          )
          .catch(() => undefined),
      ),
  ],
])('a new database takes the place of a damaged one: %s broken', async (_name, damage) => {
  await damage();
  const giveUp = jest.fn();
  App.client = { destroy: jest.fn(), giveUp } as ChatClient;
  await chatDb.save(received('在吗'));
  expect((await chatDb.getMsgDetailList(chat)).data.map(({ chat_msg }) => chat_msg)).toEqual(['在吗']);
  expect(mockSetAside.mock.calls).toEqual([['chat.db']]);
  expect(jest.mocked(alert).mock.calls).toEqual([['', expect.stringMatching(/尚未发出的消息已丢失，请重新发送。$/), expect.anything()]]);
  // The next message starts again from the beginning.
  expect(giveUp).toHaveBeenCalledTimes(1);
});

test('any other fault leaves what is stored', async () => {
  await chatDb.save(received('在吗'));
  await expect(write((db) => db.run('SELECT * FROM missing'))).rejects.toThrow('no such table');
  expect((await chatDb.getMsgDetailList(chat)).data).toHaveLength(1);
  expect(mockSetAside).not.toHaveBeenCalled();
});
