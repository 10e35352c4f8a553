import { type Definitions, message } from './notation';

const SystemMessage = message({ msgId: 'string', systemMsgType: 'uint32', sendDate: 'string', toUserId: 'string' });

const friend = { friendUserId: 'uint64', friendName: 'string', headPortrait: 'string' };
const groupMember = { groupId: 'uint64', operatorId: 'uint64', operatorName: 'string', memberId: 'uint64', memberName: 'string' };

const fields: Record<string, Record<string, string>> = {
  FriendAgree: friend,
  FriendAdd: friend,
  FriendDelete: friend,
  GroupUserAdd: groupMember,
  GroupUserRemove: groupMember,
  GroupDelete: { groupId: 'uint64' },
  GroupUpdate: { groupId: 'uint64', operatorId: 'uint64', operatorName: 'string', groupName: 'string' },
  RedEnvelopeReceive: {
    friendUserId: 'uint64',
    groupId: 'uint64',
    redEnvelopesCreateId: 'string',
    sendUserId: 'uint64',
    sendUserName: 'string',
    receiveUserName: 'string',
    isFinishReceive: 'uint32',
  },
  /** `msgId` is the recalled message, `chatUserId` the user who recalled it. */
  MessageRecall: { friendUserId: 'uint32', groupId: 'uint32', msgId: 'string', chatUserId: 'uint32' },
  SystemTaskCollaboration: { noticeDate: 'string', groupId: 'uint32', notifyContent: 'string', title: 'string' },
};

export const systemMessages: Record<string, Definitions> = Object.fromEntries(
  Object.entries(fields).map(([name, own]) => [name, { SystemMessage, [name]: message({ systemMessage: 'SystemMessage', ...own }) }]),
);
