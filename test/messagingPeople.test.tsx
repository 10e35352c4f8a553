import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { addNetworkStateListener } from 'expo-network';
import React from 'react';
import { AppState } from 'react-native';
import { Provider } from 'react-redux';
import { pullOfflineMessage } from '@/chat/offline';
import { chatDb } from '@/chat/store/chatDb';
import { ChatPickerSheet } from '@/components/chat/ChatPickerSheet';
import { ToastLoading } from '@/components/overlay/ToastLoading';
import type { PageProps } from '@/components/page/pageProps';
import { missAnswer } from '@/core/connection';
import { Toast } from '@/core/overlay/Toast';
import { events } from '@/core/events';
import { appStore } from '@/core/store/appStore';
import { AiConversation } from '@/screens/yavel/ai/AiConversation';
import { lastSession } from '@/screens/yavel/ai/lastConversations';
import { voiceService } from '@/screens/yavel/ai/voiceService';
import YavelAiChat from '@/screens/yavel/ai/YavelAiChat';
import { mergeTables } from '@/components/extras/mergeTables';
import YavelUserQrcode from '@/screens/yavel/account/YavelUserQrcode';
import YavelEmailAdd from '@/screens/yavel/email/YavelEmailAdd';
import YavelEmailDetail from '@/screens/yavel/email/YavelEmailDetail';
import YavelEmailEdit from '@/screens/yavel/email/YavelEmailEdit';
import YavelBusAdvisorySelect from '@/screens/yavel/chat/YavelBusAdvisorySelect';
import { CollectionCard } from '@/screens/yavel/chat/cards/CollectionCard';
import YavelChatDetail from '@/screens/yavel/chat/YavelChatDetail';
import YavelRedEnvelopeSend from '@/screens/yavel/chat/YavelRedEnvelopeSend';
import YavelContactAdd from '@/screens/yavel/people/YavelContactAdd';
import YavelContactNewList from '@/screens/yavel/people/YavelContactNewList';
import YavelContacts from '@/screens/yavel/people/YavelContacts';
import YavelContactSelect from '@/screens/yavel/people/YavelContactSelect';
import YavelContactUserInfo from '@/screens/yavel/people/YavelContactUserInfo';
import { sendMail } from '../server/chat/mails';
import { askForFriendship } from '../server/chat/people';
import { addUser, befriend } from '../server/chat/state';
import { ai } from '../server/handlers/ai';
import { messaging } from '../server/handlers/messaging';
import { comeBack, connectStandIn, open, press, tap, type } from './standIn';

jest.mock('@/platform/database', () => jest.requireActual('./chatDatabase'));
jest.mock('@/platform/recorder', () => ({ stopPlaying: () => undefined }));

const person = (nikeName: string) => addUser({ userName: nikeName, nikeName, headPortrait: '', phone: '', companyName: '' });
const [me, friend, colleague, stranger] = ['王芳', '陈静', '曹刚', '孟祥瑞'].map(person);
const { yavelAccount, yavelBusiness, yavelEmail, yavelFriend, yavelGroup } = messaging;

beforeAll(() => {
  connectStandIn([messaging, ai], me!.userName);
  appStore.dispatch({ type: 'GET_YAVEL_USERINFO', userInfo: me! });
  befriend(me!.chatUserId, friend!.chatUserId);
  befriend(me!.chatUserId, colleague!.chatUserId);
  askForFriendship(stranger!, me!.chatUserId, '');
  sendMail(friend!, { reveMailNos: [me!.chatUserId], mailTheme: '盘点' });
});
afterEach(() => {
  Toast.hide();
  jest.restoreAllMocks();
});

/** The methods of a group, so that a test can watch one by its name. */
const methodsOf = (group: object) => group as Record<string, () => unknown>;

const presses: [string, React.ComponentType<any>, object, string | undefined, string, object, string][] = [
  ['a new group', YavelContactSelect, {}, '陈静', '完成(1)', yavelGroup, 'createCommonGroup'],
  ['a consultation', YavelBusAdvisorySelect, {}, '上海春晖装饰有限公司', '开始咨询', yavelBusiness, 'createAdvisoryGroup'],
  ['a new friend', YavelContactNewList, {}, undefined, '接受', yavelFriend, 'applyFriendAgree'],
  ['deleted mails', YavelEmailEdit, { title: '收件箱' }, '全选', '删除', yavelEmail, 'deleteMail'],
];

