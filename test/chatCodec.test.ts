import { getChatTempType, sysMsgProtoList } from '@/chat/chatTypes';
import { type CipherKey, decodeMap } from '@/chat/ciphers';
import { chatFrame, openFrame, responseFrame, systemFrame } from '@/chat/codec';
import { FrameReader, getMsgHeader } from '@/chat/frames';
import { showBaseMsg, showSystemMsg } from '@/chat/previews';
import { encode } from '@/chat/protocol/protocol';

const key = '1234567890123456';
const aes: CipherKey = { key, type: 'AES' };
const hex = (bytes: Uint8Array): string => Buffer.from(bytes).toString('hex');
const readOne = (frame: Uint8Array) => new FrameReader().read(frame)[0]!;

const between = { chatType: 1, msgFromUser: '1001', msgToUser: '1002' };
const seenBetween = { ...between, chatType: 'SINGLE' };

test.each([
  ['DES', '00000702', '124be2c7196d5e1677a3eb11bae69de640eda4955a68613f'],
  ['DESede', '00000702', 'ebebfd5d96a76fc1c345937bfd597b32a7e4c92a22487253'],
  ['AES', '00000800', '6ccb031e3f9482cda7851246ea8f77eaea4973c705ac55bd581516ced2ceaac8'],
] as const)('a frame under %s', (type, length, payload) => {
  const frame = chatFrame(1, { commMessage: { ...between, chatMsgType: 1 }, text: '你好' }, '123', { key, type });
  expect(hex(frame)).toBe('0001010001010001' + '010203'.padEnd(60, '0') + length + '000100010001' + payload);
  expect(openFrame(readOne(frame), { key, type })).toEqual({ commMessage: { ...seenBetween, chatMsgType: 1 }, text: '你好' });
});

/** The bytes of each message, and the message that is read back if it differs. */
const messages: [type: number, payload: string, message: object, seen?: object][] = [
  [1, '0a0a1001180120e90728ea071206e4bda0e5a5bd', { text: '你好' }],
  [2, '0a0a1002180120e90728ea0712036a70671a062f612e6a7067', { imgType: 'jpg', address: '/a.jpg' }],
  [
    3,
    '0a0a1003180120e90728ea071205612e7064661a037064662080e497d0122a062f612e706466',
    { fileName: 'a.pdf', fileType: 'pdf', fileSize: '5000000000', address: '/a.pdf' },
  ],
  [
    4,
    '0a071004180c28ea071a06e79b98e782b932060a016b1201765802',
    // The protocol has no name for this chat type.
    { commMessage: { chatType: 12, msgToUser: '1002' }, title: '盘点', body: [{ key: 'k', value: 'v' }], templateMsgType: 2 },
    { commMessage: { chatType: 12, msgToUser: '1002' }, templateMsgType: 'OUT_PLAN' },
  ],
  [6, '0a0a1006180120e90728ea0710eb071a06e78e8be88ab3', { chatUserId: 1003, nickName: '王芳' }],
  [
    7,
    '0a03e7bea41809220a1007180120e90728ea072a0a0a03e69d8e2203e5a5bd',
    { msgSources: '群', collectId: '9', collectMessage: [{ sendUserNick: '李', sendContent: '好' }] },
  ],
  [
    8,
    '0a101008180120e90728ea074204eb07ec071206e5bc80e4bc9a1801',
    { commMessage: { ...between, remindUsers: ['1003', '1004'] }, reminderContent: '开会', isAll: true },
    { commMessage: { ...seenBetween, remindUsers: ['1003', '1004'] } },
  ],
  [9, '0a0a1009180120e90728ea07100318bc0522062f762e616163', { voiceDuration: '3', voiceSize: '700', voiceAddress: '/v.aac' }],
];
test.each(messages)('a message of type %i', (type, payload, message, seen = {}) => {
  const given = { commMessage: between, ...message };
  const frame = chatFrame(type, { ...given, commMessage: { ...given.commMessage, chatMsgType: type } }, '', aes);
  expect(hex(decodeMap.AES(readOne(frame).payload, key))).toBe(hex(Uint8Array.of(0, type)) + payload);
  const expected: { commMessage: object } = { commMessage: seenBetween, ...message, ...seen };
  expect(openFrame(readOne(frame), aes)).toEqual({ ...expected, commMessage: { ...expected.commMessage, chatMsgType: type } });
});

test('only versions that know them carry the named members', () => {
  const frame = chatFrame(1, { commMessage: { remindUsers: [1003] }, text: 'a' }, '', aes);
  expect(openFrame(readOne(frame), aes).commMessage).toEqual({ chatMsgType: 1 });
});

test.each([
  ['好\ud83d', '好\ufffd'],
  ['\ude00好', '\ufffd好'],
  ['😀', '😀'],
])('a text that was cut off amid a character can be read: %#', (text, read) => {
  const record = { collectMessage: [{ sendContent: text }] };
  expect(openFrame(readOne(chatFrame(7, record, '', aes)), aes)).toMatchObject({ collectMessage: [{ sendContent: read }] });
  expect(hex(encode('Text', { text }))).toContain(Buffer.from(read).toString('hex'));
});

