import { screen, waitFor } from '@testing-library/react-native';
import { connectApi } from '@/api/endpoint';
import type { ChatHeader, ChatRecord } from '@/chat/records';
import { chatDb } from '@/chat/store/chatDb';
import { startCounting } from '@/chat/store/schema';
import { read, write } from '@/chat/store/storage';
import { Toast } from '@/core/overlay/Toast';
import { appStore } from '@/core/store/appStore';
import type { SqlValue } from '@/platform/database';
import { businessGroupList } from '@/screens/yavel/chat/businessGroups';
import { conversationList } from '@/screens/yavel/chat/conversationList';
import { previewOf } from '@/screens/yavel/chat/conversationTexts';
import YavelNoticeList from '@/screens/yavel/chat/YavelNoticeList';
import { MessageCentreList, noticeTypeMaps } from '@/vocabulary/noticeTypes';
import { comeBack, open, tap } from './standIn';

jest.mock('@/platform/database', () => jest.requireActual('./chatDatabase'));

const uid = '1';
const page = { index: 1, size: 20 };
const wang = { id: '2', name: '王芳', avatar: '' };

beforeEach(async () => {
  appStore.dispatch({ type: 'GET_YAVEL_USERINFO', userInfo: { chatUserId: uid } });
  await chatDb.delMsgUserAll({ uid });
});

let count = 0;
/** A message from 王芳, unless the header says otherwise. */
function received(header: ChatHeader = {}, more: Partial<ChatRecord> = {}): ChatRecord {
  const commMessage = { msgId: `m${++count}`, chatMsgType: 1, chatType: 1, msgFromUser: wang.id, msgToUser: uid, ...header };
  return {
    content: { commMessage, text: `第${count}条` },
    userD: wang,
    userL: { ...wang, isExist: true },
    uid,
    des: 1,
    date: count,
    ...more,
  };
}
const group = (id: string, name: string, groupType = 5): [ChatHeader, Partial<ChatRecord>] => [
  { chatType: 2, groupId: id },
  { userL: { id, name, avatar: '', isExist: true, groupType } },
];
const notice = (chatType: number, chatBusType: number): ChatRecord =>
  received({ chatType, chatBusType, msgFromUser: '99' }, { userL: undefined });

const texts = async (friend: string, msgType = 1): Promise<string[]> =>
  (await chatDb.getMsgDetailList({ uid, friend, msgType, ...page })).data.map(({ chat_msg }) => chat_msg);
const names = async (name?: string): Promise<string[]> =>
  (await chatDb.getMsgList({ uid, name, ...page })).data.map((row) => row.chat_nickname);

test('an empty store has one empty page of everything', async () => {
  const empty = { data: [], page: 1, total: 1 };
  await expect(chatDb.getMsgList({ uid, ...page })).resolves.toEqual(empty);
  await expect(chatDb.getMsgDetailList({ uid, friend: 2, msgType: 1, ...page })).resolves.toEqual(empty);
  await expect(chatDb.getNoticeList({ uid, busType: 440, ...page })).resolves.toEqual(empty);
  await expect(chatDb.getBusGroupList({ uid, gourpType: 4, ...page })).resolves.toEqual(empty);
});

test('a conversation comes in pages, the newest message first, the last stored first within a second', async () => {
  for (let index = 0; index < 41; index++) await chatDb.save(received({}, { date: 100 + Math.floor(index / 2) }));
  const last = await chatDb.getMsgDetailList({ uid, friend: 2, msgType: 1, index: 3, size: 20 });
  expect(last).toMatchObject({ page: 3, total: 3, data: [{ chat_msg: `第${count - 40}条`, chat_nickname: '王芳', chat_uid: '2' }] });
  expect((await texts('2')).slice(0, 2)).toEqual([`第${count}条`, `第${count - 1}条`]);
});