test.each(presses)('two quick presses ask once for %s', async (_name, Screen, params, first, button, group, method) => {
  const asked = jest.spyOn(methodsOf(group), method);
  open(Screen, params);
  // The last one is there once the list is read.
  if (first) await tap(first, -1);
  const control = await screen.findByText(button);
  // Two presses come before the next drawing.
  act(() => {
    fireEvent.press(control);
    fireEvent.press(control);
  });
  await waitFor(() => expect(asked).toHaveBeenCalled());
  expect(asked).toHaveBeenCalledTimes(1);
});

test('whoever gets collected messages reads all of them, and sees their pictures', () => {
  const message = (msgType: string, sendContent: string) => ({ sendUserNick: '陈静', msgType, sendContent });
  const collectMessage = [message('text', '开户行'), message('file', '框架合同.pdf'), message('image', '/签字.png')];
  render(<CollectionCard content={JSON.stringify({ collectMessage })} />);
  screen.getByText('陈静：开户行');
  screen.getByText('陈静：框架合同.pdf');
  screen.getByLabelText('图片');
});

test('a company that another search does not show is asked for no advice', async () => {
  open(YavelBusAdvisorySelect);
  await tap('上海春晖装饰有限公司');
  const start = () => screen.getByRole('button', { name: '开始咨询' });
  expect(start()).toBeEnabled();
  await type('公司名称', '没有这家公司');
  fireEvent(screen.getByPlaceholderText('公司名称'), 'submitEditing');
  await waitFor(() => expect(screen.queryByText('上海春晖装饰有限公司')).toBeNull());
  expect(start()).toBeDisabled();
});

const Members = (): React.ReactNode => {
  const list = [friend!, colleague!].map(({ chatUserId, nikeName }) => ({ id: String(chatUserId), name: nikeName }));
  return <ChatPickerSheet title="选择提醒的人" list={list} onClose={() => {}} onSubmit={() => {}} />;
};

test.each([
  ['friends', YavelContactSelect],
  ['members of a group', Members],
])('%s are found although the phone has put a blank behind the name', async (_name, Screen) => {
  open(Screen);
  await screen.findAllByText('曹刚');
  await type('搜索', '陈静 ');
  expect(screen.queryAllByText('曹刚')).toEqual([]);
  // The picture of somebody who has none says the name as well.
  expect(screen.getAllByText('陈静').length).toBeGreaterThan(0);
});

test.each([
  ['an answer', () => ({ tag: 'reply', mailTheme: '回复', sendUserMailNo: stranger!.chatUserId, receiver: stranger!.nikeName })],
  [
    'a draft',
    () => {
      yavelEmail.saveMail({ reveMailNos: [stranger!.chatUserId], mailTheme: '草稿' }, me!.userName);
      const [draft] = yavelEmail.queryDraftMailList({}, me!.userName).data;
      return { tag: 'edit', id: draft!.id, mailboxType: '1' };
    },
  ],
])("who joins the receivers of %s takes nobody's place", async (_name, params) => {
  const navigate = open(YavelEmailAdd, params());
  await screen.findByText(stranger!.nikeName);
  await press('选择收件人');
  const mail = screen;
  open(YavelContactSelect, navigate.mock.lastCall![1]);
  await tap(colleague!.nikeName);
  await tap('完成(2)');
  // Friends are sorted by their letters.
  await mail.findByText(/^(孟祥瑞、曹刚|曹刚、孟祥瑞)$/);
});

const Contacts = (props: PageProps): React.ReactNode => (
  <Provider store={appStore}>
    <YavelContacts {...props} />
  </Provider>
);

test("contacts hear of a friend's new name, which stands there until the server has taken it", async () => {
  jest.spyOn(methodsOf(yavelFriend), 'modifyFriendSet').mockImplementationOnce(() => {
    throw '服务器繁忙';
  });
  open(Contacts);
  await screen.findByLabelText(friend!.nikeName);
  const contacts = screen;
  open(YavelContactUserInfo, { uid: friend!.chatUserId });
  await tap('添加');
  fireEvent.changeText(await screen.findByDisplayValue(''), '陈总');
  await tap('确定');
  await screen.findByText('服务器繁忙');
  await tap('确定');
  await contacts.findByLabelText('陈总');
});

