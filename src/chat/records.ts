import type { Collected } from '@/api/yavelCollection';

/** The rows of the local chat store. Times are unix seconds. */
export interface ChatMessageRow {
  chat_id: number;
  /** Owner: the chat user id of the signed-in user. */
  chat_uuid: string;
  /** The server's message id; empty until the server has acknowledged a sent message. */
  chat_sid: string;
  /** The conversation: a user, a group, or "99" for notices. */
  chat_sender: string;
  chat_msg: string;
  chat_date: number;
  chat_type: number;
  chat_msg_type: number;
  chat_bus_type: number | null;
  /** 1 known to the server when saved, 0 not yet, 2 the peer cannot receive it, 3 taken back before the server had answered. */
  chat_status: number;
  chat_read: 0 | 1;
  /** 0 sent by the owner, 1 received. */
  chat_des: 0 | 1;
  chat_ver: number;
  template: ChatTemplateRow | null;
}

/** A message as a conversation lists it, with its sender. */
export interface ChatMessageItem extends ChatMessageRow {
  chat_nickname: string;
  chat_avatar: string;
  chat_friend: number;
  chat_uid: string;
  /** Id of the sender's row. */
  flid: number;
  /** 1 as long as the server has not answered a message of the owner's. */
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
  /** Unread messages. */
  chat_num: number;
  chat_top: number;
  /** The last business template. */
  template: ChatTemplateRow | null;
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
  /** 1 a user, 2 a group. */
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
  /** Number of pages. */
  total: number;
}

/** The header of a message, as the protocol has it, with what the store files it by. */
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

/** A user or group that the store may not know yet. */
export interface Person {
  id: string;
  name: string;
  avatar: string;
  isFriend?: number;
}

/** The conversation's peer. One that does not exist gets no messages. */
export interface Peer extends Person {
  isExist: boolean;
  groupType?: number;
}

/** One message, received or sent, on its way into the store. */
export interface ChatRecord {
  content: { commMessage: ChatHeader; text?: string; address?: string };
  /** The sender. */
  userD?: Person;
  /** The conversation's peer. */
  userL?: Peer;
  /** The owner. */
  uid: string;
  /** 0 sent by the owner, 1 received. */
  des: 0 | 1;
  date: number;
  template?: ChatTemplateRow;
  /** Server id of the message that this one takes back. */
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
  /** The new name of a renamed group; the id of the member who was added or removed. */
  message?: string;
  sendUserId?: string;
  sendUserName?: string;
  receiveUserName?: string;
  isFinishReceive?: number;
  notifyContent?: string;
}

/** Somebody's card. */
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

/** News of a business record, or a notice. */
export interface Template {
  templateMsgType?: string | number;
  title?: string;
  mainContent?: string;
  menuName?: string;
  billNo?: string;
  sendDate?: string;
  companyName?: string;
  /** The protocol leaves empty texts out. */
  body?: { key?: string; value?: string }[];
}

/** What a system message tells of users, groups and red envelopes. Ids are numbers in some messages and texts in others. */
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
  /** The message that was taken back, and who did it. */
  msgId?: string;
  chatUserId?: string;
  notifyContent?: string;
}

/** A message of the protocol: the header of its kind, and the fields of its type. */
export interface DecodedMessage extends SystemNews, Template, Partial<Contact & AttachedFile & Collected> {
  commMessage?: ChatHeader;
  systemMessage?: SystemHeader;
  text?: string;
  imgType?: string;
  reminderContent?: string;
  isAll?: boolean;
  /** Of a client that tells who it is. */
  token?: string;
  /** Of a sign-in on another device. */
  clientNo?: string;
  clientName?: string;
  loginDate?: string;
}

export type Response = {
  code?: number;
  msg?: string;
  recvDate?: string;
  /** The server's record of an acknowledged message, or another value. */
  data?: { msgId?: string } | string;
};