test('a message is stored once, for each owner', async () => {
  const record = received();
  await Promise.all([chatDb.save(record), chatDb.save(record), chatDb.save({ ...record, uid: '7' })]);
  expect(await texts('2')).toHaveLength(1);
  await expect(chatDb.getMsgCount({ uid })).resolves.toBe(1);
  await expect(chatDb.checkChatMsgExist({ uid, msgId: `m${count}` })).resolves.toBe(true);
  await expect(chatDb.checkChatMsgExist({ uid: '8', msgId: `m${count}` })).resolves.toBe(false);
});

test('the list of conversations leaves out notices and shipment groups, and so does the unread count', async () => {
  await chatDb.save(received(...group('10', "仓库_A'组", 6)));
  await chatDb.save(received(...group('11', '托运', 4)));
  await chatDb.save(notice(9, 443));
  await chatDb.save(received());
  expect(await names()).toEqual(['王芳', "仓库_A'组"]);
  expect(await names("_A'")).toEqual(["仓库_A'组"]);
  expect(await names("_a'")).toEqual([]);
  await expect(chatDb.getMsgCount({ uid })).resolves.toBe(2);
  await expect(chatDb.getGroupListCount(['10', '11', '12'], uid)).resolves.toEqual(
    ['10', '11', '12'].map((groupId) => ({ groupId, count: groupId === '12' ? 0 : 1 })),
  );
  const chat = { uid, friend: 10, msgType: 2 };
  await expect(chatDb.hasUnread(chat)).resolves.toBe(true);
  await chatDb.setRead(chat);
  await expect(chatDb.hasUnread(chat)).resolves.toBe(false);
  await expect(chatDb.getMsgCount({ uid })).resolves.toBe(1);
  await expect(chatDb.getBusGroupList({ uid, gourpType: 4, ...page })).resolves.toMatchObject({
    data: [{ groupId: '11', groupName: '托运' }],
  });
});

test('who names the reader stays marked until it is read, whatever others say since', async () => {
  const [header, peer] = group('10', '仓库');
  const naming = (...remindUsers: string[]): ChatRecord => {
    const record = received({ ...header, chatMsgType: 8 }, peer);
    return { ...record, content: { ...record.content, text: JSON.stringify({ reminderContent: '谁签收', remindUsers }) } };
  };
  const preview = async () => previewOf((await chatDb.getMsgList({ uid, ...page })).data[0]!, { chatUserId: uid });
  await chatDb.save(naming('7'));
  await expect(preview()).resolves.toBe('谁签收');
  await chatDb.save(naming(uid));
  await expect(preview()).resolves.toBe('[有人 @ 我] 谁签收');
  await chatDb.save(received(header, peer));
  await expect(preview()).resolves.toBe(`[有人 @ 我] 第${count}条`);
  await chatDb.setRead({ uid, friend: 10, msgType: 2 });
  await expect(preview()).resolves.toBe(`第${count}条`);
});

test('shown conversations keep their places while the list is held', async () => {
  let isHeld = false;
  const list = conversationList(
    () => undefined,
    () => isHeld,
  );
  const shown = async (): Promise<string[]> => {
    await list.readAgain();
    return list.rows.map((row) => `${row.chat_nickname} ${row.chat_num}`);
  };
  await chatDb.save(received());
  await chatDb.save(received(...group('10', '仓库')));
  await expect(shown()).resolves.toEqual(['仓库 1', '王芳 1']);
  isHeld = true;
  await chatDb.save(received());
  await chatDb.save(received(...group('11', '门卫')));
  await expect(shown()).resolves.toEqual(['仓库 1', '王芳 2', '门卫 1']);
  isHeld = false;
  await expect(shown()).resolves.toEqual(['门卫 1', '王芳 2', '仓库 1']);
});

/** The numbers that the message centre shows, and that of the home. */
const unread = async (): Promise<object> =>
  Object.fromEntries(Object.entries(await chatDb.getUnread({ uid })).filter(([, amount]) => amount > 0));

