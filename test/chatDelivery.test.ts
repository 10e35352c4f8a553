import { chatTypes, messageTypes } from '@/chat/chatTypes';
import { showSystemMsg } from '@/chat/previews';
import { yavelCommon } from '../server/chat/common';
import { yavelGroup } from '../server/chat/groups';
import { sendTemplate } from '../server/chat/messages';
import { askForFriendship, yavelAccount, yavelFriend } from '../server/chat/people';
import { befriend } from '../server/chat/state';
import { pause, person, type Phone, startPhone, stopAll, until } from './chatPhone';

jest.mock('@/platform/tcp', () => jest.requireActual('./unreliableTcp'));
jest.mock('@/platform/database', () => jest.requireActual('./chatDatabase'));
jest.mock('@/core/unit/warn', () => ({ warn: jest.fn() }));
jest.mock('@/components/overlay/alert', () => ({ alert: jest.fn() }));

afterAll(stopAll);

test('on a bad network nothing is lost, nothing comes twice, nothing out of order', async () => {
  const [one, other] = [person('one'), person('other')];
  befriend(one.chatUserId, other.chatUserId);
  const phones = [await startPhone(one), await startPhone(other)];
  const peerOf = (phone: Phone): string => (phone.me === one ? other : one).chatUserId;
  const amount = 1000;

  const talk = async (phone: Phone): Promise<void> => {
    phone.network.survives = 100;
    for (let count = 0; count < amount; count++) {
      await phone.say(`${phone.me.userName} ${count}`, peerOf(phone));
      if (count % 10 === 0) await pause(1);
    }
  };
  await Promise.all(phones.map(talk));

  const isDone = async (phone: Phone): Promise<boolean> => {
    phone.reconnect();
    const chat = { uid: phone.me.chatUserId, friend: peerOf(phone), msgType: 1, index: 1, size: 1 };
    const { total } = await phone.chatDb.getMsgDetailList(chat);
    return total === 2 * amount && !(await phone.chatDb.getOutgoing(0, 1)).length;
  };
  await until(async () => (await Promise.all(phones.map(isDone))).every(Boolean));

  for (const phone of phones) {
    expect(phone.network.cuts).toBeGreaterThan(10);
    const messages = await phone.messages(peerOf(phone));
    expect(messages.filter(({ chat_sid }) => !chat_sid)).toEqual([]);
    for (const { userName } of [one, other]) {
      const texts = messages.map(({ chat_msg }) => chat_msg).filter((text) => text.startsWith(`${userName} `));
      expect(texts).toEqual(Array.from({ length: amount }, (_, count) => `${userName} ${count}`));
    }
  }
}, 180_000);

