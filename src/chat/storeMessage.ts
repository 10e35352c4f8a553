import { events } from '@/core/events';
import { chatSeconds } from './chatSeconds';
import { chatTypes, getChatType, messageTypes, systemTypes, systemUser, templateTypes } from './chatTypes';
import { inTurn } from './inTurn';
import { receiveMsg } from './receiveMsg';
import type { DecodedMessage } from './records';
import { chatDb } from './store/chatDb';

/**
 * All incoming messages, pushed or pulled, are handled one after the other. Pushed messages wait while older ones are pulled, so that all
 * are stored in the server's order.
 */
export const inOrder = inTurn();

/** `uid` is the chat user who received the message. */
type Effect = (message: DecodedMessage, uid: string) => Promise<unknown>;

/** Stores that the other user has accepted or ended a friendship, and tells the screens of contacts. */
async function changeFriendship(friendUserId: string | undefined, isFriend: 0 | 1): Promise<void> {
  await chatDb.updateFriend({ uid: String(friendUserId), type: 1, isFriend });
  events.post('friendsChanged', {});
}

/** System messages that only change something and have no text to show. */
const silent: Record<number, Effect | undefined> = {
  [systemTypes.FriendAdd]: async ({ systemMessage }, uid) => {
    await chatDb.saveFriendRequest({
      content: { commMessage: { msgId: systemMessage?.msgId, chatMsgType: messageTypes.system } },
      userD: systemUser,
      uid,
      des: 1,
      date: chatSeconds(systemMessage?.sendDate),
    });
    events.post('friendsChanged', {});
  },
  [systemTypes.FriendDelete]: ({ friendUserId }) => changeFriendship(friendUserId, 0),
  [systemTypes.GroupDelete]: ({ systemMessage, groupId }, uid) =>
    chatDb.delMsgList({ friend: String(groupId), msgType: chatTypes.GROUP, uid: systemMessage?.toUserId || uid }),
};

/** Changes by system messages that also have a text to show. */
const visible: Record<number, Effect | undefined> = {
  [systemTypes.FriendAgree]: ({ friendUserId }) => changeFriendship(friendUserId, 1),
  [systemTypes.GroupUpdate]: ({ groupId, groupName }) =>
    chatDb.updateFriend({ uid: String(groupId), type: chatTypes.GROUP, name: groupName }),
  [systemTypes.RedEnvelopeReceive]: async ({ groupId, friendUserId, redEnvelopesCreateId, isFinishReceive }) => {
    if (Number(isFinishReceive) !== 1) return;
    const chat = Number(groupId) ? groupId : friendUserId;
    await chatDb.updateEnvelope({
      groupId: String(chat),
      type: templateTypes.RED_ENVELOPE,
      redEnvelopeCreateId: String(redEnvelopesCreateId),
    });
  },
};

/**
 * Stores a received message and returns the news for the screens. Undefined if the message is for a group that doesn't exist for the user.
 * Rejects if the message could not be stored and has to come again.
 */
export async function storeMessage(message: DecodedMessage, uid: string): Promise<object | undefined> {
  const systemType = message.systemMessage?.systemMsgType ?? 0;
  const apply = silent[systemType];
  if (apply) {
    await apply(message, uid);
    return {};
  }
  const record = await receiveMsg(message, uid);
  const isToGroup = getChatType(record.content.commMessage.chatType) === chatTypes.GROUP;
  if (isToGroup && record.userL?.isExist === false) return undefined;
  await chatDb.save(record);
  await visible[systemType]?.(message, uid);
  if (systemType !== systemTypes.GroupUpdate) return {};
  return { ...(JSON.parse(record.content.text!) as object), groupId: String(message.groupId) };
}