describe('each unread message is counted where it lies, and once on the home', () => {
  test('until its list or conversation is opened, in whatever way', async () => {
    for (const [type, category] of Object.entries(noticeTypeMaps.chatNoticeTypes)) await chatDb.save(notice(Number(type), category));
    await chatDb.save(received(...group('11', '托运', 4)));
    await chatDb.save(received(...group('10', '咨询', 6)));
    await chatDb.save(received());
    const ofEachCategory = { 443: 1, 445: 1, 446: 1, 447: 1, 448: 1, 449: 1, 450: 1, 451: 1 };
    expect(await unread()).toEqual({ all: 14, 0: 2, 4: 1, 6: 1, 440: 4, ...ofEachCategory });
    // A notification opens a single kind of notices.
    await chatDb.setRead({ uid, friend: '99', msgType: 10 });
    expect(await unread()).toMatchObject({ all: 13, 440: 3 });
    await expect(chatDb.setNoticesRead({ uid, busType: 445 })).resolves.toBe(true);
    expect(await unread()).toEqual({ all: 12, 0: 2, 4: 1, 6: 1, 440: 2, ...ofEachCategory, 445: undefined });
    for (const { component, params } of MessageCentreList)
      if (component === 'YavelNoticeList') await chatDb.setNoticesRead({ uid, busType: params.sourceType });
    expect(await unread()).toEqual({ all: 3, 0: 2, 4: 1, 6: 1 });
    for (const [friend, msgType] of [
      [2, 1],
      [10, 2],
      [11, 2],
    ] as const)
      await chatDb.setRead({ uid, friend, msgType });
    expect(await unread()).toEqual({});
    await expect(chatDb.setNoticesRead({ uid, busType: 440 })).resolves.toBe(false);
  });

  test('unless an earlier version has stored it, which marked no notices and counted no shipments', async () => {
    const now = Math.floor(Date.now() / 1000);
    const shipment = (id: string, date: number): ChatRecord => {
      const [header, more] = group(id, '托运', 4);
      return received(header, { ...more, date });
    };
    for (const record of [notice(10, 444), received(), shipment('11', now - 8 * 86400), shipment('12', now - 60)])
      await chatDb.save(record);
    // The earlier layout has the message type in the place of the chat type: here a template, and voices.
    const earlier = 'UPDATE chat_message SET chat_ver = 4, chat_type = iif(chat_bus_type IS NULL, 9, 4) WHERE chat_uuid = ?';
    await write((db) => db.run(earlier, [uid]));
    await read((db) => db.exec(startCounting));
    expect(await unread()).toEqual({ all: 2, 0: 1, 4: 1 });
    const reads = await read((db) => db.run('SELECT chat_read FROM chat_message WHERE chat_uuid = ? ORDER BY chat_id', [uid]));
    expect(reads).toEqual([1, 0, 0, 0].map((chat_read) => ({ chat_read })));
    await chatDb.save(notice(10, 444));
    expect(await unread()).toMatchObject({ all: 3, 440: 1 });
  });
});

test('what comes while a conversation is being marked as read stays unread', async () => {
  const chat = { uid, friend: 2, msgType: 1 };
  await chatDb.save(received());
  const upTo = await chatDb.getLastId();
  await chatDb.save(received());
  await chatDb.setRead({ ...chat, upTo });
  await expect(chatDb.getMsgCount({ uid })).resolves.toBe(1);
  await chatDb.setRead(chat);
  await expect(chatDb.getMsgCount({ uid })).resolves.toBe(0);
});

test('notices that were seen count as read once the application lies in the background, where the phone may end it', async () => {
  await chatDb.save(notice(10, 444));
  open(YavelNoticeList, { title: '通知消息', sourceType: 440 });
  await screen.findByText('未读');
  expect(await unread()).toMatchObject({ 440: 1 });
  await comeBack(0);
  await waitFor(async () => expect(await unread()).toEqual({}));
});