const unread: [string, React.ComponentType<any>, object, string][] = [
  ['the contacts', Contacts, yavelFriend, 'queryFriendList'],
  ["somebody's card", YavelContactUserInfo, yavelFriend, 'queryUserBatch'],
  ['a mail', YavelEmailDetail, yavelEmail, 'queryMailDetail'],
  // If a draft could be saved before it is loaded, its text would be lost.
  ['a draft', YavelEmailAdd, yavelEmail, 'queryMailDetail'],
];

test.each(unread)('%s tell a failure from an empty answer', async (_name, Screen, group, method) => {
  jest.spyOn(methodsOf(group), method).mockImplementation(() => {
    throw '服务器繁忙';
  });
  open(Screen, { uid: friend!.chatUserId, id: '1', tag: 'edit', mailboxType: '1' });
  await screen.findByText('加载失败，请下拉重试');
  expect(screen.queryByText(/添加好友|存草稿/)).toBeNull();
});

test('an answer that is put aside keeps the mail that it answers', async () => {
  sendMail(friend!, { reveMailNos: [me!.chatUserId], mailTheme: '对账', mailContent: '1 < 2\n请核对' });
  const [received] = yavelEmail.queryReceiveMailList({}, me!.userName).data;
  open(YavelEmailAdd, { tag: 'reply', id: received!.id, mailboxType: '2', mailTheme: '回复：对账', sendUserMailNo: friend!.chatUserId });
  fireEvent.changeText(await screen.findByLabelText('邮件正文'), '已核对');
  await tap('存草稿');
  await screen.findByText('保存成功');
  const [draft] = yavelEmail.queryDraftMailList({}, me!.userName).data;
  const { mailContent } = yavelEmail.queryMailDetail({ id: draft!.id }, me!.userName);
  expect(mailContent).toMatch(/^已核对\n\n发件人：陈静\n收件人：王芳\n[^]*1 < 2\n请核对$/);
});

test('an agent takes no second question before it has answered', async () => {
  const conversation = new AiConversation({ agentType: 'TASK_AGENT' });
  const answered = conversation.onSend({ type: 'text', content: '一' });
  await expect(conversation.onSend({ type: 'text', content: '二' })).rejects.toMatch('上一个问题');
  await answered;
  expect(conversation.records.map(({ contentStr }) => contentStr)).not.toContain('二');
});

test('an order is confirmed once, and after a lost answer only if the user says so', async () => {
  const chat = jest.spyOn(methodsOf(ai.vodidiAi), 'orderChat');
  open(YavelAiChat, { agentType: 'ORDER_AGENT' });
  await type('消息', '订抛光砖');
  await tap('发送');
  await screen.findByText('确认下单');
  await type('消息', '还没写完');
  chat.mockImplementationOnce(() => {
    throw '网络连接失败，请检查网络后重试';
  });
  await tap('确认下单');
  await screen.findByText('没有收到服务器的回复，可能已经成功，请先核对');
  await tap('确认下单', -1);
  await tap('取消', -1);
  expect(chat).toHaveBeenCalledTimes(2);
  await tap('确认下单', -1);
  await tap('再次提交');
  await screen.findByText('已下单。');
  await tap('确认下单', -1);
  expect(chat).toHaveBeenCalledTimes(3);
  expect(screen.getByDisplayValue('还没写完')).toBeTruthy();
});

test('no order is placed that the user has not read, since its proposal was lost on the way', async () => {
  const { orderChat } = ai.vodidiAi;
  const conversation = new AiConversation({ agentType: 'ORDER_AGENT' });
  const say = (content: string) => conversation.onSend({ type: 'text', content });
  const shown = () => conversation.records.map(({ contentStr }) => contentStr);
  const loseNext = () =>
    jest.spyOn(ai.vodidiAi, 'orderChat').mockImplementationOnce((question) => {
      orderChat(question);
      throw '网络连接失败，请检查网络后重试';
    });
  await say('订抛光砖100片');
  loseNext();
  await say('改订抛光砖50片');
  await expect(say('确认下单')).rejects.toBe('对话有新的回复，请先核对');
  expect(shown()).toHaveLength(4);
  loseNext();
  await say('确认下单');
  await expect(say('确认下单')).rejects.toBe('对话有新的回复，请先核对');
  expect(shown().at(-1)).toBe('已下单。');
});

