import { chatTypes, getChatType, messageTypes, systemTypes, systemUser } from '@/chat/chatTypes';
import type { ChatHeader, DecodedMessage, Response, SystemNews, Template } from '@/chat/records';
import { deliver, handOver } from './mailboxes';
import { areFriends, type ChatUser, findGroup, findUser, isMember, users } from './state';

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** "YYYY-MM-DD HH:mm:ss" */
export function dateText(date = new Date()): string {
  const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(twoDigits).join('-');
  return `${day} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(':')}`;
}

let lastMessage = 0;
const newMessageId = (): string => `${Date.now()}-${++lastMessage}`;

export interface Taken {
  type: number;
  message: DecodedMessage;
  sender: string;
  receivers: string[];
  groupId?: string;
  takenAt: number;
}

/** All accepted messages, so that they can be recalled or kept. */
const taken = new Map<string, Taken>();
export const findMessage = (msgId: unknown): Taken | undefined => taken.get(String(msgId));
/** The answers by sender and session. They show that a repeated message was already accepted. */
const answers = new Map<string, Response>();

/** The receivers of a message, or the reason why nobody receives it. */
function receiversOf(sender: string, { chatType, msgToUser, groupId }: ChatHeader): string[] | string {
  const type = getChatType(chatType);
  if (type >= chatTypes.BUSINESS_NOTICE) return '通知只能由系统发送';
  if (type === 2) {
    const group = findGroup(groupId);
    if (!group || !isMember(group, sender)) return '你已不在该群聊中';
    return group.members.map((member) => member.chatUserId).filter((id) => id !== sender);
  }
  const receiver = findUser(msgToUser);
  if (!receiver) return '对方账户不存在';
  if (type === 1 && !areFriends(sender, receiver.chatUserId)) return '对方还不是你的好友';
  return [receiver.chatUserId];
}

/** Accepts a client's message and delivers it. A repeated message is delivered only once. */
export function takeMessage(sender: ChatUser, session: string, type: number, message: DecodedMessage): Response {
  const known = answers.get(sender.chatUserId + session);
  if (known) return known;
  const { commMessage: header = {} } = message;
  const receivers = receiversOf(sender.chatUserId, header);
  if (typeof receivers === 'string') return { code: 1, msg: receivers };
  const msgId = newMessageId();
  const now = new Date();
  const groupId = getChatType(header.chatType) === 2 ? String(header.groupId) : undefined;
  taken.set(msgId, { type, message, sender: sender.chatUserId, receivers, groupId, takenAt: now.getTime() });
  for (const receiver of receivers) {
    const commMessage = { ...header, msgId, msgFromUser: sender.chatUserId, msgToUser: receiver, sendDate: dateText(now) };
    deliver(receiver, type, { ...message, commMessage });
  }
  const answer = { code: 0, msg: '成功', recvDate: String(now.getTime()), data: { msgId } };
  answers.set(sender.chatUserId + session, answer);
  return answer;
}

/** Tells one user of a change: a new friend, a renamed group, a message taken back. */
export function notify(userId: string, type: number, news: SystemNews): void {
  const systemMessage = { msgId: newMessageId(), systemMsgType: type, sendDate: dateText(), toUserId: userId };
  deliver(userId, type, { systemMessage, ...news });
}

interface Place {
  chatType: number;
  /** The sender. If undefined, it is the system. */
  from?: string;
  /** The friend to whom the message is addressed, if another user reads it. */
  to?: string;
  groupId?: string;
}

/** Sends a notice, or news of a business record to a group. */
export function sendTemplate(userId: string, { chatType, from = systemUser.id, to = userId, groupId }: Place, template: Template): void {
  const sendDate = dateText();
  const commMessage = { msgId: newMessageId(), chatType, msgFromUser: from, msgToUser: to, groupId, sendDate };
  deliver(userId, messageTypes.template, { commMessage: { ...commMessage, chatMsgType: messageTypes.template }, sendDate, ...template });
}

/** Sends a notice about an approval to the messaging user of an account. */
export function sendNotice(userName: string, template: Template): void {
  const user = users.find((each) => each.userName === userName);
  if (user) sendTemplate(user.chatUserId, { chatType: chatTypes.APPROVAL_MESSAGE }, template);
}

/** As long as clients offer it. */
const recallWindow = 3 * 60_000;

export const isRecallable = (msgId: unknown): boolean => Date.now() - (taken.get(String(msgId))?.takenAt ?? 0) <= recallWindow;

/** Recalls a message from all users, whether they have received it or not. */
export function recall(sender: string, msgId: string): void {
  const message = taken.get(msgId);
  if (message?.sender !== sender) throw '消息不存在';
  if (!isRecallable(msgId)) throw '消息发送已超过3分钟，不能撤回';
  const { receivers, groupId } = message;
  for (const userId of [sender, ...receivers]) {
    handOver(userId, (waiting) => waiting.msgId === msgId);
    const friendUserId = groupId ? undefined : userId === sender ? receivers[0] : sender;
    notify(userId, systemTypes.MessageRecall, { friendUserId, groupId, msgId, chatUserId: sender });
  }
}