test('a notice that was opened is not new any more, so that whoever comes back for the next one finds it', async () => {
  await chatDb.save(notice(13, 447));
  await chatDb.save(notice(13, 447));
  open(YavelNoticeList, { title: '打卡消息', sourceType: 447 });
  await waitFor(() => expect(screen.getAllByText('未读')).toHaveLength(2));
  await tap('去打卡');
  expect(screen.getAllByText('未读')).toHaveLength(1);
});

test('what is unread of one kind of notices stays so when another kind is read', async () => {
  await chatDb.save(notice(10, 444));
  const upTo = await chatDb.getLastId();
  await chatDb.save(notice(10, 444));
  await chatDb.setRead({ uid, friend: '99', msgType: 9 });
  await chatDb.setRead({ uid, friend: '99', msgType: 10, upTo });
  expect(await unread()).toMatchObject({ all: 1 });
});

test("the company's notices are one list, warnings another", async () => {
  for (const [chatType, busType] of [
    [5, 441],
    [6, 442],
    [9, 443],
    [10, 444],
    [11, 445],
  ] as const)
    await chatDb.save(notice(chatType, busType));
  const types = async (busType: number) => (await chatDb.getNoticeList({ uid, busType, ...page })).data.map((row) => row.chat_bus_type);
  expect(await types(440)).toEqual([445, 444, 442, 441]);
  expect(await types(443)).toEqual([443]);
  await expect(chatDb.getMsgDetailList({ uid, friend: '99', msgType: 9, busType: 443, ...page })).resolves.toMatchObject({
    data: [{}],
    total: 1,
  });
});

describe('a message of the user', () => {
  const own = received(
    { msgId: undefined, msgFromUser: uid, msgToUser: '2' },
    { des: 0, userD: { id: uid, name: '我', avatar: '' }, date: 5 },
  );
  const outgoing = { session: '123', type: 1, message: { text: 'a' } };
  const row = async () => (await chatDb.getMsgDetailList({ uid, friend: 2, msgType: 1, ...page })).data[0];

  test('waits for the server, which gives it its id and time', async () => {
    await chatDb.save(received({}, { date: 900 }));
    await chatDb.saveOutgoing(own, outgoing);
    // The clock of this device is behind, but the message still stands after the one that it answers.
    expect(await row()).toMatchObject({ chat_sid: '', chat_status: 0, chat_read: 1, chat_des: 0, chat_date: 900 });
    await expect(chatDb.getOutgoing(0, 10)).resolves.toMatchObject([outgoing]);
    await expect(chatDb.getMsgList({ uid, ...page })).resolves.toMatchObject({ data: [{ chat_waits: 1 }] });
    await chatDb.updateMsgId('s1', 950, '123');
    expect(await row()).toMatchObject({ chat_sid: 's1', chat_status: 1, chat_date: 950 });
    await expect(chatDb.getOutgoing(0, 10)).resolves.toEqual([]);
    await expect(chatDb.getMsgList({ uid, ...page })).resolves.toMatchObject({
      data: [{ chat_last_msg_date: 950, chat_num: 1, chat_waits: 0 }],
    });
  });

  test('is not sent any more once it is refused or deleted', async () => {
    await chatDb.saveOutgoing(own, outgoing);
    await chatDb.refuseOutgoing('123');
    expect(await row()).toMatchObject({ chat_sid: '', chat_status: 2 });
    const id = await chatDb.saveOutgoing(own, { ...outgoing, session: '124' });
    await chatDb.delMsgById({ id });
    await expect(chatDb.getOutgoing(0, 10)).resolves.toEqual([]);
  });
});

test('a recalled message is gone, and no longer counted when nobody had read it', async () => {
  await chatDb.save(received());
  await chatDb.save(received({ chatMsgType: 99 }, { recalls: `m${count}` }));
  expect(await texts('2')).toEqual([`第${count}条`]);
  await expect(chatDb.getMsgCount({ uid })).resolves.toBe(0);
});

