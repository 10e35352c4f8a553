import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { ToastLoading } from '@/components/overlay/ToastLoading';
import { uploadService } from '@/core/services/uploadService';
import { imageMessage } from '@/screens/yavel/chat/attachments';
import type { ChatMessageItem } from '@/chat/records';
import { appStore } from '@/core/store/appStore';
import { UnsentText } from '@/components/chat/UnsentText';
import { categoriesOf } from '@/screens/yavel/discover/categories';
import { quoteMail } from '@/screens/yavel/email/mailDetail';
import { loginPassword } from '@/screens/yavel/account/messagingAccount';
import { formatMsg } from '@/screens/yavel/ai/aiRecords';
import type { AiRecord } from '@/api/vodidiAi';
import { Conversation } from '@/screens/yavel/chat/Conversation';
import { countText, getNoticeMsg, splitMention, templateLines } from '@/screens/yavel/chat/conversationTexts';
import { menuOf } from '@/screens/yavel/chat/messageMenu';
import { toShown } from '@/screens/yavel/chat/shownMessage';
import { toSections } from '@/screens/yavel/people/people';

const row = (chat_type: number, template: object) => ({
  chat_type,
  chat_last_msg: JSON.stringify(template),
  chat_last_msg_type: 4,
  chat_num: 0,
  template: null,
});

test.each([
  [4, { body: [{ key: '单号', value: 'A1' }, { key: '数量', value: '3' }, { value: '加急' }] }, '业务通知', '单号：A1 数量：3 加急'],
  [9, { title: '库存不足', menuName: '原料仓' }, '预警通知', '库存不足原料仓'],
  [10, { mainContent: 'x', body: [{ key: '地点', value: '三楼' }] }, '会议通知', ''],
  [12, { title: '盘点', menuName: '成品仓' }, '任务通知', '盘点成品仓'],
  [13, { title: '上班打卡', mainContent: 'x' }, '打卡', '上班打卡'],
])('a notice of chat type %i in one line', (type, template, name, content) =>
  expect(getNoticeMsg(row(type, template))).toMatchObject({ name, content }),
);

test('a notice that cannot be read is still drawn, and a chat between people is none', () => {
  expect(getNoticeMsg({ ...row(9, {}), chat_last_msg: '{broken' })).toMatchObject({ name: '预警通知', content: '' });
  expect(getNoticeMsg(row(1, {}))).toBeUndefined();
});

test('previews', () => {
  expect(splitMention('[有人 @ 我] 小李：开会')).toEqual(['[有人 @ 我]', ' 小李：开会']);
  expect(splitMention('他说[有人 @ 我]')).toEqual(['', '他说[有人 @ 我]']);
  expect([99, 100, 250].map(countText)).toEqual(['99', '99+', '99+']);
  const template = {
    temp_uuid: '1',
    temp_msg: JSON.stringify({
      title: '投诉',
      body: [
        { key: '投诉项目: ', value: '破损' },
        { key: '商品信息: ', value: '瓷砖' },
      ],
    }),
  };
  expect(templateLines(7, { template })).toEqual(['投诉', '瓷砖  破损']);
});

describe('an unsent text', () => {
  const members = [
    { chatUserId: '1', groupNickName: '老王' },
    { chatUserId: '2', nikeName: '小李' },
  ];
  /** An unsent text whose last character is an "@" for a member. */
  const asking = (text: string): UnsentText => {
    const unsent = new UnsentText();
    unsent.change(text);
    unsent.askForMembers();
    return unsent;
  };

  test.each([
    ['at once', '明天来@', ' 明天来@老王 @小李 '],
    ['after more was typed', '明天来@ 请安排卸货', ' 明天来@老王 @小李  请安排卸货'],
    ['after something was put before it', '各位，明天来@', ' 各位，明天来@老王 @小李 '],
    ['after the "@" was deleted', '明天', ' 明天@老王 @小李 '],
  ])('names members in place of the "@" that asked for them, %s', (_name, since, text) => {
    const unsent = asking('明天来@');
    unsent.change(since);
    unsent.mention(members);
    expect(unsent.text).toBe(text);
  });

  test('names those who join the others', () => {
    const unsent = asking('@');
    unsent.mention([members[0]!]);
    unsent.change(' @老王 和@');
    unsent.askForMembers();
    unsent.mention([members[1]!]);
    expect(unsent.take()).toEqual({ content: '  @老王 和@小李 ', aitList: members });
  });

  test('loses a whole name with the blank behind it', () => {
    const unsent = asking('@');
    unsent.mention(members);
    unsent.change(' @老王 @小李');
    expect(unsent).toMatchObject({ text: ' @老王 ', aitList: [members[0]] });
  });

  test('names members as long as their names stand there, also with a letter twice', () => {
    const unsent = asking('@');
    unsent.mention(members);
    unsent.change(' @老王 @小李 好');
    unsent.change(' @老王 @小李 好好');
    expect(unsent.aitList).toHaveLength(2);
    unsent.change('好好');
    expect(unsent.aitList).toEqual([]);
  });

  test('that could not be sent stands there again, before what was typed since', () => {
    const unsent = asking('@');
    unsent.mention([members[0]!]);
    const written = unsent.take();
    expect(unsent).toMatchObject({ text: '', aitList: [] });
    unsent.change('收到吗');
    unsent.putBack(written);
    expect(unsent.take()).toEqual({ content: ' @老王 收到吗', aitList: [members[0]] });
  });
});