test.each(Object.entries(sysMsgProtoList))('a system message of type %s', (type) => {
  const message = { systemMessage: { msgId: '7', systemMsgType: Number(type), sendDate: '2026-12-01 08:00:00', toUserId: '1001' } };
  expect(openFrame(readOne(systemFrame(Number(type), message, '', aes)), aes)).toEqual(message);
});

describe('the header', () => {
  test.each([
    [1, 100, '123', [1, 2, 3], [0, 1, 4, 8]],
    [3, 9951, 'a7b', [0, 7, 0], [9, 9, 9, 9]],
    [1, 0, '', [0, 0, 0], [0, 0, 4, 8]],
  ])('of frame type %i with %i bytes for "%s"', (type, length, id, idDigits, lengthDigits) => {
    const rest = Array.from({ length: 27 }, () => 0);
    expect([...getMsgHeader(type, length, id)]).toEqual([
      0,
      1,
      1,
      0,
      1,
      1,
      0,
      1,
      ...idDigits,
      ...rest,
      ...lengthDigits,
      0,
      1,
      0,
      1,
      0,
      type,
    ]);
  });

  test('refuses what its length field cannot hold', () => {
    expect(() => chatFrame(1, { text: '长'.repeat(3400) }, '', aes)).toThrow('内容过长');
  });
});

describe('the stream', () => {
  const sessions = ['1', '22', '333'].map((id) => id.padEnd(30, '0'));
  const stream = Uint8Array.from(sessions.flatMap((session) => [...responseFrame({ msg: '成功' }, session, aes)]));

  test.each([1, 7, 48, 100, 1000])('is read in pieces of %i bytes', (size) => {
    const reader = new FrameReader();
    const pieces = Array.from({ length: Math.ceil(stream.length / size) }, (_, index) => stream.subarray(index * size, (index + 1) * size));
    const frames = pieces.flatMap((piece) => reader.read(piece));
    expect(frames.map(({ session }) => session)).toEqual(sessions);
    expect(frames.map((frame) => openFrame(frame, aes).msg)).toEqual(['成功', '成功', '成功']);
  });

  test('ends where it is damaged', () => {
    expect(() => new FrameReader().read(stream.subarray(1))).toThrow('no frame');
  });
});

test.each([
  ['2', 1, 42],
  [0, 'TASK_NOTICE', 446],
  [undefined, 5, 441],
  ['RED_ENVELOPE', 2, 44],
  [0, 7, 45],
])('a template of type %s in chat type %s has business type %i', (template, chat, expected) => {
  expect(getChatTempType(template, chat)).toBe(expected);
});

describe('the last message in one line', () => {
  const reminder = { reminderContent: '开会', remindUsers: [1], msgFromUser: { uid: 2, nickname: '王芳' } };
  test.each([
    ['a text that looks like a record', 1, '{"a":1}', 0, '{"a":1}'],
    ['a picture', 2, '/a.jpg', 0, '[图片]'],
    ['a template', 4, '{"templateMsgType":"APPROVAL"}', 0, '[模版消息]'],
    ['a red envelope', 4, '{"templateMsgType":"RED_ENVELOPE"}', 0, '[红包]'],
    ['an unread reminder of the reader', 8, JSON.stringify(reminder), 1, '[有人 @ 我] 王芳：开会'],
    ['a read one', 8, JSON.stringify(reminder), 0, '王芳：开会'],
    ['one of somebody else', 8, JSON.stringify({ ...reminder, remindUsers: [3] }), 1, '王芳：开会'],
    ['one of everybody by the reader', 8, JSON.stringify({ ...reminder, isAll: true, msgFromUser: { uid: 1 } }), 1, '开会'],
    ['a damaged record', 8, '{"reminder', 1, '{"reminder'],
  ])('of %s', (_, type, text, unread, expected) => {
    const row = { chat_last_msg: text, chat_last_msg_type: type, chat_num: unread };
    expect(showBaseMsg(row, { chatUserId: '1' })).toBe(expected);
  });
});

describe('a system message tells', () => {
  const wang = { msgFromUser: 2, msgFromName: '王芳', msgToUser: '1' };
  test.each([
    ['of a new friend', { msgType: 2 }, '你已添加了该好友，现在可以开始聊天了。'],
    ['the reader of an invitation', { ...wang, msgType: 4, message: 1 }, '“王芳”邀请你加入了群聊'],
    ['the reader of a removal', { ...wang, msgType: 5, message: 1 }, '你被“王芳”移出群聊'],
    ['others of a removal', { ...wang, msgType: 5, message: 3, msgOperateName: '李雷' }, '“王芳”将“李雷”移出了群聊'],
    ['of a new name by the reader', { msgType: 7, msgFromUser: 1, msgToUser: 1, message: '仓库' }, '你修改群名为“仓库”'],
    ['of the end of a group', { msgType: 6, msgFromUser: 99 }, '该群已被系统解散'],
    [
      'the sender of an empty envelope',
      { msgType: 8, msgToUser: 1, sendUserId: 1, receiveUserName: '李雷', isFinishReceive: 1 },
      '李雷领取了你的红包，红包已经领取完毕',
    ],
    ['of a recall', { ...wang, msgType: 9 }, '“王芳”撤回了一条消息'],
    ['nothing of what it does not know', { msgType: 55 }, ''],
  ])('%s', (_, record, expected) => {
    expect(showSystemMsg(JSON.stringify(record))).toBe(expected);
  });
});