describe('deleting', () => {
  test('the last message leaves the one before it in the list of conversations', async () => {
    const last = async () => (await chatDb.getMsgList({ uid, ...page })).data[0];
    const ids = [await chatDb.save(received({}, { date: 5 })), await chatDb.save(received({}, { date: 9 }))];
    await chatDb.delMsgById({ id: ids[1]! });
    expect(await last()).toMatchObject({ chat_last_msg: `第${count - 1}条`, chat_last_msg_type: 1, chat_last_msg_date: 5 });
    await chatDb.delMsgById({ id: ids[0]! });
    expect(await last()).toMatchObject({ chat_last_msg: '', chat_last_msg_type: 0, chat_last_msg_date: 5 });
  });

  test('a conversation leaves those of the same number, and the name that they share', async () => {
    await chatDb.save(received());
    await chatDb.save(received({ chatType: 3 }));
    await chatDb.save(received(...group('2', '二组')));
    await chatDb.delMsgList({ uid, friend: 2, msgType: 3 });
    expect(await names()).toEqual(['二组', '王芳']);
    await chatDb.delMsgList({ uid, friend: 2, msgType: 1 });
    expect(await names()).toEqual(['二组']);
    expect(await texts('2', 2)).toHaveLength(1);
    await expect(chatDb.getGroupExists('2', 1)).resolves.toBe('');
  });

  test('a conversation of notices leaves the others', async () => {
    await chatDb.save(notice(5, 441));
    await chatDb.save(notice(9, 443));
    await chatDb.delMsgList({ uid, friend: '99', msgType: 5 });
    await expect(chatDb.getNoticeList({ uid, busType: 441, ...page })).resolves.toMatchObject({ data: [] });
    await expect(chatDb.getNoticeList({ uid, busType: 443, ...page })).resolves.toMatchObject({ data: [{}] });
    await expect(chatDb.getGroupExists('99', 1)).resolves.toMatchObject({ chat_nickname: '系统' });
  });

  test('the messages alone keeps the conversation', async () => {
    await chatDb.save(received());
    await expect(chatDb.delMsgAll({ uid, friend: 2, msgType: 1 })).resolves.toBe('');
    expect(await texts('2')).toEqual([]);
    await expect(chatDb.getMsgList({ uid, ...page })).resolves.toMatchObject({ data: [{ chat_last_msg: '', chat_num: 0 }] });
  });
});

test('friends and groups are renamed, business groups are not', async () => {
  await chatDb.save(received());
  await chatDb.save(received(...group('10', '售后', 7)));
  await chatDb.updateFriend({ uid: 2, type: 1, name: '王小芳', avatar: '', isFriend: 0 });
  await chatDb.updateFriend({ uid: 10, type: 2, name: '改名' });
  expect(await names()).toEqual(['售后', '王小芳']);
  await expect(chatDb.getSender('2')).resolves.toMatchObject({ chat_nickname: '王小芳', chat_friend: 0 });
});

test('counters start with the first count and can start again', async () => {
  const counter = { uid, type: 'contact_new_friend' };
  await chatDb.setStatistics({ ...counter, tag: 'update' });
  await chatDb.setStatistics({ ...counter, tag: 'update' });
  await expect(chatDb.getStatistics(counter)).resolves.toBe(2);
  await chatDb.setStatistics({ ...counter, tag: 'reset' });
  await expect(chatDb.getStatistics(counter)).resolves.toBe(0);
});

test('a used-up red envelope is marked once', async () => {
  const envelope = (id: string) => JSON.stringify({ body: [{ key: 'redEnvelopesCreateId', value: id }] });
  const record = received({ chatMsgType: 4, chatBusType: 44, groupId: '10', chatType: 2 });
  await chatDb.save({ ...record, content: { ...record.content, text: envelope('5') } });
  for (const id of ['55', '5', '5']) await chatDb.updateEnvelope({ groupId: '10', type: 44, redEnvelopeCreateId: id });
  const [text] = await texts('10', 2);
  expect(JSON.parse(text!).body).toEqual([
    { key: 'redEnvelopesCreateId', value: '5' },
    { key: 'isFinishReceived', value: '1' },
  ]);
});