const stored = (more: Partial<ChatMessageItem> = {}): ChatMessageItem => ({
  chat_id: 7,
  chat_uuid: '1',
  chat_sid: 's7',
  chat_sender: '2',
  chat_msg: '你好',
  chat_date: 1000,
  chat_type: 1,
  chat_msg_type: 1,
  chat_bus_type: null,
  chat_status: 1,
  chat_read: 1,
  chat_des: 0,
  chat_ver: 5,
  template: null,
  chat_nickname: '小李',
  chat_avatar: '',
  chat_friend: 1,
  chat_uid: '1',
  flid: 1,
  chat_waits: 0,
  ...more,
});

test.each([
  ['an own text', stored(), 120, ['复制', '收藏', '撤回']],
  ['an own text after three minutes', stored(), 180, ['复制', '收藏', '删除']],
  ["the peer's text", stored({ chat_des: 1 }), 60, ['复制', '收藏', '删除']],
  ['a text that the server has refused', stored({ chat_status: 2, chat_sid: '' }), 60, ['复制', '收藏', '删除']],
  ['an own card', stored({ chat_msg_type: 6, chat_msg: '{"chatUserId":3,"nickName":"老王"}' }), 60, ['撤回']],
])('what can be done with %s', (_name, message, seconds, names) => {
  const nothing = (): void => undefined;
  const menu = menuOf(toShown(message), { collect: nothing, recall: nothing, remove: nothing }, message.chat_date + seconds);
  expect(menu.map(({ name }) => name)).toEqual(names);
});

test.each([
  ['the open group', 2, { message: '夜班', groupId: '7' }, true],
  ['another group', 2, { message: '夜班', groupId: '8' }, false],
  ['a group that is not told', 2, { message: '夜班' }, true],
  ['a group, while a friend of the same id is open', 1, { message: '夜班', groupId: '7' }, false],
  ['nothing', 2, {}, false],
])('a new name for %s', (_name, type, news, isMeant) =>
  expect(new Conversation('7', type, '', () => undefined).isRenamedBy(news)).toBe(isMeant),
);

test('the time stands over a message that comes after a pause, and where a quarter of an hour begins', () => {
  expect(toShown(stored({ chat_date: 1299 }), stored()).message.showTime).toBe(false);
  expect(toShown(stored({ chat_date: 1300 }), stored()).message.showTime).toBe(true);
  expect(toShown(stored({ chat_date: 1800 }), stored({ chat_date: 1799 })).message.showTime).toBe(true);
  expect(toShown(stored()).message.showTime).toBe(true);
});

test('people of a later page join the letters of the first', () =>
  expect(
    toSections([
      { friendsId: '1', sortKey: 'A' },
      { friendsId: '2', sortKey: 'B' },
      { friendsId: '3', sortKey: 'A' },
    ]),
  ).toEqual([
    {
      sortKey: 'A',
      data: [
        { friendsId: '1', sortKey: 'A' },
        { friendsId: '3', sortKey: 'A' },
      ],
    },
    { sortKey: 'B', data: [{ friendsId: '2', sortKey: 'B' }] },
  ]));

test('a quoted mail stays the text that somebody typed', () => {
  const quoted = quoteMail({ sendUserName: '<b>王</b>', mailContent: '1 < 2\n<script>', replyMail: '<p>早先</p>' });
  expect(quoted).toContain('发件人：&lt;b&gt;王&lt;/b&gt;');
  expect(quoted).toContain('1 &lt; 2<br>&lt;script&gt;');
  expect(quoted).toMatch(/<p>早先<\/p>$/);
});

