import type { Collected } from '@/api/yavelCollection';
import { formatDate, timestamp } from '@/core/unit/dates';
import { random } from '@/core/unit/random';
import { isFull } from '@/core/unit/texts';
import { warn } from '@/core/unit/warn';
import { appStore } from '@/core/store/appStore';
import { chatTypes, messageTypes } from './chatTypes';
import { currentClient } from './client';
import { checkLength } from './codec';
import { findPeer } from './friendship';
import { inTurn } from './inTurn';
import { isNew, sendWaiting, whenAnswered } from './outbox';
import { contentOf } from './receiveMsg';
import type { AttachedFile, ChatHeader, Contact, DecodedMessage, Peer, Person } from './records';
import { socket } from './socket';
import { chatDb } from './store/chatDb';

/** A message from the input bar. Its files are already uploaded. */
export type NewMessage =
  | { type: 'text'; content: string }
  | { type: 'image'; content: string }
  | { type: 'file'; content: AttachedFile }
  | { type: 'card'; content: Contact }
  | { type: 'collection'; content: Collected }
  /** A text that mentions members of the group. */
  | { type: 'reminder'; content: string; aitList: { chatUserId: string }[]; isAll?: boolean };

/** The user or group that gets the message, and the chat type. */
export interface Target {
  id: string;
  type: number;
  /** The peer as the user sees it. Without a name, the server may be asked for it, which takes time. */
  peer?: Pick<Peer, 'name' | 'avatar' | 'groupType'>;
}

function fieldsOf(message: NewMessage): DecodedMessage {
  switch (message.type) {
    case 'text':
      return { text: message.content };
    case 'image':
      return { imgType: message.content.split('.').pop(), address: message.content };
    case 'reminder':
      return { reminderContent: message.content, isAll: message.isAll ?? false };
    default:
      return { ...message.content };
  }
}

/** A unique id of 30 digits: the time, then random digits. */
const newSession = (): string => String(Date.now()) + Array.from({ length: 17 }, () => random(0, 9)).join('');

function getSelf(): Person {
  const { chatUserId, nikeName = '', headPortrait = '' } = appStore.getState().yavel.userInfo;
  if (!chatUserId) throw '聊天还没有连接，请稍后再发送';
  return { id: String(chatUserId), name: nikeName, avatar: headPortrait };
}

export interface Sent {
  /** The id of the message's row in the store. */
  cid: number;
  /** Resolves when the server has answered. The row then shows whether the server accepted the message. */
  answered: Promise<void>;
}

const inOrder = inTurn();

async function store(message: NewMessage, { id, type, peer: known }: Target): Promise<Sent> {
  const self = getSelf();
  const peer = String(id);
  const commMessage: ChatHeader = {
    chatMsgType: messageTypes[message.type],
    chatType: type,
    msgFromUser: self.id,
    ...(type === chatTypes.GROUP ? { groupId: peer } : { msgToUser: peer }),
    ...(message.type === 'reminder' && { remindUsers: message.aitList.map(({ chatUserId }) => chatUserId) }),
    sendDate: formatDate(Date.now(), 'YYYY-MM-DD HH:mm:ss'),
  };
  const record = { commMessage, ...fieldsOf(message) };
  const outgoing = { session: newSession(), type: messageTypes[message.type], message: record };
  checkLength(outgoing.type, record);
  const userL = known?.name ? { id: peer, isExist: true, ...known } : await findPeer(peer, type);
  const stored = { content: contentOf(record, self), userD: self, userL, uid: self.id, des: 0 as const, date: timestamp() };
  isNew(outgoing.session);
  const cid = await chatDb.saveOutgoing(stored, outgoing);
  return { cid, answered: whenAnswered(outgoing.session) };
}

/** A refusal already has a text for the user. Other errors come from the database, and the user gets a text of our own. */
function tell(error: unknown): never {
  if (typeof error === 'string') throw error;
  warn('DB error', error);
  throw isFull(error) ? '存储空间不足，消息未发送' : '消息未发送，请重试';
}

/**
 * Stores a message and sends it, at once or when there is a connection. Rejects with a text if the message is empty or too long, or if the
 * device could not store it.
 */
export async function send(message: NewMessage, target: Target): Promise<Sent> {
  if (!message.content) throw '不能发送空消息';
  const sent = await inOrder(() => store(message, target)).catch(tell);
  void sendWaiting();
  if (!currentClient()) socket.conn().catch(() => undefined);
  return sent;
}
