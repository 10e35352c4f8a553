import { type Definitions, enumeration, message } from './notation';

const header = {
  msgId: 'string',
  chatMsgType: 'chatMsgTypeEnum',
  chatType: 'chatTypeEnum',
  msgFromUser: 'uint64',
  msgToUser: 'uint64',
  groupId: 'uint64',
  sendDate: 'string',
};
const messageTypes = [
  'UNKNOWN',
  'MESSAGE_TEXT',
  'MESSAGE_IMAGE',
  'MESSAGE_FILE',
  'MESSAGE_TEMPLATE',
  'MAP_LOCATION',
  'CARD',
  'COLLECTION',
] as const;
const chatTypes = ['UNKNOWN1', 'SINGLE', 'GROUP', 'TEMPORARY', 'BUSINESS_NOTICE', 'COMPANY_NOTICE', 'DEPT_NOTICE'] as const;

/** The header of all messages, in two versions. A chat type that is missing in a version is sent as a plain number. */
const versionA: Definitions = {
  chatMsgTypeEnum: enumeration(...messageTypes),
  chatTypeEnum: enumeration(...chatTypes),
  ChatMessage: message(header),
};
const versionB: Definitions = {
  chatMsgTypeEnum: enumeration(...messageTypes, 'MESSAGE_REMINDER', 'MESSAGE_VOICE'),
  chatTypeEnum: enumeration(...chatTypes, 'WORK_NOTICE'),
  ChatMessage: message({ ...header, remindUsers: 'repeated uint64', companyId: 'uint64', companyName: 'string' }),
};

/** Each message, with all definitions that its fields refer to. */
export const chatMessages: Record<string, Definitions> = {
  Text: { ...versionA, Text: message({ commMessage: 'ChatMessage', text: 'string' }) },
  Image: { ...versionA, Image: message({ commMessage: 'ChatMessage', imgType: 'string', address: 'string' }) },
  File: {
    ...versionA,
    File: message({ commMessage: 'ChatMessage', fileName: 'string', fileType: 'string', fileSize: 'uint64', address: 'string' }),
  },
  Template: {
    ...versionA,
    TemplateMsgType: enumeration('UNKNOWN2', 'APPROVAL', 'OUT_PLAN', 'COMPLAIN', 'RED_ENVELOPE'),
    Field: message({ key: 'string', value: 'string' }),
    Template: message({
      commMessage: 'ChatMessage',
      menuName: 'string',
      title: 'string',
      billNo: 'string',
      mainContent: 'string',
      body: 'repeated Field',
      sendDate: 'string',
      busId: 'string',
      platformName: 'string',
      status: 'string',
      templateMsgType: 'TemplateMsgType',
      companyName: 'string',
    }),
  },
  Card: {
    ...versionA,
    Card: message({ commMessage: 'ChatMessage', chatUserId: 'uint32', nickName: 'string', chatUserNo: 'string', headPortrait: 'string' }),
  },
  Collection: {
    ...versionA,
    CollectMessage: message({
      sendUserNick: 'string',
      msgType: 'string',
      sendUserHeadPortrait: 'string',
      sendContent: 'string',
      msgDate: 'string',
    }),
    // Only in this message, the header is not the first field.
    Collection: message({
      msgSources: 'string',
      collectDate: 'string',
      collectId: 'uint64',
      commMessage: 'ChatMessage',
      collectMessage: 'repeated CollectMessage',
    }),
  },
  Reminder: { ...versionB, Reminder: message({ commMessage: 'ChatMessage', reminderContent: 'string', isAll: 'bool' }) },
  Voice: {
    ...versionB,
    Voice: message({ commMessage: 'ChatMessage', voiceDuration: 'uint64', voiceSize: 'uint64', voiceAddress: 'string' }),
  },
};