test('whoever left while an agent was answering finds the answer', async () => {
  let answer = (): void => undefined;
  const answered = new Promise<void>((resolve) => void (answer = resolve));
  jest.spyOn(methodsOf(ai.vodidiAi), 'taskChat').mockImplementation(() => answered.then(() => ({ contentStr: '三项' })));
  open(YavelAiChat, { agentType: 'TASK_AGENT' });
  await type('消息', '今天有几项任务');
  await tap('发送');
  screen.unmount();
  open(YavelAiChat, { agentType: 'TASK_AGENT', sessionId: lastSession('TASK_AGENT') });
  await screen.findByLabelText('思考中');
  answer();
  await screen.findByText('三项');
});

test('a question that no agent has answered stands in the input again', async () => {
  jest.spyOn(methodsOf(ai.vodidiAi), 'taskChat').mockImplementationOnce(() => {
    throw '网络连接失败，请检查网络后重试';
  });
  open(YavelAiChat, { agentType: 'TASK_AGENT' });
  await type('消息', '明天有几项任务');
  await tap('发送');
  await screen.findByText('网络连接失败，请检查网络后重试');
  expect(await screen.findByDisplayValue('明天有几项任务')).toBeTruthy();
  await tap('发送');
  await waitFor(() => expect(screen.queryByDisplayValue('明天有几项任务')).toBeNull());
});

test('what was spoken joins what was typed meanwhile, and a second press begins no new recording', async () => {
  let recognise = (_text: string): void => undefined;
  const spoken = new Promise<string>((resolve) => void (recognise = resolve));
  const listen = jest.spyOn(voiceService, 'voiceInput').mockResolvedValue(true);
  jest.spyOn(voiceService, 'stopVoiceInput').mockReturnValue(spoken);
  open(YavelAiChat, { agentType: 'SALE_ASSISTANT' });
  await press('语音输入');
  const control = await screen.findByLabelText('说完了');
  fireEvent.press(control);
  fireEvent.press(control);
  await press('语音输入');
  expect(listen).toHaveBeenCalledTimes(1);
  await type('消息', '本月，');
  await act(async () => recognise('瓷砖卖了多少'));
  expect(screen.getByDisplayValue('本月，瓷砖卖了多少')).toBeTruthy();
});

test('an answer whose reading is stopped while it is converted into speech is not heard', async () => {
  let convert = (_address: string): void => undefined;
  jest.spyOn(voiceService, 'textToVideo').mockReturnValue(new Promise((resolve) => void (convert = resolve)));
  const play = jest.spyOn(voiceService, 'audioPlay').mockResolvedValue();
  const reading = voiceService.readAloudChunk(['库存充足。'], '');
  voiceService.stopProcess();
  convert('sample.aac');
  await reading;
  expect(play).not.toHaveBeenCalled();
});

const table = (columns: string, ...rows: string[]): string =>
  `<table>${[columns, ...rows].map((row) => `<tr><td>${row.replace(',', '</td><td>')}</td></tr>`).join('')}</table>`;

test('tables of an answer that have the same columns become one', () => {
  const spaced = table('商品,数量', 'b,2', 'c,3').replace('</td><td>', '</td>\n<td>');
  const answer = `<p>库存</p>${table('商品,数量', 'a,1')}${table('商品,单价', 'a,9')}${spaced}`;
  expect(mergeTables(answer)).toBe(`<p>库存</p>${table('商品,数量', 'a,1', 'b,2', 'c,3')}${table('商品,单价', 'a,9')}`);
});

const Card = (props: PageProps): React.ReactNode => (
  <Provider store={appStore}>
    <YavelUserQrcode {...props} />
  </Provider>
);

test("the user's own code is drawn once it is known who they are", async () => {
  appStore.dispatch({ type: 'GET_YAVEL_USERINFO', userInfo: {} });
  open(Card);
  expect(screen.queryByLabelText('二维码')).toBeNull();
  act(() => void appStore.dispatch({ type: 'GET_YAVEL_USERINFO', userInfo: me! }));
  expect(screen.getByLabelText('二维码')).toBeTruthy();
});

