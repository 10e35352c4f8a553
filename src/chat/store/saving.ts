import { noticeTypeMaps } from '@/vocabulary/noticeTypes';
import type { Database } from '@/platform/database';
import { getChatType, messageTypes, systemUser } from '../chatTypes';
import type { ChatRecord } from '../records';
import { changeCounter } from './counters';
import { insert } from './insert';
import { savePerson } from './people';
import { isUnread } from './schema';
import { write } from './storage';

/** The conversation of a message. The peer is a user, a group, or the system user. */
interface Place {
  uid: string;
  peer: string;
  type: number;
}

export function placeOf({ content, des, uid }: ChatRecord): Place {
  const { chatType, groupId, msgFromUser, msgToUser } = content.commMessage;
  const type = getChatType(chatType);
  if (type in noticeTypeMaps.chatNoticeTypes) return { uid, type, peer: systemUser.id };
  const party = des === 0 ? msgToUser : msgFromUser;
  return { uid, type, peer: String((type === 2 ? groupId : party) || systemUser.id) };
}

const textOf = ({ content }: ChatRecord): string => content.text ?? content.address ?? '';

/** Writes one message row and returns its id. Undefined if the owner already has the message. */
async function saveMsg(db: Database, record: ChatRecord, { uid, peer, type }: Place): Promise<number | undefined> {
  const { content, des, date, userD = systemUser, template } = record;
  const { msgId = '', chatMsgType, chatBusType } = content.commMessage;
  const isFriend = type === 2 ? 1 : userD.isFriend;
  const row = {
    chat_uuid: uid,
    chat_sid: msgId,
    chat_sender: peer,
    chat_msg: textOf(record),
    chat_date: date,
    chat_type: type,
    chat_msg_type: Number(chatMsgType),
    chat_bus_type: chatBusType ?? null,
    chat_status: msgId ? 1 : 0,
    chat_read: msgId && chatMsgType !== messageTypes.system ? 0 : 1,
    chat_des: des,
    chat_ver: 5,
    friend: await savePerson(db, 'chat_friend', { ...userD, uid, type: 1, isFriend, date }),
    template: template?.temp_msg ?? null,
  };
  const once = "ON CONFLICT (chat_uuid, chat_sid) WHERE chat_sid <> '' DO NOTHING RETURNING chat_id";
  const rows = await insert<{ chat_id: number }>(db, 'chat_message', row, once);
  return rows[0]?.chat_id;
}

/** Updates the conversation's row. An older message that arrives late doesn't become its last message. */
async function saveConversation(db: Database, record: ChatRecord, { uid, peer, type }: Place): Promise<void> {
  const { content, des, date, userL, template } = record;
  const { msgId, chatMsgType } = content.commMessage;
  const isUnread = des === 1 && msgId && chatMsgType !== messageTypes.system;
  const { id: _id, ...known } = userL ?? systemUser;
  await savePerson(db, 'chat_friend_list', { ...known, id: peer, uid, type: type === 2 ? 2 : 1, date });
  const row = {
    chat_uuid: uid,
    chat_sid: peer,
    chat_type: type,
    chat_group_type: userL?.groupType ?? 0,
    chat_last_msg: textOf(record),
    chat_last_msg_type: Number(chatMsgType),
    chat_last_msg_date: date,
    chat_num: isUnread ? 1 : 0,
    template: template?.temp_msg ?? null,
  };
  const isLast = 'excluded.chat_last_msg_date >= chat_last_msg_date';
  await insert(
    db,
    'chat_list',
    row,
    `ON CONFLICT (chat_uuid, chat_sid, chat_type) DO UPDATE SET
       chat_num = chat_num + excluded.chat_num,
       chat_group_type = iif(excluded.chat_group_type = 0, chat_group_type, excluded.chat_group_type),
       template = COALESCE(excluded.template, template),
       chat_last_msg = iif(${isLast}, excluded.chat_last_msg, chat_last_msg),
       chat_last_msg_type = iif(${isLast}, excluded.chat_last_msg_type, chat_last_msg_type),
       chat_last_msg_date = iif(${isLast}, excluded.chat_last_msg_date, chat_last_msg_date)`,
  );
}

/** Deletes a recalled message. If it was unread, it is no longer counted. */
async function removeRecalled(db: Database, uid: string, msgId: string): Promise<void> {
  const rows = await db.run<{ chat_sender: string; chat_type: number; isUnread: number }>(
    `DELETE FROM chat_message WHERE chat_uuid = ? AND chat_sid = ? AND chat_sid <> ''
     RETURNING chat_sender, chat_type, ${isUnread} AS isUnread`,
    [uid, msgId],
  );
  for (const { chat_sender, chat_type, isUnread } of rows) {
    await db.run('UPDATE chat_list SET chat_num = max(chat_num - ?, 0) WHERE chat_uuid = ? AND chat_sid = ? AND chat_type = ?', [
      isUnread,
      uid,
      chat_sender,
      chat_type,
    ]);
  }
}

export async function saveRecord(db: Database, record: ChatRecord): Promise<number> {
  const place = placeOf(record);
  if (record.recalls) await removeRecalled(db, record.uid, record.recalls);
  const id = await saveMsg(db, record, place);
  if (id) await saveConversation(db, record, place);
  return id ?? 0;
}

/** Stores a message once and updates its conversation. Returns the id of the message's row, or 0 if it existed. */
export const save = (record: ChatRecord): Promise<number> => write((db) => saveRecord(db, record));

/** Counts a friend request. Its message id is kept outside of all conversations, so that it is counted only once. */
export const saveFriendRequest = (record: ChatRecord): Promise<void> =>
  write(async (db) => {
    const id = await saveMsg(db, record, { uid: record.uid, peer: '', type: 0 });
    if (id) await changeCounter(db, { uid: record.uid, type: 'contact_new_friend', tag: 'update' });
  });
