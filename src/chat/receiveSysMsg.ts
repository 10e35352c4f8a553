import { chatSeconds } from './chatSeconds';
import { chatTypes, messageTypes, systemTypes, systemUser } from './chatTypes';
import { findPeer } from './friendship';
import type { ChatRecord, DecodedMessage, SystemNews, SystemRecord } from './records';

/** The content of a system message, and the user or group in whose conversation it is shown. */
interface Notice extends Partial<SystemRecord> {
  friend?: string | number;
  recalls?: string;
}

const addedFriend = ({ friendUserId, friendName }: SystemNews): Notice => ({
  friend: friendUserId,
  msgFromUser: friendUserId,
  msgFromName: friendName,
});

const changedMember = ({ operatorId, operatorName, memberId, memberName }: SystemNews): Notice => ({
  msgFromUser: operatorId,
  msgFromName: operatorName,
  message: memberId,
  msgOperateName: memberName,
});

const notices: Record<number, ((fields: SystemNews, reader: string) => Notice | Promise<Notice>) | undefined> = {
  [systemTypes.FriendAgree]: addedFriend,
  [systemTypes.GroupUserAdd]: changedMember,
  [systemTypes.GroupUserRemove]: changedMember,
  [systemTypes.GroupUpdate]: ({ operatorId, operatorName, groupName }) => ({
    msgFromUser: operatorId,
    msgFromName: operatorName,
    message: groupName,
  }),
  [systemTypes.RedEnvelopeReceive]: ({ friendUserId, sendUserId, sendUserName, receiveUserName, isFinishReceive }) => ({
    friend: friendUserId,
    sendUserId,
    sendUserName,
    receiveUserName,
    isFinishReceive: Number(isFinishReceive ?? 0),
  }),
  [systemTypes.MessageRecall]: async ({ friendUserId, chatUserId = '', msgId }, reader) => ({
    friend: String(chatUserId) === reader ? friendUserId : chatUserId,
    msgFromUser: chatUserId,
    msgFromName: (await findPeer(String(chatUserId), chatTypes.SINGLE)).name,
    recalls: msgId,
  }),
  [systemTypes.SystemTaskCollaboration]: ({ notifyContent }) => ({ notifyContent }),
};

/** The `ChatRecord` of a system message. Rejects with an empty text if the message has no text for the user. */
export async function receiveSysMsg({ systemMessage = {}, ...fields }: DecodedMessage, reader: string): Promise<ChatRecord> {
  const { systemMsgType = 0, msgId, sendDate, toUserId } = systemMessage;
  const describe = notices[systemMsgType];
  if (!describe) throw '';
  const uid = String(toUserId || reader);
  const { friend, recalls, ...notice } = await describe(fields, uid);
  const groupId = Number(fields.groupId) ? String(fields.groupId) : undefined;
  const peer = String(friend || systemUser.id);
  const chatType = groupId ? chatTypes.GROUP : chatTypes.SINGLE;
  const userL = await findPeer(groupId ?? peer, chatType);
  const text: SystemRecord = { msgType: systemMsgType, msgToUser: uid, ...notice };
  return {
    content: {
      commMessage: { msgId, chatMsgType: messageTypes.system, chatType, msgFromUser: peer, msgToUser: uid, groupId, sendDate },
      text: JSON.stringify(text),
    },
    userD: systemUser,
    userL,
    uid,
    des: 1,
    date: chatSeconds(sendDate),
    recalls,
  };
}
