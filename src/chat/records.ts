import type { Collected } from '@/api/yavelCollection';

/** The rows of the local chat store. Times are unix seconds. */
export interface ChatMessageRow {
  chat_id: number;
  /** The chat user id of the signed-in user, who owns the row. */
  chat_uuid: string;
  /** The server's message id. Empty until the server has acknowledged a sent message. */
  chat_sid: string;
  /** The peer of the conversation: a user, a group, or "99" for notices. */
  chat_sender: string;
  chat_msg: string;
  chat_date: number;
  chat_type: number;
  chat_msg_type: number;
  chat_bus_type: number | null;
  /** 1: the server has the message, 0: not yet, 2: the peer can't receive it, 3: the user took it back before the server answered. */
  chat_status: number;
  chat_read: 0 | 1;
  /** 0: sent by the owner, 1: received. */
  chat_des: 0 | 1;
  chat_ver: number;
  template: ChatTemplateRow | null;
}

/** A message with its sender, as a conversation shows it. */
export interface ChatMessageItem extends ChatMessageRow {
  chat_nickname: string;
  chat_avatar: string;
  chat_friend: number;
  chat_uid: string;
  /** The id of the sender's row. */
  flid: number;
  /** 1 while a sent message waits for the answer of the server. */
  chat_waits: 0 | 1;
}

export interface ChatListRow {
  chat_lid: number;
  chat_uuid: string;
  /** The peer: a user, a group, or "99" for notices. */
  chat_sid: string;
  chat_type: number;
  /** 4, 6 and 7 are business groups. */
  chat_group_type: number;
  chat_last_msg: string;
  chat_last_msg_type: number;
  chat_last_msg_date: number;
  /** The number of unread messages. */
  chat_num: number;
  chat_top: number;
  /** The last message about a consignment or a complaint. */
  template: ChatTemplateRow | null;
  /** Only in lists: the unread messages that name somebody, as a JSON text. */
  chat_reminders?: string;
  /** Only in lists: 1 while a sent message waits for the answer of the server. */
  chat_waits?: 0 | 1;
}

export interface ChatListItem extends ChatListRow {
  chat_nickname: string;
  chat_avatar: string;
}

export interface BusinessGroupItem extends ChatListRow {
  groupId: string;
  groupName: string;
  customerLogo: string;
  chatMsgType: number;
  content: string;
}

/** The sender of messages. */
export interface ChatFriendRow {
  chat_id: number;
  chat_uuid: string;
  chat_uid: string;
  chat_nickname: string;
  chat_avatar: string;
  /** 1: a user, 2: a group. */
  chat_type: number;
  chat_friend: number;
  chat_update_date: number;
}

/** The peer of a conversation. */
export type ChatFriendListRow = ChatFriendRow;

export interface ChatTemplateRow {
  temp_uuid: string;
  /** JSON text of the template message. */
  temp_msg: string;
}

/** One page of rows. */
export interface ChatPage<Row> {
  data: Row[];
  page: number;
  /** The number of pages. */
  total: number;
}

/** The header of a message in the protocol, with the fields by which the store files it. */
export interface ChatHeader {
  msgId?: string;
  chatMsgType?: number | string;
  chatType?: number | string;
  msgFromUser?: string | number;
  msgToUser?: string | number;
  groupId?: string | number;
  sendDate?: string;
  remindUsers?: (string | number)[];
  companyId?: string;
  companyName?: string;
  chatBusType?: number;
  billNo?: string;
}

/** A user or group, which may be new to the store. */
export interface Person {
  id: string;
  name: string;
  avatar: string;
  isFriend?: number;
}

/** The peer of a conversation. If it doesn't exist, its messages are not stored. */
export interface Peer extends Person {
  isExist: boolean;
  groupType?: number;
}

/** One message, received or sent, before it is stored. */
export interface ChatRecord {
  content: { commMessage: ChatHeader; text?: string; address?: string };
  /** The sender. */
  userD?: Person;
  /** The conversation's peer. */
  userL?: Peer;
  /** The chat user who owns the record. */
  uid: string;
  /** 0: sent by the owner, 1: received. */
  des: 0 | 1;
  date: number;
  template?: ChatTemplateRow;
  /** The server's id of the message that this one takes back. */
  recalls?: string;
}

export interface SystemHeader {
  msgId?: string;
  systemMsgType?: number;
  sendDate?: string;
  toUserId?: string;
}

/** What the store keeps of a system message, as JSON text. */
export interface SystemRecord {
  msgType: number;
  msgFromUser?: string | number;
  msgFromName?: string;
  msgToUser?: string | number;
  msgOperateName?: string;
  /** For a renamed group its new name, for an added or removed member their id. */
  message?: string;
  sendUserId?: string;
  sendUserName?: string;
  receiveUserName?: string;
  isFinishReceive?: number;
  notifyContent?: string;
}

/** A user's contact card. */
export interface Contact {
  chatUserId: string;
  nickName: string;
  chatUserNo?: string;
  headPortrait?: string;
}

export interface AttachedFile {
  fileName: string;
  fileType: string;
  fileSize: number;
  address: string;
}

/** News about a business record, or a notice. */
export interface Template {
  templateMsgType?: string | number;
  title?: string;
  mainContent?: string;
  menuName?: string;
  billNo?: string;
  sendDate?: string;
  companyName?: string;
  /** `value` is missing if it is empty: the protocol leaves out empty texts. */
  body?: { key?: string; value?: string }[];
}

/** The fields of system messages about users, groups and red envelopes. Ids are numbers in some messages and texts in others. */
export interface SystemNews {
  friendUserId?: string;
  friendName?: string;
  headPortrait?: string;
  groupId?: string;
  groupName?: string;
  operatorId?: string;
  operatorName?: string;
  memberId?: string;
  memberName?: string;
  redEnvelopesCreateId?: string;
  sendUserId?: string;
  sendUserName?: string;
  receiveUserName?: string;
  isFinishReceive?: number;
  /** The recalled message. `chatUserId` recalled it. */
  msgId?: string;
  chatUserId?: string;
  notifyContent?: string;
}

/** A decoded message of the protocol: the header of its kind, and the fields of its type. */
export interface DecodedMessage extends SystemNews, Template, Partial<Contact & AttachedFile & Collected> {
  commMessage?: ChatHeader;
  systemMessage?: SystemHeader;
  text?: string;
  imgType?: string;
  reminderContent?: string;
  isAll?: boolean;
  /** Only in the message by which a client tells who it is. */
  token?: string;
  /** Only in the message about a sign-in on another device. */
  clientNo?: string;
  clientName?: string;
  loginDate?: string;
}

export type Response = {
  code?: number;
  msg?: string;
  recvDate?: string;
  /** For an acknowledged message the server's record of it, otherwise another value. */
  data?: { msgId?: string } | string;
};