test.each([
  ['123456', true],
  ['1234567', true],
  ['abcdef', true],
  ['a1b', false],
])('the code %s travels as it is: %s', (code, asTyped) => expect(loginPassword(code) === code).toBe(asTyped));

test('each edition has its own classes', () => {
  const values = (user: Parameters<typeof categoriesOf>[0]): string[] => categoriesOf(user).map(({ value }) => value);
  expect(values({ registrationType: 'COMMERCIAL' })).toEqual(['COMMERCIAL']);
  expect(values({ registrationType: 'INDUSTRY', sysId: [1, 16] })).toEqual(['INDUSTRY', 'MOM']);
  expect(values({ sysId: [1] })).toEqual(['VODIDI']);
});

test('an AI conversation shows its times where it paused, and the buttons of an order', () => {
  const at = (seconds: number, chatObj: 0 | 1 = 1) => ({
    chatObj,
    createDate: seconds * 1000,
    contentStr: 'x',
    confirmOrderPower: 0,
    cancelOrderPower: 1,
  });
  const shown = formatMsg([at(0, 0), at(100), at(350), at(400)], { agentType: 'ORDER_AGENT', name: '下单助手' });
  expect(shown.map(({ message }) => message.showTime)).toEqual([true, false, true, true]);
  expect(shown[0]!.btnList).toEqual([]);
  expect(shown[3]!.btnList.map(({ show, disabled }) => [show, disabled])).toEqual([
    [false, true],
    [false, false],
    [true, false],
  ]);
});

test.each<[string, Partial<AiRecord> | undefined, boolean]>([
  ['nothing', undefined, false],
  ['a question', { chatObj: 0, contentStr: '什么时候到货' }, false],
  ['its confirmation', { chatObj: 0, contentStr: '确认下单' }, true],
  ['its cancellation', { chatObj: 0, contentStr: '取消' }, true],
  ['another proposal', { chatObj: 1, contentStr: '抛光砖50片', confirmOrderPower: 0 }, true],
])('a proposed order that is followed by %s is decided on by its buttons only while it is open', (_what, next, isOver) => {
  const proposal = { chatObj: 1, contentStr: '抛光砖100片', cancelOrderPower: 0, viewDetailsPower: 0, confirmOrderPower: 0 };
  const records = [proposal, ...(next ? [next] : [])].map((record) => ({ ...record, createDate: 0 }) as AiRecord);
  const [shown] = formatMsg(records, { agentType: 'ORDER_AGENT' });
  expect(shown!.btnList.map(({ disabled }) => disabled)).toEqual([isOver, false, isOver]);
});

const picture = { path: 'file:///现场.jpg', name: '现场.jpg', size: 9, content: { uri: '', name: '现场.jpg', type: 'image/jpeg' } };

test('a picture that the network has kept back is sent without being taken again', async () => {
  const store = jest.spyOn(uploadService, 'uploadFile');
  store.mockRejectedValueOnce('网络异常，文件没有上传').mockResolvedValueOnce({ filename: '现场.jpg', size: 9, url: 'https://x/现场.jpg' });
  jest.spyOn(ktOperateBtn, 'confirm').mockImplementationOnce((_question, buttons) => buttons.at(-1)!.onPress!());
  await expect(imageMessage(picture)).resolves.toEqual({ type: 'image', content: 'https://x/现场.jpg' });
});

test('whoever sends a large file sees how far it is, and can stop it', async () => {
  const abort = jest.fn();
  const upload: { onprogress?: (event: object) => void } = {};
  globalThis.XMLHttpRequest = class {
    upload = upload;
    abort = abort;
    open = (): void => {};
    setRequestHeader = (): void => {};
    send = (): void => void setTimeout(() => upload.onprogress?.({ loaded: 3, total: 8 }));
  } as never;
  const show = jest.spyOn(ToastLoading, 'show').mockImplementation((text, options) => {
    if (text === '正在上传 37%') options?.onStop?.();
  });
  await expect(imageMessage(picture)).rejects.toBe('');
  expect(abort).toHaveBeenCalled();
  show.mockRestore();
});

test('a picture that is still being uploaded when the company changes is not sent in the name of the other account', async () => {
  jest.spyOn(uploadService, 'uploadFile').mockImplementationOnce(async () => {
    await Promise.resolve();
    appStore.dispatch({ type: 'SET_USERINFO', userInfo: { token: 'of another company' } });
    return { filename: '现场.jpg', size: 9, url: 'https://x/现场.jpg' };
  });
  await expect(imageMessage(picture)).rejects.toBe('公司已切换');
});