describe('what the server tells reaches the conversations', () => {
  const [wang, li, stranger] = [person('王芳'), person('李雷'), person('韩梅')];
  let ofWang: Phone;
  let ofLi: Phone;
  const lastOf = async (phone: Phone, friend: string, type = 1): Promise<string> => {
    const { chat_msg = '', chat_msg_type } = (await phone.messages(friend, type)).at(-1) ?? {};
    return chat_msg_type === messageTypes.system ? showSystemMsg(chat_msg) : chat_msg;
  };
  const hears = async (phone: Phone, friend: string, type: number, text: string): Promise<void> => {
    await until(async () => (await lastOf(phone, friend, type)) === text);
    expect(await lastOf(phone, friend, type)).toBe(text);
  };

  beforeAll(async () => {
    [ofWang, ofLi] = [await startPhone(wang), await startPhone(li)];
    await Promise.all([ofWang.socket.conn(), ofLi.socket.conn()]);
  });

  test('two people become friends', async () => {
    askForFriendship(li, wang.chatUserId, '你好');
    const requests = (): Promise<number> => ofWang.chatDb.getStatistics({ uid: wang.chatUserId, type: 'contact_new_friend' });
    await until(requests);
    expect(await requests()).toBe(1);
    expect(await ofWang.conversations()).toEqual([]);
    yavelFriend.applyFriendAgree({ id: '1' }, wang.userName);
    await hears(ofWang, li.chatUserId, 1, '你已添加了李雷，现在可以开始聊天了。');
    await hears(ofLi, wang.chatUserId, 1, '你已添加了王芳，现在可以开始聊天了。');
    await until(() => ofLi.changes.length);
    expect(ofLi.changes).toHaveLength(1);
  });

  test('a message arrives, and is taken back', async () => {
    await (
      await ofLi.say('在吗', wang.chatUserId)
    ).answered;
    await hears(ofWang, li.chatUserId, 1, '在吗');
    expect(await ofWang.conversations()).toMatchObject([{ chat_nickname: '李雷', chat_last_msg: '在吗', chat_num: 1 }]);
    const { chat_sid: msgId, chat_status } = (await ofLi.messages(wang.chatUserId)).at(-1)!;
    expect(chat_status).toBe(1);
    yavelCommon.messageRecall({ msgId, sendUserId: li.chatUserId }, li.userName);
    await hears(ofWang, li.chatUserId, 1, '“李雷”撤回了一条消息');
    await hears(ofLi, wang.chatUserId, 1, '你撤回了一条消息');
    expect(await ofWang.chatDb.getMsgCount({ uid: wang.chatUserId })).toBe(0);
  });

  test('a red envelope stands in the conversation of both friends', async () => {
    yavelCommon.sendRedEnvelope({ chatUserId: li.chatUserId, count: 1, money: '8.88', title: '辛苦了' }, wang.userName);
    const has = async (phone: Phone, friend: string): Promise<boolean> => (await lastOf(phone, friend)).includes('辛苦了');
    await until(async () => (await has(ofWang, li.chatUserId)) && (await has(ofLi, wang.chatUserId)));
    expect((await ofWang.messages(li.chatUserId)).at(-1)).toMatchObject({ chat_des: 0, chat_bus_type: 44 });
    expect((await ofLi.messages(wang.chatUserId)).at(-1)).toMatchObject({ chat_des: 1, chat_bus_type: 44 });
  });

  test('a message to a stranger is refused', async () => {
    await (
      await ofLi.say('在吗', stranger.chatUserId)
    ).answered;
    expect(await ofLi.messages(stranger.chatUserId)).toMatchObject([{ chat_status: 2, chat_sid: '' }]);
  });

  test('a notice from a user is refused', async () => {
    for (const type of [chatTypes.BUSINESS_NOTICE, chatTypes.CUSTOMER_MESSAGE]) {
      await (
        await ofLi.say('请更新密码', wang.chatUserId, type)
      ).answered;
      expect((await ofLi.messages('99', type)).concat(await ofLi.messages(wang.chatUserId, type))).toMatchObject([{ chat_status: 2 }]);
    }
  });

  test('a group comes, gets a name, and goes', async () => {
    const { id } = yavelGroup.createCommonGroup({ chatUserIds: [li.chatUserId] }, wang.userName);
    await hears(ofLi, id, 2, '“王芳”邀请你加入了群聊');
    await ofWang.say('大家好', id, 2);
    await hears(ofLi, id, 2, '大家好');
    expect(await ofLi.conversations()).toContainEqual(expect.objectContaining({ chat_nickname: '王芳、李雷', chat_num: 1 }));
    yavelGroup.updateGroupName({ groupId: id, groupName: '仓库' }, wang.userName);
    await hears(ofLi, id, 2, '“王芳”修改群名为“仓库”');
    expect(ofLi.news).toContainEqual(expect.objectContaining({ message: '仓库', groupId: id }));
    const names = async (): Promise<string[]> => (await ofLi.conversations()).map(({ chat_nickname }) => chat_nickname);
    expect(await names()).toContain('仓库');
    yavelGroup.dissolutionGroup({ groupId: id }, wang.userName);
    await until(async () => !(await names()).includes('仓库'));
    expect(await ofLi.messages(id, 2)).toEqual([]);
  });

  test('a friendship ends, and begins anew', async () => {
    const isFriend = async (): Promise<number | undefined> =>
      (await ofLi.messages(wang.chatUserId)).find((row) => row.chat_uid === wang.chatUserId)?.chat_friend;
    const heard = ofLi.changes.length;
    yavelFriend.removeFriend({ friendsId: li.chatUserId }, wang.userName);
    await until(async () => !(await isFriend()));
    expect(await isFriend()).toBe(0);
    askForFriendship(li, wang.chatUserId, '');
    yavelFriend.applyFriendAgree({ id: '2' }, wang.userName);
    await until(isFriend);
    expect(await isFriend()).toBe(1);
    expect(ofLi.changes).toHaveLength(heard + 2);
  });

  test('a notice arrives in its category, also after an absence', async () => {
    ofLi.disconnect();
    sendTemplate(li.chatUserId, { chatType: chatTypes.WARNING_NOTICE }, { title: '库存不足' });
    ofLi.reconnect();
    const notices = () => ofLi.chatDb.getNoticeList({ uid: li.chatUserId, busType: 443, index: 1, size: 10 });
    await until(async () => (await notices()).data.length);
    expect(JSON.parse((await notices()).data[0]!.chat_msg)).toMatchObject({ title: '库存不足' });
  });

  test('what could not be stored when it was pulled comes again', async () => {
    sendTemplate(stranger.chatUserId, { chatType: chatTypes.WARNING_NOTICE }, { title: '库存不足' });
    const phone = await startPhone(stranger);
    // A new connection pulls messages twice by itself.
    const full = new Error('database or disk is full');
    jest.spyOn(phone.chatDb, 'save').mockRejectedValueOnce(full).mockRejectedValueOnce(full);
    phone.reconnect();
    await until(phone.isFull);
    expect(phone.isFull()).toBe(true);
    const notices = () => phone.chatDb.getNoticeList({ uid: stranger.chatUserId, busType: 443, index: 1, size: 10 });
    await until(async () => (await notices()).data.length);
    expect((await notices()).data).toHaveLength(1);
    await until(() => !phone.isFull());
    expect(phone.isFull()).toBe(false);
  });

  test('a sign-in on another device is reported', async () => {
    yavelAccount.login({ username: li.phone, password: '123456', sysId: 1, clientNo: 'other', clientName: '平板' });
    await until(() => ofLi.alert.mock.calls.length);
    expect(ofLi.alert).toHaveBeenCalledWith('', expect.stringMatching(/^你的岚信账号于.+在平板设备上登录。/), [{ text: '确定' }]);
    expect(ofWang.alert).not.toHaveBeenCalled();
  });
});
