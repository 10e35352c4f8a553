import { toRecord } from '@/core/requests/records';
import { messageTypes, systemTypes, systemUser } from './chatTypes';
import type { ChatListRow, SystemRecord } from './records';

const labels: Record<number, string | undefined> = { 2: '[图片]', 3: '[文件]', 4: '[模版消息]', 6: '[个人名片]', 7: '[收藏内容]' };

/** The record in a stored JSON text, in the same form as the server's answers. Undefined for plain text. */
export function parseRecord<T extends object>(text: string | null | undefined): Partial<T> | undefined {
  if (!text?.startsWith('{')) return undefined;
  try {
    return toRecord(JSON.parse(text)) as Partial<T>;
  } catch {
    return undefined;
  }
}

export interface Reminder {
  reminderContent: string;
  remindUsers: (string | number)[];
  isAll: boolean;
  msgFromUser: { uid: string | number; nickname: string };
}

type LastMessage = Pick<ChatListRow, 'chat_last_msg' | 'chat_last_msg_type' | 'chat_num'>;
type Reader = { chatUserId?: string };

type Id = string | number | null | undefined;
const isSame = (one: Id, other: Id): boolean => one != null && other != null && String(one) === String(other);

const namesReader = ({ remindUsers, isAll, msgFromUser }: Partial<Reminder>, reader: Reader): boolean =>
  isAll ? !isSame(msgFromUser?.uid, reader.chatUserId) : Boolean(remindUsers?.some((user) => isSame(user, reader.chatUserId)));

const mark = '[有人 @ 我] ';

function showReminder(reminder: Partial<Reminder>, row: LastMessage, reader: Reader): string {
  const { reminderContent = '', msgFromUser } = reminder;
  const content = msgFromUser?.nickname ? `${msgFromUser.nickname}：${reminderContent}` : reminderContent;
  return namesReader(reminder, reader) && row.chat_num > 0 ? mark + content : content;
}

/** The last message stands behind the mark until the reader has seen who names them, whatever was said since. */
export function withMention(
  preview: string,
  { chat_reminders: unread = '[]' }: Pick<ChatListRow, 'chat_reminders'>,
  reader: Reader,
): string {
  const isNamed = (JSON.parse(unread) as string[]).some((text) => namesReader(parseRecord<Reminder>(text) ?? {}, reader));
  return isNamed && !preview.startsWith(mark) ? mark + preview : preview;
}

/** A conversation's last message in one line. System messages stay as they are stored, for `showSystemMsg`. */
export function showBaseMsg(row: LastMessage, reader: Reader = {}): string {
  const { chat_last_msg: text, chat_last_msg_type: type } = row;
  if (type === messageTypes.reminder) {
    const reminder = parseRecord<Reminder>(text);
    if (reminder) return showReminder(reminder, row, reader);
  }
  if (type === messageTypes.template && parseRecord<{ templateMsgType: string }>(text)?.templateMsgType === 'RED_ENVELOPE') return '[红包]';
  return labels[type] ?? text ?? '';
}

function actorOf({ msgFromUser, msgFromName, msgToUser }: Partial<SystemRecord>): string {
  if (isSame(msgFromUser, systemUser.id)) return '管理员';
  return isSame(msgFromUser, msgToUser) ? '你' : `“${msgFromName ?? ''}”`;
}

function showRedEnvelope({ msgToUser, sendUserId, sendUserName, receiveUserName, isFinishReceive }: Partial<SystemRecord>): string {
  const text = isSame(msgToUser, sendUserId) ? `${receiveUserName ?? ''}领取了你的红包` : `你领取了${sendUserName ?? ''}的红包`;
  return Number(isFinishReceive) === 1 ? `${text}，红包已经领取完毕` : text;
}

/** The text of a stored system message for the user. */
export function showSystemMsg(text: string): string;
/** With `asRecord`, a message about a red envelope is returned as a record. */
export function showSystemMsg(text: string, asRecord: boolean): string | Partial<SystemRecord>;
export function showSystemMsg(text: string, asRecord = false): string | Partial<SystemRecord> {
  const record = parseRecord<SystemRecord>(text);
  if (!record) return text;
  const actor = actorOf(record);
  const isReader = isSame(record.message, record.msgToUser);
  const object = isReader ? '你' : `“${record.msgOperateName ?? ''}”`;
  switch (Number(record.msgType)) {
    case systemTypes.FriendAgree:
      return `你已添加了${record.msgFromName ?? ''}，现在可以开始聊天了。`;
    case systemTypes.FriendAdd:
      return `你已添加了${record.msgFromName || '该好友'}，现在可以开始聊天了。`;
    case systemTypes.GroupUserAdd:
      return `${actor}邀请${object}加入了群聊`;
    case systemTypes.GroupUserRemove:
      return isReader ? `${object}被${actor}移出群聊` : `${actor}将${object}移出了群聊`;
    case systemTypes.GroupDelete:
      return isSame(record.msgFromUser, systemUser.id) ? '该群已被系统解散' : `${actor}解散了群`;
    case systemTypes.GroupUpdate:
      return `${actor}修改群名为“${record.message ?? ''}”`;
    case systemTypes.RedEnvelopeReceive:
      return asRecord ? record : showRedEnvelope(record);
    case systemTypes.MessageRecall:
      return `${actor}撤回了一条消息`;
    case systemTypes.SystemTaskCollaboration:
      return record.notifyContent ?? '';
    default:
      return '';
  }
}