test('who types a number with a pause can go on, and finds whom the whole number names', async () => {
  const { searchFriendAdd: find } = yavelAccount;
  let answerFirst = (): void => undefined;
  const first = new Promise<void>((resolve) => void (answerFirst = resolve));
  const search = jest.spyOn(methodsOf(yavelAccount), 'searchFriendAdd') as jest.Mock;
  search.mockImplementationOnce(() => first.then(() => [friend])).mockImplementation(find);
  const wait = jest.spyOn(ToastLoading, 'show');
  open(YavelContactAdd);
  const input = screen.getByLabelText('手机号或账号');
  const type = (text: string): void => {
    fireEvent.changeText(input, text);
    fireEvent(input, 'submitEditing');
  };
  type('1');
  await waitFor(() => expect(search).toHaveBeenCalledTimes(1));
  expect(wait).not.toHaveBeenCalled();
  type(stranger!.chatUserId);
  await screen.findByText('孟祥瑞');
  await act(async () => answerFirst());
  expect(screen.queryByText('陈静')).toBeNull();
});

test('a conversation opens whatever stands in it', async () => {
  for (const level of ['error', 'debug'] as const) jest.spyOn(console, level).mockImplementation();
  const store = (chatMsgType: number, text: string) =>
    chatDb.save({
      content: { commMessage: { msgId: text, chatMsgType, chatType: 1, chatBusType: 41, msgFromUser: friend!.chatUserId }, text },
      uid: me!.chatUserId,
      des: 1,
      date: 1,
    });
  await store(4, JSON.stringify({ title: '采购单', body: [{ value: '已到货' }, { key: '单号:', value: 'A1' }] }));
  await store(4, JSON.stringify({ title: '退货单', body: '{}' }));
  await store(4, JSON.stringify({ title: '盘点单', body: null }));
  await store(1, '在吗');
  open(YavelChatDetail, { id: friend!.chatUserId, type: 1 });
  await screen.findByText('在吗');
  expect(screen.getByText('已到货')).toBeTruthy();
  expect(screen.getByText('盘点单')).toBeTruthy();
  expect(screen.getByText('单号：A1')).toBeTruthy();
  expect(screen.getByText(/^这条记录无法显示/)).toBeTruthy();
});

describe('a conversation counts as read', () => {
  const chat = { uid: me!.chatUserId, friend: friend!.chatUserId, msgType: 1 };
  const receive = async (text: string): Promise<void> => {
    const commMessage = { msgId: text, chatMsgType: 1, chatType: 1, msgFromUser: chat.friend };
    await chatDb.save({ content: { commMessage, text }, uid: chat.uid, des: 1, date: 2 });
    events.post('freshNewMessage', {});
  };
  const isRead = async (): Promise<void> => {
    await waitFor(async () => expect(await chatDb.hasUnread(chat)).toBe(false));
  };

  test('as far as its reader has seen it', async () => {
    const told = jest.spyOn(methodsOf(messaging.yavelCommon), 'messageRead');
    open(YavelChatDetail, { id: chat.friend, type: 1 });
    await receive('到了');
    await screen.findByText('到了');
    await isRead();
    const scrollTo = (y: number): void => {
      const size = { width: 390, height: 800 };
      fireEvent.scroll(screen.getByText('到了'), {
        nativeEvent: { contentOffset: { x: 0, y }, contentSize: size, layoutMeasurement: size },
      });
    };
    told.mockClear();
    scrollTo(900);
    await receive('马上来签字');
    await screen.findByText('马上来签字');
    expect(told).not.toHaveBeenCalled();
    scrollTo(0);
    await isRead();

    told.mockClear();
    const { currentState } = AppState;
    AppState.currentState = 'background';
    await receive('改到三点了');
    await screen.findByText('改到三点了');
    expect(told).not.toHaveBeenCalled();
    AppState.currentState = currentState;
    await comeBack(1);
    await isRead();
  });

  test.each([
    [
      'the device is connected again',
      (): void => {
        missAnswer();
        const [[tellOfNetwork]] = (addNetworkStateListener as jest.Mock).mock.calls;
        tellOfNetwork({ type: 'WIFI', isConnected: true });
      },
    ],
    ['the line is back, though Wi-Fi never broke', (): void => void pullOfflineMessage()],
  ])('once %s, if it was opened without a network', async (how, recover) => {
    jest.spyOn(methodsOf(messaging.yavelCommon), 'messageRead').mockImplementationOnce(() => {
      throw '网络连接失败，请检查网络后重试';
    });
    await receive(`在三号门，${how}`);
    open(YavelChatDetail, { id: chat.friend, type: 1 });
    await screen.findByText('网络连接失败，请检查网络后重试');
    screen.unmount();
    await receive(`还在等，${how}`);
    expect(await chatDb.getMsgCount(chat)).toBeGreaterThan(1);
    recover();
    // What has come since is still to be read.
    await waitFor(async () => expect(await chatDb.getMsgCount(chat)).toBe(1));
  });
});

