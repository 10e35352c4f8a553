import { noticeTypeMaps } from '@/vocabulary/noticeTypes';
import { getChatTempType, getChatType, getTemplateName, keepsTemplate, messageTypes, systemUser } from './chatTypes';
import { chatSeconds } from './chatSeconds';
import { getFriendship } from './friendship';
import type { ChatHeader, ChatRecord, DecodedMessage, Person } from './records';
import { receiveSysMsg } from './receiveSysMsg';

/** What the store keeps of a message: the text, the address of a picture, or the fields of other messages as JSON text. */
export function contentOf({ commMessage = {}, ...own }: DecodedMessage, sender: Person): ChatRecord['content'] {
  const { text, address, reminderContent = '', isAll = false } = own;
  switch (commMessage.chatMsgType) {
    case messageTypes.text:
      return { commMessage, text };
    case messageTypes.image:
      return { commMessage, address };
    case messageTypes.reminder: {
      const { remindUsers = [] } = commMessage;
      const reminder = { reminderContent, remindUsers, isAll, msgFromUser: { uid: sender.id, nickname: sender.name } };
      return { commMessage, text: JSON.stringify(reminder) };
    }
    default:
      return { commMessage, text: JSON.stringify(own) };
  }
}

const idOf = (id: string | number | undefined): string => (Number(id) ? String(id) : '');

/** The `ChatRecord` of a message from a user. */
export async function receiveBaseMsg(message: DecodedMessage, uid: string): Promise<ChatRecord> {
  const header = message.commMessage!;
  const sender = idOf(header.msgFromUser);
  const chatType = getChatType(header.chatType);
  const des = sender === uid ? 0 : 1;
  const party = des === 0 ? idOf(header.msgToUser) : sender;
  const { userD, userL } = await getFriendship({ uid: sender, lid: chatType === 2 ? idOf(header.groupId) : party, chatType });
  return { content: contentOf(message, userD), userD, userL, uid, des, date: chatSeconds(header.sendDate) };
}

/** The `ChatRecord` of a template message: news about a business record, or a notice. */
export async function receiveTemplateMsg(message: DecodedMessage, reader: string): Promise<ChatRecord> {
  const { commMessage = {}, templateMsgType, billNo } = message;
  const chatBusType = getChatTempType(templateMsgType, commMessage.chatType);
  const header: ChatHeader = { msgToUser: 0, groupId: 0, chatBusType, ...(billNo && { billNo }), ...commMessage };
  const chatType = getChatType(commMessage.chatType);
  const sender = idOf(commMessage.msgFromUser);
  const isNotice = chatType in noticeTypeMaps.chatNoticeTypes;
  // A message that the user sent to a friend comes back to the user, too. It belongs to the conversation with the friend.
  const isOwn = Boolean(sender) && sender === reader;
  const lid = idOf(chatType === 2 ? commMessage.groupId : isOwn ? commMessage.msgToUser : sender);
  const known = sender || chatType === 2 ? await getFriendship({ uid: sender, lid, chatType: chatType === 2 ? 2 : 1 }) : undefined;
  const uid = (!isOwn && idOf(commMessage.msgToUser)) || reader;
  const text = JSON.stringify({ ...message, templateMsgType: getTemplateName(templateMsgType) });
  return {
    content: { commMessage: header, text },
    userD: (sender && known?.userD) || systemUser,
    userL: isNotice ? { ...systemUser, isExist: true } : known?.userL,
    uid,
    des: sender === uid ? 0 : 1,
    date: chatSeconds(commMessage.sendDate),
    ...(keepsTemplate(chatBusType) && { template: { temp_uuid: uid, temp_msg: text } }),
  };
}

/** The `ChatRecord` of a message for this chat user. Rejects with an empty text if there is nothing to store. */
export async function receiveMsg(message: DecodedMessage, uid: string): Promise<ChatRecord> {
  if (message.systemMessage) return receiveSysMsg(message, uid);
  const type = message.commMessage?.chatMsgType;
  if (type === messageTypes.template) return receiveTemplateMsg(message, uid);
  // The application can't show locations or play voice messages.
  if (!type || type === messageTypes.location || type === messageTypes.voice) throw '';
  return receiveBaseMsg(message, uid);
}