test('rows of the earlier layout move when their conversation is opened', async () => {
  await chatDb.save(received());
  await chatDb.save(received({}, { userD: { id: '3', name: '李雷', avatar: '' } }));
  await chatDb.save(received({ chatBusType: 443 }));
  await write((db) => db.run('UPDATE chat_message SET chat_ver = 4, chat_type = 2 WHERE chat_uuid = ?', [uid]));
  await chatDb.getMsgDetailList({ uid, friend: 2, msgType: 1, ...page });
  const rows = await read((db) =>
    db.run('SELECT chat_type, chat_msg_type, chat_ver FROM chat_message WHERE chat_uuid = ? ORDER BY chat_id', [uid]),
  );
  expect(rows).toEqual([1, 2, 9].map((chat_type) => ({ chat_type, chat_msg_type: 2, chat_ver: 5 })));
});

test('work that fails leaves nothing behind', async () => {
  const half = write(async (db) => {
    await db.run("INSERT INTO chat_statistics (count_uid, count_type, count_num) VALUES ('1', 'a', 1)");
    throw new Error('interrupted');
  });
  await expect(half).rejects.toThrow('interrupted');
  await expect(chatDb.getStatistics({ uid, type: 'a' })).resolves.toBe(0);
});

test('the lists of messages never read more than they show, however long the history', async () => {
  const asked: [string, SqlValue[]][] = [];
  await read(async (db) => {
    const { run } = db;
    db.run = ((sql: string, values: SqlValue[] = []) => {
      asked.push([sql, values]);
      return run(sql, values);
    }) as typeof run;
  });
  await chatDb.getMsgDetailList({ uid, friend: 2, msgType: 1, ...page });
  await chatDb.getMsgDetailList({ uid, friend: 2, msgType: 9, busType: 443, ...page });
  await chatDb.getNoticeList({ uid, busType: 440, ...page });
  await chatDb.getNoticeList({ uid, busType: 443, ...page });
  await chatDb.setRead({ uid, friend: 2, msgType: 1 });
  await chatDb.checkChatMsgExist({ uid, msgId: 'm1' });
  const queries = [...asked];
  for (const [sql, values] of queries) {
    const plan = await read((db) => db.run<{ detail: string }>(`EXPLAIN QUERY PLAN ${sql}`, values));
    expect(plan.map(({ detail }) => detail).join('\n')).not.toMatch(/SCAN (m|chat_message)\b|TEMP B-TREE/);
  }
});

test('without a network the business groups are those in which something was said here, unless others stand there', async () => {
  jest.spyOn(Toast, 'show').mockImplementation();
  let ask = async (): Promise<unknown> => Promise.reject('网络连接失败，请检查网络后重试');
  connectApi({ get: () => ask(), post: () => ask() });
  const template = { temp_uuid: uid, temp_msg: JSON.stringify({ billNo: 'TY1', title: '水泥托运' }) };
  const [header, peer] = group('7', '发货群', 4);
  await chatDb.save(received(header, { ...peer, template }));
  const groups = businessGroupList(4, () => undefined);
  await groups.reload();
  expect(groups.rows).toMatchObject([{ groupId: '7', groupName: '发货群', billNo: 'TY1', chat: { chat_num: 1 } }]);
  const offline = ask;
  ask = async () => ({ records: [{ groupId: '8', groupName: '新群' }], total: 1 });
  await groups.reload();
  // What is counted as unread can be opened, also if the server no longer lists the group.
  expect(groups.rows).toMatchObject([{ groupId: '7', billNo: 'TY1' }, { groupId: '8' }]);
  await chatDb.setRead({ uid, friend: '7', msgType: 2 });
  await groups.reload();
  ask = offline;
  await groups.reload();
  // Whoever has read it comes back to answer.
  expect(groups.rows).toMatchObject([{ groupId: '7' }, { groupId: '8' }]);
});