test('a text that could not be sent stands in the input again', async () => {
  jest.spyOn(chatDb, 'saveOutgoing').mockRejectedValueOnce(new Error('disk I/O error'));
  jest.spyOn(console, 'debug').mockImplementation();
  open(YavelChatDetail, { id: friend!.chatUserId, type: 1 });
  await type('消息', '明天到货');
  await tap('发送');
  await screen.findByText('消息未发送，请重试');
  expect(screen.getByDisplayValue('明天到货')).toBeTruthy();
});

test('a message of an earlier visit is no longer on its way once the server has it', async () => {
  const commMessage = { chatMsgType: 1, chatType: 1, msgFromUser: me!.chatUserId, msgToUser: colleague!.chatUserId };
  const record = { content: { commMessage, text: '已发货' }, uid: me!.chatUserId, des: 0 as const, date: 1 };
  await chatDb.saveOutgoing(record, { session: '1', type: 1, message: {} });
  open(YavelChatDetail, { id: colleague!.chatUserId, type: 1 });
  await screen.findByText('发送中');
  await chatDb.updateMsgId('s1', 2, '1');
  events.post('messageAnswered', { isTaken: true });
  await waitFor(() => expect(screen.queryByText('发送中')).toBeNull());
});

test('a message that was taken back is gone at once, also while the chat is not connected', async () => {
  jest.spyOn(methodsOf(messaging.yavelCommon), 'messageRecallCheck').mockReturnValue(true);
  const recalled = jest.spyOn(methodsOf(messaging.yavelCommon), 'messageRecall').mockReturnValue(undefined);
  const commMessage = { msgId: 's2', chatMsgType: 1, chatType: 1, msgFromUser: me!.chatUserId, msgToUser: colleague!.chatUserId };
  await chatDb.save({ content: { commMessage, text: '发错了' }, uid: me!.chatUserId, des: 0, date: Math.floor(Date.now() / 1000) });
  open(YavelChatDetail, { id: colleague!.chatUserId, type: 1 });
  fireEvent(await screen.findByText('发错了'), 'longPress');
  await tap('撤回');
  await waitFor(() => expect(screen.queryByText('发错了')).toBeNull());
  expect(recalled).toHaveBeenCalledTimes(1);
});

test('a red envelope is sent once, and after a lost answer only if the user says so', async () => {
  const sent = jest.spyOn(methodsOf(messaging.yavelCommon), 'sendRedEnvelope').mockImplementationOnce(() => {
    throw '网络连接失败，请检查网络后重试';
  });
  open(YavelRedEnvelopeSend, { chatUserId: friend!.chatUserId });
  fireEvent.changeText(screen.getByLabelText('总金额（元）'), '5');
  const control = screen.getByText('塞钱进红包');
  act(() => {
    fireEvent.press(control);
    fireEvent.press(control);
  });
  await screen.findByText('没有收到服务器的回复，可能已经成功，请先核对');
  // The second press was ignored.
  expect(screen.queryByText(/^上次提交没有收到回复/)).toBeNull();
  await tap('塞钱进红包');
  await tap('取消');
  expect(sent).toHaveBeenCalledTimes(1);
  await tap('塞钱进红包');
  await tap('再次提交');
  await waitFor(() => expect(sent).toHaveBeenCalledTimes(2));
});

test('a red envelope takes whole cents', async () => {
  const sent = jest.spyOn(methodsOf(messaging.yavelCommon), 'sendRedEnvelope');
  open(YavelRedEnvelopeSend, { chatUserId: friend!.chatUserId });
  for (const money of ['0.005', '8.88']) {
    fireEvent.changeText(screen.getByLabelText('总金额（元）'), money);
    await tap('塞钱进红包');
  }
  await waitFor(() => expect(sent.mock.calls).toEqual([[expect.objectContaining({ money: '8.88' }), me!.userName]]));
});
